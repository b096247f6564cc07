#pragma once

#include <string>

struct IntegrationReq;

// What the device remembers of a sign-in with Google or Apple.
namespace PlatformAccount {

void Keep(const IntegrationReq& linked);
// The sign-in belongs to another account: the next login on this device is to that one.
void SwitchTo(const IntegrationReq& linked, const std::string& loginId);

// Who logs out takes everything along but the device's own: its sound, and the day on which the game was first started.
void Forget();

}  // namespace PlatformAccount
