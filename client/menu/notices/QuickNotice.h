#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "client/menu/notices/QuickNoticeInfo.h"
#include "engine/objects/SingleComponent.h"

// Small cards that tell the player for a few seconds that a mission's task or an achievement is complete. They appear
// one at a time at the bottom of the map, while no window hides it, and ignore touches.
class QuickNotice : public SingleComponent<QuickNotice, Component> {
public:
    using NoticeType = QuickNoticeInfo::NoticeType;
    using enum QuickNoticeInfo::NoticeType;

    static QuickNotice& Instance();  // instance of the current scene

    // `value` is the id of the mission's task or of the achievement. Does nothing while the menu entry for its window
    // is still locked.
    void Add(NoticeType type, int value);

    // While locked, no card is shown. Cards that haven't been shown yet are kept when the scene ends.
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
    float _secondsFree = 0;  // seconds since a card or a window was last open
};
