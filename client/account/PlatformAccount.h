#pragma once

#include <string>

struct IntegrationReq;

// What the device remembers of a sign-in with Google or Apple.
namespace PlatformAccount {

void Keep(const IntegrationReq& linked);
// For a sign-in that belongs to another account: the next login on this device uses that account.
void SwitchTo(const IntegrationReq& linked, const std::string& loginId);

// For a logout or a deleted account. Deletes all settings of the game on this device except the sound settings and the
// date of its first start.
void Forget();

}  // namespace PlatformAccount
