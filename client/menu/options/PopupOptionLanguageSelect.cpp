#include "client/menu/options/PopupOptionLanguageSelect.h"

#include "client/core/Option.h"
#include "client/core/SupportLanguageList.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/services/AnalyticsIntegration.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UISprite.h"
#include "tables/TableManager.h"
#include "tables/battle/DesignTowerSkill.h"
#include "tables/common/DesignLanguage.h"

namespace {

using enum SupportLanguage::Language;

constexpr std::pair<SupportLanguage::Language, int> names[] = {
    {English, 58017},    {French, 58022},  {German, 58025},         {Hindi, 58028},
    {Indonesian, 58030}, {Italian, 58029}, {Portuguese, 58024},     {Russian, 58023},
    {Spanish, 58026},    {Thai, 58027},    {Turkish, 58032},        {Vietnamese, 58031},
    {Korean, 58018},     {Chinese, 58020}, {Chinese_Simple, 58019}, {Japanese, 58021}};

}  // namespace

std::string_view PopupOptionLanguageSelect::GetSupportLanguageString(SupportLanguage::Language language) {
    for (auto [known, textId] : names)
        if (known == language) return TableManager::String(textId);
    return {};
}

void PopupOptionLanguageSelect::ShowLanguage(SceneObject& face, SupportLanguage::Language language) {
    Fill::Text(face, "Label", GetSupportLanguageString(language));
    face.Child("Icon").Need<UISprite>().SetSprite(fmt::format("language_{}", EnumName(language)));
}

void PopupOptionLanguageSelect::InitPopup() {
    SceneObject& grid = Object().Child("Grid");
    SceneObject& pattern = grid.Child("Button");
    auto& texts = TableManager::Get<DesignLanguage>();
    for (auto language : Object().Child("SupportLanguageList").Need<SupportLanguageList>()._supportLanguageList) {
        if (GetSupportLanguageString(language).empty() || !texts.HasTextsIn(language)) continue;
        SceneObject& entry = pattern.Copy(grid);
        entry.SetName(std::string(EnumName(language)));
        for (auto face : {"On", "Off"}) ShowLanguage(entry.Child(face), language);
        Fill::Face(entry, language == Option::GetLanguage());
        SceneDirector::BuildButtonMessage(entry, {this, &PopupOptionLanguageSelect::SelectLanguage});
    }
    pattern.Destroy();
    grid.Need<UIGrid>().Reposition();
}

void PopupOptionLanguageSelect::SelectLanguage(UIButton& button) {
    const SceneObject* picked = button.Object().Parent();
    _selectLanguage = FindEnum<SupportLanguage::Language>(picked->Name());
    for (auto* entry : picked->Parent()->Children()) Fill::Face(*entry, entry == picked);
}

void PopupOptionLanguageSelect::Message(UIButton& button) {
    if (button.Name() == "Ok" && _selectLanguage && _selectLanguage != Option::GetLanguage()) {
        Option::SetLanguage(*_selectLanguage);
        AnalyticsIntegration::LogLanguage(EnumName(*_selectLanguage));
        TableManager::Get<DesignTowerSkill>().RefreshDescription();
        SceneDirector::ChangeScene("Main", SceneDirector::LoadingType::FadeEffect);
    }
    PopupManager::Instance().Close(Object());
}
