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
#include "protocol/wire/Crypto.h"
#include "tables/TableManager.h"

namespace fs = std::filesystem;

namespace {

constexpr int framesToShow = 600;  // off screen, where nobody can end the game

void OpenWindow() {
    try {
        Screen::OpenWindow("Emberstage");
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format(
            "There is no display for the game's window: {}. README.md says how to see the game without one.",
            error.what()));
    }
}

// It keeps the accounts with the player's data: another folder is another world.
std::unique_ptr<ServerProcess> StartServer(bool isRepeatable) {
    std::vector<std::string> words = {"--data", Device::DataFolder() / "server"};
    if (isRepeatable) words.insert(words.end(), {"--client-time", "--control", "--seed", "1"});
    if (Device::IsEditor()) words.push_back("--testers");
    return std::make_unique<ServerProcess>(ProgramFolder() / "emberstage-server", words);
}

// The login is among them. Each other server has its own, so that who signs out there loses no guest account elsewhere.
// They begin as a copy of those last used on such a server, for a host's address may change; the first ones, as a copy
// of the game's own.
fs::path PreferencesFile(const std::string& otherServer) {
    const fs::path folder = Device::DataFolder(), own = folder / "preferences.json";
    if (otherServer.empty()) return own;
    constexpr std::string_view begin = "preferences-", end = ".json";
    const fs::path file = folder / fmt::format("{}{}{}", begin, Util::md5_hash(Util::ToLower(otherServer)), end);
    std::error_code error;
    if (fs::exists(file)) {
        fs::last_write_time(file, fs::file_time_type::clock::now(), error);  // a start may change nothing in it
        return file;
    }
    if (!fs::exists(folder)) return file;  // it could not be made: the login says so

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
    return file;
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

    // There it is another day, so the player's own data has no place in it.
    Device::Start({.dataFolder = _options.dataFolder,
                   .userFolder = isRepeatable ? "emberstage-repeatable" : "emberstage",
                   .locale = _options.locale,
                   .isEditor = _options.isEditor,
                   .isOffscreen = isOffscreen});
    _folderLock.emplace(Device::DataFolder());
    if (_options.serverUrl.empty()) _server = StartServer(isRepeatable);
    _ownServer = _server.get();
    _serverUrl = _server ? _server->Url() : _options.serverUrl;
    Preferences::Start(PreferencesFile(_options.serverUrl));
    Audio::Start(isOffscreen);
    // Players get the rest at the login. Who begins elsewhere needs all of it at once.
    if (_options.firstScene == ProgramOptions().firstScene)
        Content::AddFirst();
    else
        Content::AddAll();
    Screen::SetIcon("Common/Icon/lantern.svg");
    PackCache::Start(Device::DataFolder() / "packs");
    InstallGame();
    if (!_server) PlatformSignIn::Instance().TellMachinesApart();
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
        if (_server) _server->Revive();  // nobody else would, and the player would try again for ever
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
