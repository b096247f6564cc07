#include "client/menu/notices/QuickNotice.h"

#include "client/core/ResManager.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneBase.h"
#include "client/menu/notices/Tutorial.h"
#include "client/missions/MissionListManager.h"
#include "client/player/progress/OpenContentRule.h"
#include "client/services/AdsIntegration.h"
#include "engine/objects/Time.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"

namespace {

constexpr float pauseSeconds = 0.4f;  // between two cards, long enough for one window to follow another

bool IsMapFree() {
    return !PopupManager::Instance().CheckOpenPopup() && !MsgBox::Instance().IsMsgBoxOpen() &&
           !Tutorial::IsTutorial() && !AdsIntegration::Instance()._isAds;
}

bool IsMenuUnlocked(QuickNotice::NoticeType type, int value) {
    if (type == QuickNotice::Achievement) return OpenContentRule::IsOpen(OpenContentType::openMenu_Achievement);
    auto task = TableManager::Get<DesignMissionList>().GetData(value);
    auto mission = TableManager::Get<DesignMission>().GetData(task->_missionId);
    return mission->IsOfSpecialEvent() || OpenContentRule::IsOpen(OpenContentType::openMenu_Event);
}

// The player may have taken the reward in the very window that the card had to wait for.
bool IsRewarded(QuickNotice::NoticeType type, int value) {
    const auto& lists = MissionListManager::Instance();
    if (type == QuickNotice::Mission)
        return !lists.GetMissionState(*TableManager::Get<DesignMissionList>().GetData(value)).CheckRewardOpen();
    auto row = TableManager::Get<DesignAchievement>().GetData(value);
    auto held = row ? lists.GetAchievement(row->_stepGroup) : nullptr;
    return held && (held->_rewardStep >= row->_step || (row->_repetition != 0 && !held->IsCondition()));
}

}  // namespace

QuickNotice& QuickNotice::Instance() {
    if (!HasInstance()) {
        SceneObject& layer = ResManager::GetObject_Inst("Common/", "Prefab_QuickNoticeRoot", SceneBase::CurrentRoot());
        layer.SetName("QuickNotice");
        layer.Add<QuickNotice>();
    }
    return InstanceBelow(&SceneBase::CurrentRoot);
}

void QuickNotice::Add(NoticeType type, int value) {
    if (IsMenuUnlocked(type, value)) _noticeGroupList[type].push_back(value);
}

void QuickNotice::Update() {
    const bool isFree = !_isLock && Object().Child("Grid").Children().empty() && IsMapFree();
    _secondsFree = isFree ? _secondsFree + Time::Delta() : 0;
    if (IsHolding() && _secondsFree > pauseSeconds) ShowNext();
}

void QuickNotice::ShowNext() {
    const auto group = _noticeGroupList.begin();
    const NoticeType type = group->first;
    const int value = group->second.front();
    group->second.erase(group->second.begin());
    if (group->second.empty()) _noticeGroupList.erase(group);
    if (IsRewarded(type, value)) return;

    SceneObject& grid = Object().Child("Grid");
    SceneObject& card = type == Mission
                            ? ResManager::GetObject_Inst("Prefab/Object/Event/", "Prefab_MissionQuickNotice", grid)
                            : ResManager::GetObject_Inst("Prefab/Object/", "Prefab_AchievementQuickNotice", grid);
    card.Add<QuickNoticeInfo>().Open(type, value);
}

void QuickNotice::Test() {
    for (int id : {101, 101, 102, 103, 104, 105}) Add(Achievement, id);
}
