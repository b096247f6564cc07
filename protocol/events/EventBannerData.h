#pragma once

#include <vector>

#include "protocol/events/EventHead.h"

// A banner with a button that opens what it advertises.
struct EventBannerData : EventListData {
    NESTED_ENUM(linkType, none, open_helpshift, open_popup, open_shopPopup, open_shopCategory, open_vlnotice, size);

    struct buttonData {
        std::string _linkType;  // a linkType, by name or by number
        std::string _linkValue;
        int _buttonLangId = 0;

        FIELDS(_linkType, _linkValue, _buttonLangId)
    };

    DateTime _bannerStartTime;
    int _openStage = 0;                   // id of a stage that must be cleared first
    std::vector<buttonData> _buttonList;  // only the first is shown

    MORE_FIELDS(EventListData, _bannerStartTime, _openStage, _buttonList)
};
