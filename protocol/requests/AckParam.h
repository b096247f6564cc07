#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "protocol/requests/Server.h"
#include "protocol/requests/WWWParam.h"

// Why the server doesn't let a player in.
struct BlockInfo {
    enum eType : int {
        NONE,
        SERVER_MAINTERNANCE,
        INVALID_CLIENT_FOCED_VERSION,
        INVALID_XML_VERSION,
        INVALID_CLIENT_MAJOR_VERSION,
        INVALID_CLIENT_MIDDLE_VERSION,
        INVALID_CLIENT_MINOR_VERSION,
        USER_BLOCK,
        USER_KICK,
        USER_KICK_DEVICE,
        SIZE
    };

    eType _type = NONE;
    std::string _reason;  // for a maintenance, the id of the notice with details
    DateTime _dueDate;

    FIELDS(_type, _reason, _dueDate)
};

// The fields that every response has.
struct AckParam : WWWParam {
    // The result of the request. Unless its name or comment says otherwise, a code means that the request was refused.
    // The player then returns to the title screen, unless the client handles the code for this request.
    enum STATE : int {
        STATE_ERROR,
        STATE_SUCCESS,
        STATE_CHANGE_SCENE,             // accepted; the client goes to the scene _resultValue, or to the title
        STATE_IGNORE_ACK,               // accepted
        STATE_IGNORE_ACK_INSTANCE_MSG,  // accepted; _resultValue is shown for a moment
        STATE_IGNORE_ACK_MSG_BOX,       // accepted; _resultValue is shown in a message box
        STATE_NOT_SYNC,                 // the client's data about the player, or about an offer, is outdated
        STATE_CHECK_BLOCK,              // see _blockInfo for the reason
        STATE_WARNING_QUERY_INJECTION,
        STATE_INVALID_REQUEST_KEY,
        STATE_INVALID_CLIENT_FOCED_VERSION,
        STATE_INVALID_XML_VERSION,
        STATE_INVALID_CLIENT_MAJOR_VERSION,
        STATE_INVALID_CLIENT_MIDDLE_VERSION,
        STATE_INVALID_CLIENT_MINOR_VERSION,
        STATE_NOT_HAVE_PERMISSION,
        STATE_ALREADY_PLATFORM_INTEGRATION,
        STATE_ALREADY_PLATFORM_INTEGRATION_SELF,
        STATE_USERNAME_EXIST,
        STATE_USERNAME_PROHIBITION,
        STATE_USERNAME_IMPOSSIBLE_LENGTH,
        STATE_USERNAME_IMPOSSIBLE,
        STATE_CUBE_REFRESH,
        STATE_TIME_INTERVAL_ABNORMAL,
        // The client used hot times that have ended. The client then requests the current ones.
        STATE_EVENT_BUFF_NOT_SYNC,
        STATE_INVALID_TIME_NOT_YET,
        STATE_REQUIRED_TIME_SYNC,  // the device's clock is wrong
        STATE_NOT_ENOUGH,
        STATE_ALL_CHARACTER_MAGICS_LOCKED,
        STATE_NO_CHARACTER_MAGICS,
        STATE_WRONG_CHARACTER_MAGIC_POSITION_NO,
        STATE_NO_SKINS,
        STATE_SKIN_ALREADY_MAX_LEVEL,
        STATE_SIZE
    };

    STATE _result = STATE_ERROR;
    std::string _resultValue;
    BlockInfo _blockInfo;
    Vorlith::Server _server;
    std::vector<int64_t> _WWWAddMonitHistoryValue;  // processing time on the server, for the client to report

    MORE_FIELDS(WWWParam, _result, _resultValue, _blockInfo, _server, _WWWAddMonitHistoryValue)
};
