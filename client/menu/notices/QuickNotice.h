#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "client/menu/notices/QuickNoticeInfo.h"
#include "engine/objects/SingleComponent.h"

// Small cards that say for a few seconds that a mission or an achievement is done: one at a time, at the foot of the
// map, while no window hides it. They take no touches.
class QuickNotice : public SingleComponent<QuickNotice, Component> {
public:
    using NoticeType = QuickNoticeInfo::NoticeType;
    using enum QuickNoticeInfo::NoticeType;

    static QuickNotice& Instance();  // of this scene

    // By the id of the mission's task or of the achievement. Dropped while the menu of its window is still locked.
    void Add(NoticeType type, int value);

    // While locked, no card shows. What has not shown yet outlasts the scene.
    void Lock() { _isLock = true; }
    void UnLock() { _isLock = false; }
    static bool IsHolding() { return !_noticeGroupList.empty(); }
    static void ForgetHeld() { _noticeGroupList.clear(); }

    void Test();

    void Update() override;

private:
    void ShowNext();

    static inline OrderedMap<NoticeType, std::vector<int>> _noticeGroupList;
    bool _isLock = false;
    float _secondsFree = 0;  // since a card or a window last stood there
};
