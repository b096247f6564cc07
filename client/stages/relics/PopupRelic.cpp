#include "client/stages/relics/PopupRelic.h"

#include "base/Contains.h"
#include "base/text/TextFormat.h"
#include "client/cards/RelicItemCard.h"
#include "client/core/Option.h"
#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/GlobalMenu.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/progress/StageManager.h"
#include "client/scenes/MainScene.h"
#include "client/stages/StageViews.h"
#include "client/stages/relics/PopupRelicInfo.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "tables/stages/DesignRelic.h"

namespace {

enum Text { stagesFromTo = 56801 };

constexpr int listedType = 1;
constexpr float cardsPerRow = 5.5f;  // how many cards fit at the template's size
constexpr Color notYet{0.45f, 0.37f, 0.39f};
constexpr Color silhouette{0, 0, 0, 200 / 255.0f};

}  // namespace

void PopupRelic::InitPopup(bool defaultSelect) {
    MakeTabs();
    if (defaultSelect) {
        auto& groups = TableManager::Get<DesignRelicGroup>();
        auto group = groups.GetDataFromWorldId(Option::GetOption(Option::OptionType::LastPlayWorld, firstWorld));
        if (!group || !SelectGroup(group->_id)) SelectGroup(groups.GetDataFirst()->_id);
    }
    Tutorial::AddTutorialTemplate(Tutorial::RelicComplete);
}

void PopupRelic::MakeTabs() {
    auto& stages = StageManager::Instance();
    SceneObject& tabs = Object().Child("Group/Grid");
    for (auto& group : TableManager::Get<DesignRelicGroup>()._data) {
        if (group->_type != listedType || !stages.IsActive(group->_worldId, true)) continue;
        SceneObject& tab = StageViews::AddEntry(Object().Child("Prefab_Group"), tabs, group->_id);
        for (auto* face : {&tab.Child("On"), &tab.Child("Off")}) {
            Fill::Sprite(*face, "Bg", group->_sprite);
            Fill::Text(*face, "Name", group->_name);
        }
        Fill::Show(tab, "New", Util::Contains(stages._newRelicGroup, group->_id));
        SceneDirector::BuildButtonMessage(tab, {this, [this, id = group->_id](UIButton&) { SelectGroup(id); }});
    }
    StageViews::Arrange(tabs);
}

bool PopupRelic::SelectGroup(int groupId) {
    SceneObject& tabs = Object().Child("Group/Grid");
    auto* selected = tabs.Find(std::to_string(groupId));
    if (!selected) return false;
    _curGroup = groupId;
    for (auto* tab : tabs.Children()) Fill::Face(*tab, tab == selected);
    StageViews::ScrollTo(*selected);
    UpdateRelic();
    Object().Child("RelicItem").Need<UIScrollView>().ResetPosition();
    return true;
}

void PopupRelic::FocusRelic(int worldId, int relicId) {
    auto group = TableManager::Get<DesignRelicGroup>().GetDataFromWorldId(worldId);
    if (!group || !SelectGroup(group->_id)) return;
    if (auto* relic = Object().Child("RelicItem/Grid").Find(std::to_string(relicId))) StageViews::ScrollTo(*relic);
}

void PopupRelic::UpdateRelic() {
    if (_curGroup <= 0) return;
    SceneObject& list = Object().Child("RelicItem/Grid");
    list.DestroyChildren();
    auto& relics = TableManager::Get<DesignRelic>().FindGroup(_curGroup);
    int completed = 0;
    for (auto& relic : relics) {
        SceneObject& entry = AddRelic(*relic, list);
        const bool isComplete = StageManager::Instance().IsRelicComplete(*relic);
        completed += isComplete;
        Fill::Show(entry, "Complete", isComplete);
    }
    list.Need<UIGrid>().Reposition();
    Fill::Text(Object(), "RelicCount", FormatText("{0} / {1}", completed, relics.size()));
}

SceneObject& PopupRelic::AddRelic(const DesignRelicData& relic, SceneObject& list) {
    SceneObject& entry = ResManager::GetObject_Inst("Prefab/Object/", "Prefab_Relic", list);
    entry.SetName(std::to_string(relic._id));

    auto& stages = StageManager::Instance();
    auto rows = relic.GetStages();
    SceneObject& cards = entry.Child("RelicItem/Grid");
    const bool isComplete = stages.IsRelicComplete(relic);
    for (auto& row : rows) {
        const int grade = stages.GetRelicGrade(*row);
        auto& piece = RelicItemCard::Add(cards, row->_rewardRelicItem, grade, true);
        piece.SetStage(row->_stage);
        SceneObject& card = piece.Object();
        card.SetName(std::to_string(row->_id));
        Fill::Show(card, "On/Background", false);
        auto open = [&relic, row, grade](UIButton&) {
            PopupManager::Instance().Show<PopupRelicInfo>()->InitPopup(relic, row, grade);
        };
        SceneDirector::BuildButtonMessage(card, {this, open});
    }
    cards.Need<UIGrid>().Reposition();
    cards.SetScale(cards.Scale() * (cardsPerRow / std::max(cardsPerRow, float(rows.size()))));

    std::string range;  // stays empty if the relic has no stages yet
    if (!rows.empty())
        range = FormatText(TableManager::String(stagesFromTo), rows.front()->_stage, rows.back()->_stage);
    Fill::Text(entry, "RelicItem/Stage", range);
    auto& effect = Fill::Text(entry, "RelicItem/Desc", stages.GetRelicDesc(relic._id));
    if (!isComplete) effect.SetColor(notYet);
    Fill::Text(entry, "Relic/Name", relic._name);
    Fill::Sprite(entry, "Relic", relic._sprite).SetColor(isComplete ? Color{} : silhouette);
    Fill::Sprite(Fill::Show(entry, "DeActive", !isComplete), "Disable", relic._sprite);
    return entry;
}

void PopupRelic::Message(UIButton& button) {
    if (button.Name() == "Close") PopupManager::Instance().Close(Object());
}

void PopupRelic::PopupCloseCall() {
    StageManager::Instance()._newRelicGroup.clear();
    GlobalMenu::Instance().UpdateUI();
    MainScene::MainNextNotice();
}
