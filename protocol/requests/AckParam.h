#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "protocol/requests/Server.h"
#include "protocol/requests/WWWParam.h"

// Why the server keeps a player out.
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
    std::string _reason;  // of a maintenance: the id of the notice that tells more
    DateTime _dueDate;

    FIELDS(_type, _reason, _dueDate)
};

// What every answer carries.
struct AckParam : WWWParam {
    // What became of the request. Unless its name or comment says otherwise, a code is a refusal that takes the player
    // back to the title.
    enum STATE : int {
        STATE_ERROR,
        STATE_SUCCESS,
        STATE_CHANGE_SCENE,             // done; the client goes to the scene _resultValue, or to the title
        STATE_IGNORE_ACK,               // done
        STATE_IGNORE_ACK_INSTANCE_MSG,  // done; _resultValue is shown for a moment
        STATE_IGNORE_ACK_MSG_BOX,       // done; _resultValue is shown in a box
        STATE_NOT_SYNC,                 // the client has an old picture of what the player owns
        STATE_CHECK_BLOCK,              // _blockInfo says why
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
        STATE_EVENT_BUFF_NOT_SYNC,  // the client reckoned with hot times that are over; it fetches them anew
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
    std::vector<int64_t> _WWWAddMonitHistoryValue;  // how long the server took, for the client to report

    MORE_FIELDS(WWWParam, _result, _resultValue, _blockInfo, _server, _WWWAddMonitHistoryValue)
};
