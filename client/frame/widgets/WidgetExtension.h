#pragma once

class UILabel;

class WidgetExtension {
public:
    // Shows a text of the game. A LanguageApply on the label goes on with that one.
    static void SetLanguage(UILabel& label, int languageCode);
};
