#pragma once

#include <string>
#include <vector>

#include "protocol/progress/EventBuffGroup.h"
#include "protocol/requests/Version.h"
#include "protocol/requests/WWWParam.h"
#include "tables/ePlatform.h"

// The fields that every request has. All except _activeBuffGroup are filled in when the request is sent.
struct ReqParam : WWWParam {
    Vorlith::Version _version;
    ePlatform _ePlatForm = ePlatform::none;
    int _nLangType = 0;                            // a SupportLanguage::Language
    std::string _clientUDID;                       // identifies the device
    std::string _adId;                             // advertising id; empty if there is none
    std::vector<EventBuffGroup> _activeBuffGroup;  // hot times that the client used in its calculation

    MORE_FIELDS(WWWParam, _version, _ePlatForm, _nLangType, _clientUDID, _adId, _activeBuffGroup)
};
