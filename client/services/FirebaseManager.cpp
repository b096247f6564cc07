#include "client/services/FirebaseManager.h"

#include "client/account/AccountRequests.h"

void FirebaseManager::SignInWithGoogle() {
    _account = {};
    GoogleSignIn::Instance().Start({this, &FirebaseManager::SignedIn});
}

void FirebaseManager::SignedIn(const GoogleSignIn::Account& account) {
    if (account.userId.empty()) return WWWData::removeStaticIndicator();
    _account = account;
    Invoke(&FirebaseManager::SendIntegrationGoogleSign, 0.1f);
}

void FirebaseManager::SendIntegrationGoogleSign() {
    auto& connector = WebConnector::Instance();
    if (connector.IsReq<WWWIntegration>()) return WWWData::removeStaticIndicator();
    auto& request = connector.Add<WWWIntegration>();
    request.GetReq()._integrationType = IntegrationReq::GoogleSign;
    request.GetReq()._integrationKey = _account.userId;
    request.GetReq()._aosAuth = _account.token;
    request.Req();
}
