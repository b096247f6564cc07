#include "client/menu/notices/QuickNotice.h"

#include "client/core/ResManager.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneBase.h"
#include "client/player/progress/OpenContentRule.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"

namespace {

bool IsMenuOpen(QuickNotice::NoticeType type, int value) {
    if (type == QuickNotice::Achievement) return OpenContentRule::IsOpen(OpenContentType::openMenu_Achievement);
    auto task = TableManager::Get<DesignMissionList>().GetData(value);
    auto mission = TableManager::Get<DesignMission>().GetData(task->_missionId);
    return mission->IsOfSpecialEvent() || OpenContentRule::IsOpen(OpenContentType::openMenu_Event);
}

// Never on a window's title: above it where it hangs high, else between it and the curtain.
float HeightIn(const SceneObject& popup) {
    constexpr float aboveHighTitle = 611, belowCurtain = 528, highTitle = 460;
    auto* title = popup.Find("Ribbon");
    return title && title->IsActiveSelf() && title->Position().y > highTitle ? aboveHighTitle : belowCurtain;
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
    if (!IsMenuOpen(type, value)) return;
    if (_isLock)
        _noticeGroupList[type].push_back(value);
    else
        Show(type, value);
}

void QuickNotice::UnLock() {
    _isLock = false;
    for (auto& [type, values] : std::exchange(_noticeGroupList, {}))
        for (int value : values) Show(type, value);
}

void QuickNotice::Show(NoticeType type, int value) {
    SceneObject& card = type == Mission
                            ? ResManager::GetObject_Inst("Prefab/Object/Event/", "Prefab_MissionQuickNotice", Grid())
                            : ResManager::GetObject_Inst("Prefab/Object/", "Prefab_AchievementQuickNotice", Grid());
    card.Add<QuickNoticeInfo>().InitInfo(type, value);
    card.SetActive(false);
    RefreshPosition();
}

// Shows the next, once the one before has gone.
void QuickNotice::RefreshPosition() {
    const auto cards = Grid().Children();
    if (cards.empty() || cards.front()->IsActiveSelf()) return;
    cards.front()->SetActive(true);
    Grid().Need<UIGrid>().Reposition();
    cards.front()->Need<QuickNoticeInfo>().Open();
}

// A window may open under a card.
void QuickNotice::LateUpdate() {
    if (Grid().ChildCount() == 0) return;
    auto* popup = PopupManager::Instance().GetTopPopup();
    Grid().SetPosition({0, popup ? HeightIn(*popup) - Object().Position().y : 0});
}

void QuickNotice::RemoveALL() {
    if (HasInstance()) Instance().Grid().DestroyChildren();
}

void QuickNotice::Remove(SceneObject& card) {
    card.Destroy();
    Instance().Invoke(&QuickNotice::RefreshPosition, 0.1f);
}

void QuickNotice::Test() {
    for (int id : {101, 101, 102, 103, 104, 105}) Add(Achievement, id);
}
