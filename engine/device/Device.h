#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

struct DeviceOptions {
    std::filesystem::path dataFolder = {};  // one of the user's own when empty,
    std::string userFolder = "emberstage";  // by this name
    std::string locale = {};                // "ko_KR"; the environment's when empty
    bool isEditor = false;
    bool isOffscreen = false;  // opens no links in the browser
};

// What the game is told of the machine that it runs on, a phone whatever it really is, and what the game asks of it.
class Device {
public:
    static void Start(DeviceOptions options);

    // The engine's editor unlocks what developers need. All else is a phone: an Android one, unless
    // it is told otherwise.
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
    // Such as "ko" and "KR"; empty when the machine does not say.
    static const std::string& Language();
    static const std::string& Country();
    // Tells this installation from others. Not for the log.
    static const std::string& Id();
    static const std::filesystem::path& DataFolder();

    // In real pixels; the window keeps them right.
    static int ScreenWidth();
    static int ScreenHeight();
    static void SetScreenSize(int width, int height);

    // False in flight mode. The machine's own network does not matter: the game may have its server beside it.
    static bool IsOnline();
    static void SetOnline(bool isOnline);

    static std::string Clipboard();
    static void SetClipboard(const std::string& text);

    // In the system's browser or mail program: http, https and mailto only. False when it was refused or failed.
    static bool OpenUrl(const std::string& url);
    // Tests look at what would be opened.
    static void SetUrlOpener(std::function<bool(const std::string&)> opener);

    // The main loop ends after the frame.
    static void Quit();
    static bool IsQuitting();
};
