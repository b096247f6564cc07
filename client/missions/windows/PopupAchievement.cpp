#include "client/missions/windows/PopupAchievement.h"

#include <algorithm>

#include "client/cards/ItemCard.h"
#include "client/core/ResManager.h"
#include "client/frame/scrolling/UIWrapContentReBase.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/OpenContent.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/missions/MissionRequests.h"
#include "client/missions/windows/GoalRow.h"
#include "engine/controls/UIScrollView.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"

namespace {

constexpr size_t maxRowsWithIdler = 4;

MissionListManager& Lists() {
    return MissionListManager::Instance();
}

// Achievements with a reward to claim come first, finished ones last.
int RankOf(int stepGroup) {
    auto record = Lists().GetAchievement(stepGroup);
    return record->IsReward() ? 0 : record->IsComplete() ? 2 : 1;
}

}  // namespace

void PopupAchievement::InitPopup() {
    SceneDirector::BuildButtonMessage(Object().Child("Tab"), {this, &PopupAchievement::OnChangeTab});
    UpdateViewList();
    OpenContent::SaveButtonFx(OpenContentType::openMenu_Achievement);
}

void PopupAchievement::UpdateViewList() {
    ListStepGroups();
    UpdateTabs();
    Fill::Show(Object(), "Idler", _stepGroups.size() <= maxRowsWithIdler);
    Fill::Face(Object().Child("AllGet"), Lists().CheckAchievementRewardOpen(_selectTab));

    auto& view = Object().Child("ItemList").Need<UIScrollView>();
    view.Object().ChildAt(0).DestroyChildren();
    view.ResetPosition();
    UIWrapContentReBase::SetupWrapContentItem(view, *ResManager::NeedObject("Prefab/Object/", "Prefab_Achievement"),
                                              static_cast<int>(_stepGroups.size()), {this, &PopupAchievement::FillRow});
}

void PopupAchievement::ListStepGroups() {
    auto& table = TableManager::Get<DesignAchievement>();
    _stepGroups.clear();
    for (int stepGroup : table.GetCategoryGroupList(DesignAchievementData::CategoryType(_selectTab))) {
        auto first = table.GetStep(stepGroup, 1);
        if (!first || !MissionProgressManager::CheckOpenClearStage(*first)) continue;
        Lists().GetAchievementWithStepGroup(stepGroup, true);
        _stepGroups.push_back(stepGroup);
    }
    std::ranges::stable_sort(_stepGroups, {}, RankOf);
}

void PopupAchievement::UpdateTabs() {
    for (TabType type : {ACCOUNT, CHARACTER, BATTLE}) {
        SceneObject& tab = Object().Child("Tab/" + std::to_string(type));
        Fill::Face(tab, type == _selectTab);
        Fill::Show(tab, "IsNew", Lists().CheckAchievementRewardOpen(type));
    }
}

void PopupAchievement::FillRow(SceneObject& row, int, int realIndex) {
    const size_t index = std::abs(realIndex);
    row.SetActive(index < _stepGroups.size());
    if (index >= _stepGroups.size()) return;
    row.SetName(std::to_string(_stepGroups[index]));
    row.GetOrAdd<AchievementItem>().Init(_stepGroups[index]);
}

void PopupAchievement::OnChangeTab(UIButton& button) {
    if (button.Name() != "Off") return;
    _selectTab = TabType(std::stoi(button.Object().Parent()->Name()));
    UpdateViewList();
}

void PopupAchievement::Message(UIButton& button) {
    if (button.Name() == "AllGet") return AllGetBtn(button);
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
}

void PopupAchievement::AllGetBtn(UIButton& button) {
    if (WWWAchievementReward::IsClaiming()) return;
    std::vector<int> stepGroups;
    for (auto& record : Lists().GetAchievementRewardOpenList(_selectTab))
        if (MissionProgressManager::CheckOpenClearStage(*record->GetDesignAchievement()))
            stepGroups.push_back(record->_stepGroup);
    if (!stepGroups.empty()) MissionProgressManager::Instance().ReqAchievement(stepGroups, &button);
}

void AchievementItem::Init(int stepGroup) {
    _stepGroup = stepGroup;
    auto record = Lists().GetAchievementWithStepGroup(stepGroup, true);
    auto row = record->GetDesignAchievement();
    Fill::Text(Object(), "TitleLabel", TableManager::GetCriteriaDesc(row->_criteriaData));
    SceneObject& place = Object().Child("IconPosition");
    place.DestroyChildren();
    ItemCard::Add(place, row->GetReward());

    ShowGoalGauge(Object(), record->_curValue, record->GetMaxValue());
    Fill::Show(Object(), "Progress", !record->IsCondition());
    Fill::Show(Object(), "Complete", record->IsComplete());
    SceneDirector::BuildButtonMessage(Fill::Show(Object(), "GetBtn", record->IsReward()),
                                      {this, &AchievementItem::GetBtn});
}

void AchievementItem::GetBtn(UIButton& button) {
    if (!WWWAchievementReward::IsClaiming() && Lists().GetAchievementWithStepGroup(_stepGroup, true)->IsReward())
        MissionProgressManager::Instance().ReqAchievement({_stepGroup}, &button);
}
