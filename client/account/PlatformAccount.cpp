#include "client/account/PlatformAccount.h"

#include "client/player/Global.h"
#include "protocol/requests/AccountRecords.h"

void PlatformAccount::Keep(const IntegrationReq& linked) {
    if (linked._integrationType == IntegrationReq::GoogleSign) Global::SetGoogleID(linked._integrationKey);
    if (linked._integrationType == IntegrationReq::AppleSign) Global::SetAppleID(linked._integrationKey);
}

void PlatformAccount::SwitchTo(const IntegrationReq& linked, const std::string& loginId) {
    Global::SetGoogleID("");
    Global::SetAppleID("");
    Keep(linked);
    Global::SetLoginID(loginId);
}
