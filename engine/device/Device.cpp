#include "engine/device/Device.h"

#include <fmt/format.h>

#include <SDL.h>

#include <cstdlib>
#include <random>

#include "base/Define.h"
#include "base/Log.h"
#include "engine/files/Files.h"

namespace fs = std::filesystem;

namespace {

using UrlOpener = std::function<bool(const std::string&)>;

struct State {
    bool isEditor = false, isIPhone = false;
    int apiLevel = 34;
    std::string language, country;
    std::string id;
    fs::path dataFolder;
    int width = Define::SCREEN_WIDTH, height = Define::SCREEN_HEIGHT;
    bool isOnline = true;
    std::string clipboard;
    UrlOpener openUrl;
    bool isQuitting = false;
};
State state;

std::string EnvironmentLocale() {
    for (auto name : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (auto value = std::getenv(name); value && *value) return value;
    return "";
}

// Takes "ko_KR.UTF-8", "ko_KR@euro" or "ko". "C" and "POSIX" don't name a language.
void SetLocale(std::string_view text) {
    text = text.substr(0, text.find_first_of(".@"));
    if (text == "C" || text == "POSIX") return;
    auto line = std::min(text.find_first_of("_-"), text.size());
    state.language = text.substr(0, line);
    state.country = text.substr(std::min(line + 1, text.size()));
}

fs::path UserDataFolder(const std::string& name) {
    if (auto folder = SDL_GetPrefPath("", name.c_str())) {
        fs::path path = folder;
        SDL_free(folder);
        return path;
    }
    // Don't fall back to another folder: anyone who can read the player's data can log in as them.
    throw std::runtime_error(fmt::format("The folder for the player's data cannot be created: {}", SDL_GetError()));
}

void MakeDataFolder() {
    std::error_code error;
    if (fs::create_directories(state.dataFolder, error)) fs::permissions(state.dataFolder, fs::perms::owner_all, error);
    if (error) Log::Error(fmt::format("Cannot create {}: {}", state.dataFolder.string(), error.message()));
}

std::string NewId() {
    std::random_device random;
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
}

bool IsId(std::string_view text) {
    return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == text.npos;
}

bool Begins(std::string_view text, std::string_view with) {
    return text.size() >= with.size() && SDL_strncasecmp(text.data(), with.data(), with.size()) == 0;
}

// Returns whether a mail link has only an address, a subject and a body, without characters that are special to the
// programs that handle it. Such characters could make them attach one of the player's files.
bool IsPlainMail(std::string_view mail) {  // without "mailto:"
    auto isPlain = [](std::string_view text, std::string_view signs) {
        return std::ranges::all_of(text, [&](unsigned char c) {
            return c >= 0x80 || std::isalnum(c) || signs.find(static_cast<char>(c)) != signs.npos;
        });
    };
    size_t end = mail.find('?');
    if (!isPlain(mail.substr(0, end), "@.,+-_")) return false;
    while (end != mail.npos) {
        mail.remove_prefix(end + 1);
        end = mail.find('&');
        const auto field = mail.substr(0, end);
        if (!(Begins(field, "subject=") || Begins(field, "body=")) || !isPlain(field, "=%-_.~")) return false;
    }
    return true;
}

bool OpenInSystem(const std::string& url) {
    if (SDL_OpenURL(url.c_str()) == 0) return true;
    Log::Error(fmt::format("Cannot open a link: {}", SDL_GetError()));
    return false;
}

}  // namespace

void Device::Start(DeviceOptions options) {
    state = State();
    state.isEditor = options.isEditor;
    SetLocale(options.locale.empty() ? EnvironmentLocale() : options.locale);
    state.dataFolder = options.dataFolder.empty() ? UserDataFolder(options.userFolder) : options.dataFolder;
    MakeDataFolder();
    if (!options.isOffscreen) state.openUrl = OpenInSystem;
}

bool Device::IsEditor() {
    return state.isEditor;
}

bool Device::IsIPhone() {
    return IsMobile() && state.isIPhone;
}

int Device::ApiLevel() {
    return state.apiLevel;
}

void Device::SetIPhone(bool isIPhone) {
    state.isIPhone = isIPhone;
}

void Device::SetApiLevel(int apiLevel) {
    state.apiLevel = apiLevel;
}

int Device::SystemMemory() {
    return SDL_GetSystemRAM();
}

const std::string& Device::Language() {
    return state.language;
}

const std::string& Device::Country() {
    return state.country;
}

const std::string& Device::Id() {
    if (!state.id.empty()) return state.id;
    auto file = DataFolder() / "device-id";
    if (auto kept = Files::Load(file); kept && IsId(*kept)) return state.id = *kept;
    state.id = NewId();
    Files::Save(file, state.id);
    return state.id;
}

const fs::path& Device::DataFolder() {
    // With an empty path, files would end up wherever the program was started.
    if (state.dataFolder.empty()) throw std::logic_error("the device was not started");
    return state.dataFolder;
}

int Device::ScreenWidth() {
    return state.width;
}

int Device::ScreenHeight() {
    return state.height;
}

void Device::SetScreenSize(int width, int height) {
    state.width = width;
    state.height = height;
}

bool Device::IsOnline() {
    return state.isOnline;
}

void Device::SetOnline(bool isOnline) {
    state.isOnline = isOnline;
}

// Without a window, the game uses its own clipboard instead of the system's.
std::string Device::Clipboard() {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return state.clipboard;
    auto text = SDL_GetClipboardText();
    std::string copy = text;
    SDL_free(text);
    return copy;
}

void Device::SetClipboard(const std::string& text) {
    state.clipboard = text;
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_SetClipboardText(text.c_str());
}

bool Device::OpenUrl(const std::string& url) {
    constexpr std::string_view mail = "mailto:";
    const bool isWeb = Begins(url, "http://") || Begins(url, "https://");
    if (!isWeb && !(Begins(url, mail) && IsPlainMail(std::string_view(url).substr(mail.size())))) {
        Log::Warning("A link was refused: only web and mail addresses are opened");
        return false;
    }
    return !state.openUrl || state.openUrl(url);
}

void Device::SetUrlOpener(std::function<bool(const std::string&)> opener) {
    state.openUrl = std::move(opener);
}

void Device::Quit() {
    state.isQuitting = true;
}

bool Device::IsQuitting() {
    return state.isQuitting;
}
