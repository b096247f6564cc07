#pragma once

#include "engine/objects/Component.h"

// One card of the quick notices: it rises, stays a little and goes.
class QuickNoticeInfo : public Component {
public:
    enum class NoticeType { Mission, Achievement };

    void Open(NoticeType type, int value);
    void CloseNotice();

private:
    bool _isClose = false;
};
