#include "client/program/Program.h"

#include <SDL.h>

#include "base/Log.h"
#include "base/LogWatch.h"
#include "base/codes/TextCode.h"
#include "base/numbers/Random.h"
#include "base/program/ProgramFolder.h"
#include "base/program/Settings.h"
#include "base/text/LetterCase.h"
#include "client/core/ResManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/program/Content.h"
#include "client/program/InstallGame.h"
#include "client/program/ServerProcess.h"
#include "engine/EngineLoop.h"
#include "engine/Screen.h"
#include "engine/device/Audio.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/files/Files.h"
#include "engine/files/PackCache.h"
#include "engine/input/Input.h"
#include "engine/objects/Background.h"
#include "engine/objects/Scenes.h"
#include "engine/steps/Steps.h"
#include "engine/steps/StepsSkim.h"
#include "engine/web/Web.h"
#include "phone/PlatformSignIn.h"
#include "phone/Store.h"
#include "protocol/wire/Crypto.h"
#include "tables/TableManager.h"

namespace fs = std::filesystem;

namespace {

constexpr int framesToShow = 600;  // how long the game runs off screen, where the player can't quit it

void OpenWindow() {
    try {
        Screen::OpenWindow("Emberstage");
    } catch (const std::exception& error) {
        throw std::runtime_error(
            fmt::format("The game's window cannot be opened: {}. README.md says how to run the game without a display.",
                        error.what()));
    }
}

// The server keeps its accounts in the player's data folder, so another data folder is another world.
std::unique_ptr<ServerProcess> StartServer(bool isRepeatable) {
    std::vector<std::string> words = {"--data", Device::DataFolder() / "server"};
    if (isRepeatable) words.insert(words.end(), {"--client-time", "--control", "--seed", "1"});
    if (Device::IsEditor()) words.push_back("--testers");
    return std::make_unique<ServerProcess>(ProgramFolder() / "emberstage-server", words);
}

// Returns what stands for another server in the names of its files.
std::string FileKey(const std::string& serverUrl) {
    return Util::md5_hash(Util::ToLower(serverUrl));
}

// Starts the preferences for a server, which include the login. The game's own server has one file, and every other
// server has its own, so that signing out there doesn't lose a guest account elsewhere. A new file begins as a copy of
// the last one used on such a server, because a host's address may change. The first one begins as a copy of the file
// for the game's own server.
void StartPreferences(const std::string& otherServer) {
    const fs::path folder = Device::DataFolder(), own = folder / "preferences.json";
    if (otherServer.empty()) return Preferences::Start(own);
    constexpr std::string_view begin = "preferences-", end = ".json";
    const fs::path file = folder / fmt::format("{}{}{}", begin, FileKey(otherServer), end);
    std::error_code error;
    if (fs::exists(file)) {
        // The next new server gets a copy of the file with the latest time. Update the time now, because the game may
        // not save any changes to this file.
        fs::last_write_time(file, fs::file_time_type::clock::now(), error);
        return Preferences::Start(file);
    }
    // If the folder couldn't be created, the login will report that.
    if (!fs::exists(folder)) return Preferences::Start(file);

    fs::path last = own;
    auto lastTime = fs::file_time_type::min();
    for (auto& entry : fs::directory_iterator(folder)) {
        const std::string name = entry.path().filename();
        const auto time = entry.last_write_time(error);
        if (!name.starts_with(begin) || !name.ends_with(end) || time <= lastTime) continue;
        last = entry.path();
        lastTime = time;
    }
    const auto begun = Files::LoadIfAny(last);
    if (begun && !Files::Save(file, *begun))
        throw std::runtime_error(fmt::format("{} cannot be written. Is the disk full?", file.string()));
    // The keys of these values end in a player's id, which belongs to somebody else on the new server.
    Preferences::Start(file);
    for (auto* key : {"UnsentProgress", "InstantShop", "NormalStorage", "AuctionStorage"}) Preferences::DeleteAll(key);
    Preferences::Save();
}

}  // namespace

Program::Program(ProgramOptions options) : _options(std::move(options)) {
    if (!_options.isEditor) PrintOnlyTrouble();
    Settings::Load();
    Crypto::LoadKeys();
    if (!_options.isOffscreen) OpenWindow();
    const bool isOffscreen = _options.isOffscreen;
    const bool isRepeatable = isOffscreen || !_options.stepsFile.empty();
    if (isRepeatable) {
        EngineLoop::UseFixedTime(!isOffscreen);
        Util::SetRandomSeed(1);
    }

    // Repeatable runs have a date of their own, so they must not use the player's own data.
    Device::Start({.dataFolder = _options.dataFolder,
                   .userFolder = isRepeatable ? "emberstage-repeatable" : "emberstage",
                   .locale = _options.locale,
                   .isEditor = _options.isEditor,
                   .isOffscreen = isOffscreen});
    _folderLock.emplace(Device::DataFolder());
    if (_options.serverUrl.empty()) _server = StartServer(isRepeatable);
    _ownServer = _server.get();
    _serverUrl = _server ? _server->Url() : _options.serverUrl;
    StartPreferences(_options.serverUrl);
    Audio::Start(isOffscreen);
    // Players download the rest at the login. A developer who starts in another scene needs everything at once.
    if (_options.firstScene == ProgramOptions().firstScene)
        Content::AddBuiltIn();
    else
        Content::AddAll();
    Screen::SetIcon("Common/Icon/lantern.svg");
    PackCache::Start(Device::DataFolder() / "packs");
    InstallGame();
    if (!_server) {
        PlatformSignIn::Instance().UseIdsPerMachine();
        Store::Instance().UseOrdersOf(FileKey(_serverUrl));
    }
    TableManager::SetSource(ResManager::GetTexts);
}

Program::~Program() {
    SceneDirector::ApplicationQuit();
    Scenes::Clear();
    Input::Clear();
    Web::Stop();
    Background::Stop();
    Audio::Stop();
    Preferences::Stop();
    PackCache::Stop();
    Files::RemoveRoots();
    Screen::Close();
    EngineLoop::UseRealTime();
    _ownServer = nullptr;
}

void Program::Run() {
    if (!_options.stepsFile.empty()) return Play(StepsScript::Read(_options.stepsFile));
    EnterFirstScene();
    bool isEndless = Screen::HasWindow();
    for (int frame = 0; !Device::IsQuitting() && (isEndless || frame < framesToShow); ++frame) {
        // Restart the server if it has died. Otherwise, the player would keep retrying forever.
        if (_server) _server->Revive();
        EngineLoop::Next();
    }
}

void Program::Play(std::span<const StepsScript::Line> lines) {
    auto& pictures = _options.pictureFolder;
    Steps steps(pictures.empty() ? ProgramFolder() / "pictures" : pictures);
    StepsSkim::isOn = !_options.skimSize.empty();
    if (StepsSkim::isOn) steps.Play("size " + _options.skimSize);
    EnterFirstScene();
    steps.Play(lines);
}

void Program::EnterFirstScene() const {
    Scenes::Load(_options.firstScene);
    EngineLoop::Next();
}
