#pragma once

#include "engine/objects/Component.h"

// One card of the quick notices: it slides in, stays a little and goes.
class QuickNoticeInfo : public Component {
public:
    enum class NoticeType { Mission, Achievement };

    void InitInfo(NoticeType type, int value);
    void Open();
    void CloseNotice();

private:
    bool _isClose = false;
};
