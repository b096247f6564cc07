#include "client/frame/screen/DeviceHelpers.h"

#include <fmt/format.h>

#include "base/Fields.h"
#include "base/Log.h"
#include "base/codes/TextCode.h"
#include "base/numbers/Numbers.h"
#include "base/text/TextFormat.h"
#include "client/core/Option.h"
#include "engine/Screen.h"
#include "engine/files/Files.h"
#include "engine/objects/Geometry.h"
#include "protocol/requests/System.h"
#include "protocol/wire/Json.h"

namespace {

constexpr int minTabletPixels = 800;  // along the longer side
constexpr float minTabletInches = 6.5f;

struct BuildManifest {
    int buildNumber = 0;

    FIELDS(buildNumber)
};

}  // namespace

Vec2 Util::OriginalScreenSize() {
    return {float(Option::GetOption(Option::OptionType::Original_Screen_Width, Device::ScreenWidth())),
            float(Option::GetOption(Option::OptionType::Original_Screen_Height, Device::ScreenHeight()))};
}

bool Util::IsTablet() {
    Vec2 pixels{float(Device::ScreenWidth()), float(Device::ScreenHeight())};
    if (!Device::IsMobile() || std::max(pixels.x, pixels.y) < minTabletPixels) return false;
    return pixels.Length() / Device::dpi >= minTabletInches;
}

void Util::ShowSystemMouse(bool bShow) {
    Screen::ShowCursor(bShow);
}

float Util::GetiOSVersion(std::string_view osText) {
    std::string text(osText);
    for (auto name : {"iOS ", "iPadOS "}) ReplaceAll(text, name, "");
    return TryParseNumber<float>(text.substr(0, 2)).value_or(0);
}

std::string Util::GetAppVersion() {
    auto& version = Vorlith::System::version;
    return fmt::format("{}.{}.{}", version.CLIENT_MAJOR_VERSION, version.CLIENT_MIDDLE_VERSION,
                       version.CLIENT_MINOR_VERSION);
}

std::string Util::GetVersion() {
    return GetAppVersion() + ".g";
}

int Util::GetBuildNumber() try {
    auto manifest = Files::Read("BuildManifest.json");
    int number = manifest ? Json::Read<BuildManifest>(*manifest).buildNumber : 0;
    if (number == 0) number = Device::appVersionCode;
    return number > _buildNumberInitialValue ? number - _buildNumberInitialValue : number;
} catch (const std::exception& error) {
    Log::Error(fmt::format("Exception GetBuildNumber : {}", error.what()));
    return 0;
}

void Util::OpenEmail(const std::string& strAddress, const std::string& strSubject, const std::string& strBody) {
    if (strAddress.empty()) return;
    // The body identifies the player, so it isn't logged.
    Log::Normal(fmt::format("OpenEmail() - {}, {}", strAddress, strSubject));
    Device::OpenUrl(fmt::format("mailto:{}?subject={}&body={}", strAddress, EscapeURL(strSubject), EscapeURL(strBody)));
}
