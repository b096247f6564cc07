#pragma once

#include <string>
#include <vector>

#include "protocol/requests/AccountRecords.h"
#include "protocol/requests/accountPermission.h"

// The login: first the session, then the player.

// Never sent, because the session is requested with GET.
struct GetSesionParamReq : ReqParam {
    std::string _input;

    MORE_FIELDS(ReqParam, _input)
};

struct GetSesionParamAck : AckParam {
    std::string _ouput;

    MORE_FIELDS(AckParam, _ouput)
};

struct ConnectReq : ReqParam {
    std::string _userKey;  // the login id; anyone who has it can use the account
    std::string _osType;
    std::string _modelName;

    MORE_FIELDS(ReqParam, _userKey, _osType, _modelName)
};

struct ConnectAck : AckParam {
    std::string _requestKey;  // sent with every later request
    std::string _userKey;
    bool _bCreated = false;  // the account was created by this login
    std::string _aosPublicKey, _aosPayLoad;
    std::string _oneStorePublicKey, _oneStorePayload;
    std::vector<IntegrationReq::LoginType> _alreadyIntegrations;  // platforms whose accounts are linked
    std::vector<std::string> _alreadyIntegrationKeys;             // ids of the linked accounts, in the same order
    accountPermission::eType _accountPermission = accountPermission::ACCOUNT_USER;
    bool _isFirstLogin = false;  // first login of the day

    MORE_FIELDS(AckParam, _requestKey, _userKey, _bCreated, _aosPublicKey, _aosPayLoad, _oneStorePublicKey,
                _oneStorePayload, _alreadyIntegrations, _alreadyIntegrationKeys, _accountPermission, _isFirstLogin)
};
