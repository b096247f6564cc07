#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

struct DeviceOptions {
    std::filesystem::path dataFolder = {};  // if empty, a folder in the user's home
    std::string userFolder = "emberstage";  // name of the folder in the user's home
    std::string locale = {};                // "ko_KR"; if empty, taken from the environment
    bool isEditor = false;
    bool isOffscreen = false;  // if true, links are not opened in the browser
};

// The machine as the game sees it: a phone, except in editor mode. Also gives access to the system's services, such as
// the clipboard and the browser.
class Device {
public:
    static void Start(DeviceOptions options);

    // Editor mode unlocks the developer tools. Otherwise the device is a phone: Android, unless SetIPhone says
    // otherwise.
    static bool IsEditor();
    static bool IsMobile() { return !IsEditor(); }
    static bool IsAndroid() { return IsMobile() && !IsIPhone(); }
    static bool IsIPhone();
    static int ApiLevel();
    static void SetIPhone(bool isIPhone);
    static void SetApiLevel(int apiLevel);
    static constexpr std::string_view osText = "Android OS 14 / API-34";
    static constexpr std::string_view model = "Desktop";
    static constexpr int appVersionCode = 100'011;
    static constexpr int dpi = 320;

    static int SystemMemory();  // in MB
    // The language and country of the locale, such as "ko" and "KR". Empty if unknown.
    static const std::string& Language();
    static const std::string& Country();
    // Identifies this installation. Must not be logged.
    static const std::string& Id();
    static const std::filesystem::path& DataFolder();

    // The size of the screen in physical pixels. The Screen class keeps it up to date.
    static int ScreenWidth();
    static int ScreenHeight();
    static void SetScreenSize(int width, int height);

    // False only if SetOnline simulates flight mode. The machine's own network doesn't matter, because the game's
    // server may run on the same machine.
    static bool IsOnline();
    static void SetOnline(bool isOnline);

    static std::string Clipboard();
    static void SetClipboard(const std::string& text);

    // Opens an http, https or mailto link in the system's browser or mail program. Returns false if the link was
    // refused or couldn't be opened.
    static bool OpenUrl(const std::string& url);
    // Lets tests see which links would be opened.
    static void SetUrlOpener(std::function<bool(const std::string&)> opener);

    // Ends the main loop after the current frame.
    static void Quit();
    static bool IsQuitting();
};
