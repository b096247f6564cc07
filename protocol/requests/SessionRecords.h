#pragma once

#include <string>
#include <vector>

#include "protocol/requests/AccountRecords.h"
#include "protocol/requests/accountPermission.h"

// The login: the session comes first, the player second.

// Never sent: the session is asked for by GET.
struct GetSesionParamReq : ReqParam {
    std::string _input;

    MORE_FIELDS(ReqParam, _input)
};

struct GetSesionParamAck : AckParam {
    std::string _ouput;

    MORE_FIELDS(AckParam, _ouput)
};

struct ConnectReq : ReqParam {
    std::string _userKey;  // the login id: whoever has it owns the account
    std::string _osType;
    std::string _modelName;

    MORE_FIELDS(ReqParam, _userKey, _osType, _modelName)
};

struct ConnectAck : AckParam {
    std::string _requestKey;  // stands in every later request
    std::string _userKey;
    bool _bCreated = false;  // by this login
    std::string _aosPublicKey, _aosPayLoad;
    std::string _oneStorePublicKey, _oneStorePayload;
    std::vector<IntegrationReq::LoginType> _alreadyIntegrations;  // the linked accounts of platforms
    std::vector<std::string> _alreadyIntegrationKeys;             // their ids, in the same order
    accountPermission::eType _accountPermission = accountPermission::ACCOUNT_USER;
    bool _isFirstLogin = false;  // of the day

    MORE_FIELDS(AckParam, _requestKey, _userKey, _bCreated, _aosPublicKey, _aosPayLoad, _oneStorePublicKey,
                _oneStorePayload, _alreadyIntegrations, _alreadyIntegrationKeys, _accountPermission, _isFirstLogin)
};
