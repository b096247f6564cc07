#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "protocol/progress/ClientSave.h"
#include "protocol/progress/DBGameConfigData.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"
#include "tables/reading/ItemReward.h"

// The account itself, and the data that the server stores or decides for the client. Even requests without fields have
// a record, because its name is the name of the request.

constexpr size_t maxLoginIdBytes = 200;  // of a login id for a server or a platform

struct ChangeNameReq : ReqParam {
    std::string _userName;

    MORE_FIELDS(ReqParam, _userName)
};

struct ChangeNameAck : AckParam {
    std::string _prevUserName;
    std::vector<ItemReward> _rewardList;

    MORE_FIELDS(AckParam, _prevUserName, _rewardList)
};

// Links the account with an account of a platform.
struct IntegrationReq : ReqParam {
    enum LoginType : int { Guest, Facebook, GooglePlay, GameCenter, GoogleSign, AppleSign, Size };

    LoginType _integrationType = Guest;
    std::string _integrationKey;  // the user's id on the platform
    int _requestType = 0;
    std::string _aosAuth;  // the token of a Google sign-in
    std::string _fbAuth;
    std::string _appleSign;  // the token of an Apple sign-in

    MORE_FIELDS(ReqParam, _integrationType, _integrationKey, _requestType, _aosAuth, _fbAuth, _appleSign)
};

struct IntegrationAck : AckParam {
    std::string _baseKey;  // login id of the account linked to this platform account

    MORE_FIELDS(AckParam, _baseKey)
};

// Deletes the account.
struct ResetAccountReq : ReqParam {};
struct ResetAccountAck : AckParam {};

struct ClientSaveReq : ReqParam {
    std::vector<ClientSave> _clientSaves;

    MORE_FIELDS(ReqParam, _clientSaves)
};
struct ClientSaveAck : AckParam {};

struct ClientSaveGetReq : ReqParam {
    std::vector<int> _types;  // empty means all types

    MORE_FIELDS(ReqParam, _types)
};

struct ClientSaveGetAck : AckParam {
    std::vector<ClientSave> _clientSaves;

    MORE_FIELDS(AckParam, _clientSaves)
};

struct GetDBGameConfigReq : ReqParam {};

struct GetDBGameConfigAck : AckParam {
    std::vector<DBGameConfigData> _list;

    MORE_FIELDS(AckParam, _list)
};

// A notice that scrolls across the screen.
struct NoticeInfo {
    int _idx = 0;
    std::string _strStartTime;
    std::string _strEndTime;
    std::string _msg;

    FIELDS(_idx, _strStartTime, _strEndTime, _msg)
};

struct GetNoticeReq : ReqParam {};

struct GetNoticeAck : AckParam {
    std::vector<NoticeInfo> _list;

    MORE_FIELDS(AckParam, _list)
};

// Reports how long another request took.
struct AddMonitHistoryReq : ReqParam {
    std::string _className;
    int64_t _clientDelayMS = 0;
    std::vector<int64_t> _clientValue;
    std::vector<int64_t> _serverValue;

    MORE_FIELDS(ReqParam, _className, _clientDelayMS, _clientValue, _serverValue)
};
struct AddMonitHistoryAck : AckParam {};
