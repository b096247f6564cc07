#pragma once

#include <string>

struct IntegrationReq;

// What the device remembers of a sign-in with Google or Apple.
namespace PlatformAccount {

void Keep(const IntegrationReq& linked);
// The sign-in belongs to another account: the next login on this device is to that one.
void SwitchTo(const IntegrationReq& linked, const std::string& loginId);

// For a logout or a deleted account: deletes all settings of the game on this device, except for the sound's and the
// day of its first start.
void Forget();

}  // namespace PlatformAccount
