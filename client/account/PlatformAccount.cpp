#include "client/account/PlatformAccount.h"

#include "base/Log.h"
#include "client/core/Option.h"
#include "client/frame/effects/SoundManager.h"
#include "client/player/Global.h"
#include "engine/device/Preferences.h"
#include "protocol/requests/AccountRecords.h"

void PlatformAccount::Keep(const IntegrationReq& linked) {
    if (linked._integrationType == IntegrationReq::GoogleSign) Global::SetGoogleID(linked._integrationKey);
    if (linked._integrationType == IntegrationReq::AppleSign) Global::SetAppleID(linked._integrationKey);
}

void PlatformAccount::SwitchTo(const IntegrationReq& linked, const std::string& loginId) {
    // The player will also log in with this id on servers that they join later. With an id that servers refuse, the
    // player could never join another one.
    if (loginId.empty() || loginId.size() > maxLoginIdBytes)
        return Log::Error("The server has sent a login id that no server accepts");
    Global::SetGoogleID("");
    Global::SetAppleID("");
    Keep(linked);
    Global::SetLoginID(loginId);
}

void PlatformAccount::Forget() {
    using enum Option::OptionType;
    const bool hasSound = Option::GetOptionEnableSound();
    const std::string firstOpened = Option::GetOption(FirstOpenDateTime, "");
    Preferences::Group savedAsOne;
    Option::DeleteAll();
    Option::SetOptionEnableSound(hasSound);
    if (!firstOpened.empty()) Option::SetOption(FirstOpenDateTime, firstOpened);
    SoundManager::Instance().SaveVolum();
}
