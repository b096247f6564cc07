#pragma once

class SceneObject;
class UILabel;
struct SpriteData;

class WidgetExtension {
public:
    // Shows a text of the game. A LanguageApply on the label goes on with that one.
    static void SetLanguage(UILabel& label, int languageCode);
    // The picture of a button that is a sprite itself; also the one that it returns to after a press.
    static void SetButtonSprite(SceneObject& button, const SpriteData& sprite);
    // Adds to the depth of every panel at or below the object.
    static void RaisePanels(SceneObject& root, int depth);
};
