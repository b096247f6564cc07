#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "client/menu/notices/QuickNoticeInfo.h"
#include "engine/objects/SingleComponent.h"

// Small cards that say for a few seconds that a mission or an achievement is done. They take no touches.
class QuickNotice : public SingleComponent<QuickNotice, Component> {
public:
    using NoticeType = QuickNoticeInfo::NoticeType;
    using enum QuickNoticeInfo::NoticeType;

    static QuickNotice& Instance();  // of this scene

    // By the id of the mission's task or of the achievement. Dropped while the menu of its window is still locked.
    void Add(NoticeType type, int value);

    // While locked, cards are held back. They outlast the scene: the next UnLock shows them, wherever it comes.
    void Lock() { _isLock = true; }
    void UnLock();
    static bool IsHolding() { return !_noticeGroupList.empty(); }
    static void ForgetHeld() { _noticeGroupList.clear(); }

    static void RemoveALL();
    static void Remove(SceneObject& card);
    void Test();

    void LateUpdate() override;

private:
    SceneObject& Grid() const { return Object().Child("Grid"); }
    void Show(NoticeType type, int value);
    void RefreshPosition();

    static inline OrderedMap<NoticeType, std::vector<int>> _noticeGroupList;
    bool _isLock = false;
};
