#include "Bench.h"
#include "client/core/ResManager.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/results/PopupCharacter10GatchaResult.h"
#include "client/program/InstallGame.h"
#include "engine/Engine.h"
#include "engine/Screen.h"
#include "engine/drawing/Canvas.h"
#include "engine/drawing/Picture.h"
#include "engine/files/Files.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/DrawList.h"
#include "protocol/requests/GachaRecords.h"

namespace {

// From the first card that is dealt until the last has become sketches, with the grandest light behind them.
double LongestFrameOfTenPulls() {
    constexpr int allOpenFrame = 80, frames = 360;
    std::vector<Shared<Character>> heroes;
    for (int id = 101; id <= 110; ++id) {
        heroes.push_back(MakeShared<Character>());
        heroes.back()->_designId = id;
        heroes.back()->_level = id % 3 == 0 ? GachaCharacterAck::ownedLevel : 1;
    }
    auto popup = PopupManager::Instance().Show<PopupCharacter10GatchaResult>();
    popup->InitPopup({}, heroes, {});

    Canvas& canvas = Screen::Sheet();
    double longest = 0;
    for (int frame = 0; frame < frames; ++frame) {
        if (frame == allOpenFrame) popup->Message(popup->Object().Child("AllOpen").Need<UIButton>());
        longest = std::max(longest, Bench::Milliseconds([&] {
                               Engine::Frame(1 / 60.0f);
                               canvas.Begin({});
                               DrawList::Draw(canvas);
                               canvas.End();
                           }));
    }
    PopupManager::Instance().CloseAllPopup();
    return longest;
}

const Bench::Topic topic("gacha", [] {
    Files::AddRoot("content");
    InstallGame();
    TableManager::SetSource(&ResManager::GetTexts);
    TableManager::LoadCommonData();
    TableManager::LoadData();
    Picture::RasteriseInBackground(true);

    Bench::CompareMeasured("ten pulls dealt and turned, longest drawn frame", LongestFrameOfTenPulls, 33);

    Picture::RasteriseInBackground(false);
    Scenes::Clear();
    Screen::Close();
    TableManager::ClearData();
    Files::RemoveRoots();
});

}  // namespace
