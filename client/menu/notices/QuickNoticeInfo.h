#pragma once

#include "engine/objects/Component.h"

// One card of QuickNotice: it rises, stays for a few seconds and disappears.
class QuickNoticeInfo : public Component {
public:
    enum class NoticeType { Mission, Achievement };

    void Open(NoticeType type, int value);
    void CloseNotice();

private:
    bool _isClose = false;
};
