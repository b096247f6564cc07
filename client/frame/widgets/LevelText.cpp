#include "client/frame/widgets/LevelText.h"

#include "tables/TableManager.h"

std::string LevelFormat(std::string_view english) {
    enum Text { highest = 45121, levelWord = 60002 };
    std::string format(english);
    if (TableManager::GetLanguage() == SupportLanguage::Language::English) return format;
    for (auto written : {"Lv.", "LV.", "lv."}) ReplaceAll(format, written, TableManager::String(levelWord));
    ReplaceAll(format, "  ", " ");  // the word may end with a space, for texts where none follows
    ReplaceAll(format, "Max", TableManager::String(highest));
    return format;
}
