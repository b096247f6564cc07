#include "Game.h"

#include "Bench.h"
#include "client/core/ResManager.h"
#include "client/player/Global.h"
#include "client/program/InstallGame.h"
#include "engine/Engine.h"
#include "engine/Screen.h"
#include "engine/drawing/Canvas.h"
#include "engine/drawing/Picture.h"
#include "engine/files/Files.h"
#include "engine/widgets/DrawList.h"

void Bench::LoadShippedGame() {
    InstallGame();
    Files::AddRoot("content");
    TableManager::SetSource(&ResManager::GetTexts);
    TableManager::LoadPreloadData();
    TableManager::LoadCommonData();
    TableManager::LoadData();
    Global::Instance().Init();
}

void Bench::DrawnFrame() {
    Picture::RasteriseInBackground(true);
    Engine::Frame(frameTime);
    Canvas& canvas = Screen::Sheet();
    canvas.Begin({});
    DrawList::Draw(canvas);
    canvas.End();
}

double Bench::LongestFrame(int frames, const std::function<void(int)>& before) {
    double longest = 0;
    for (int frame = 0; frame < frames; ++frame)
        longest = std::max(longest, Milliseconds([&] { before(frame), DrawnFrame(); }));
    return longest;
}
