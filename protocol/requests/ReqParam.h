#pragma once

#include <string>
#include <vector>

#include "protocol/progress/EventBuffGroup.h"
#include "protocol/requests/Version.h"
#include "protocol/requests/WWWParam.h"
#include "tables/ePlatform.h"

// What every request carries. All but the hot times is filled in when it is sent.
struct ReqParam : WWWParam {
    Vorlith::Version _version;
    ePlatform _ePlatForm = ePlatform::none;
    int _nLangType = 0;                            // a SupportLanguage::Language
    std::string _clientUDID;                       // tells the device from others
    std::string _adId;                             // for advertisers; empty when there is none
    std::vector<EventBuffGroup> _activeBuffGroup;  // that the client reckoned with

    MORE_FIELDS(WWWParam, _version, _ePlatForm, _nLangType, _clientUDID, _adId, _activeBuffGroup)
};
