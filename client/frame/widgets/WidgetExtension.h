#pragma once

class SceneObject;
class UILabel;
struct SpriteData;

class WidgetExtension {
public:
    // Shows the game's text with this id. If the label has a LanguageApply, its id changes too.
    static void SetLanguage(UILabel& label, int languageCode);
    // Sets the picture of a button that is itself a sprite, including the one to which it returns after a press.
    static void SetButtonSprite(SceneObject& button, const SpriteData& sprite);
    // Adds to the depth of every panel at or below the object.
    static void RaisePanels(SceneObject& root, int depth);
};
