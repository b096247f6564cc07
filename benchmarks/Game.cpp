#include "Game.h"

#include "Bench.h"
#include "client/account/PopupPlatformLogin.h"
#include "client/core/ResManager.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/Global.h"
#include "client/program/Content.h"
#include "client/program/InstallGame.h"
#include "client/program/Program.h"
#include "engine/Engine.h"
#include "engine/Screen.h"
#include "engine/drawing/Picture.h"
#include "engine/files/Files.h"

void Bench::LoadShippedGame() {
    InstallGame();
    Content::AddAll();
    TableManager::SetSource(&ResManager::GetTexts);
    TableManager::LoadPreloadData();
    TableManager::LoadCommonData();
    TableManager::LoadData();
    Global::Instance().Init();
}

Bench::RunningGame::RunningGame() {
    const ProgramOptions options{.isOffscreen = true, .dataFolder = _folder};
    std::filesystem::remove_all(_folder);
    Program(options).Play(StepsScript::Read("tests/walks/parts/new-player.steps"));

    PopupPlatformLogin::IsAnswer = false;
    _startMilliseconds = Milliseconds([&] {
        _program = std::make_unique<Program>(options);
        _program->Play(StepsScript::Read("tests/walks/parts/guest.steps"));
    });

    for (int type = 1; type < static_cast<int>(Tutorial::Max); ++type)
        Global::Instance()._gameData.SetClientSave({._type = ClientSave::Tutorial + type});
    PopupManager::Instance().CloseAllPopup();
    LongestFrame(60);
}

Bench::RunningGame::~RunningGame() {
    _program.reset();
    std::filesystem::remove_all(_folder);
}

void Bench::DrawnFrame() {
    Picture::RasteriseInBackground(true);
    Engine::Frame(frameTime);
    Screen::Render();
}

double Bench::LongestFrame(int frames, const std::function<void(int)>& before) {
    double longest = 0;
    for (int frame = 0; frame < frames; ++frame)
        longest = std::max(longest, Milliseconds([&] { before(frame), DrawnFrame(); }));
    return longest;
}
