#pragma once

#include <string>

#include "engine/device/Device.h"
#include "engine/objects/Geometry.h"

// What the game works out from what the device says.
namespace Util {

Vec2 OriginalScreenSize();  // in pixels, as the scene director has kept it
bool IsTablet();            // a screen of at least 6.5 inches
inline bool IsNetworkOnline() {
    return Device::IsOnline();
}

// A mouse is what developers have; the game itself takes the machine for a phone.
inline bool IsMouseCursorPlatform() {
    return Device::IsEditor();
}
void ShowSystemMouse(bool bShow);

// Of "iOS 17.4" or "iPadOS 17.4" the 17; 0 for any other system.
float GetiOSVersion(std::string_view osText = Device::osText);

std::string GetAppVersion();  // "1.21.0", as every request says
std::string GetVersion();
// Builds count from 1 behind this number. 0 when the manifest that the build brings along is damaged.
constexpr int _buildNumberInitialValue = 100'010;
int GetBuildNumber();

// Opens a mail in the player's mail program. Nothing happens without an address.
void OpenEmail(const std::string& strAddress, const std::string& strSubject, const std::string& strBody);

}  // namespace Util
