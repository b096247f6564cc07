#pragma once

#include <string>

#include "engine/device/Device.h"
#include "engine/objects/Geometry.h"

// What the game needs to know about the device and its own build.
namespace Util {

Vec2 OriginalScreenSize();  // in pixels, as stored by SceneDirector
bool IsTablet();            // a mobile device whose screen has at least 6.5 inches and 800 pixels
inline bool IsNetworkOnline() {
    return Device::IsOnline();
}

// Returns true only for developers. For everyone else, the game treats the computer as a phone, which has no mouse.
inline bool IsMouseCursorPlatform() {
    return Device::IsEditor();
}
void ShowSystemMouse(bool bShow);

// Returns the major version of iOS: 17 for "iOS 17.4" or "iPadOS 17.4", and 0 for any other system.
float GetiOSVersion(std::string_view osText = Device::osText);

std::string GetAppVersion();  // such as "1.21.0"
std::string GetVersion();
// Build numbers start above this value. GetBuildNumber subtracts it, so the first build is 1. The number comes from the
// content file BuildManifest.json or, if there is none, from the device. A damaged file gives 0.
constexpr int _buildNumberInitialValue = 100'010;
int GetBuildNumber();

// Opens a message in the player's mail program. Does nothing without an address.
void OpenEmail(const std::string& strAddress, const std::string& strSubject, const std::string& strBody);

}  // namespace Util
