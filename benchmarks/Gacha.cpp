#include "Bench.h"
#include "Game.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/results/PopupCharacter10GatchaResult.h"
#include "protocol/requests/GachaRecords.h"

namespace {

// From dealing the first card until the last has turned into sketches, with the most elaborate light effect.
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
    return Bench::LongestFrame(frames, [&](int frame) {
        if (frame == allOpenFrame) popup->Message(popup->Object().Child("AllOpen").Need<UIButton>());
    });
}

const Bench::Topic topic("gacha", [] {
    Bench::LoadShippedGame();
    Bench::DrawnFrame();
    Bench::Report("ten pulls dealt and turned, longest drawn frame", LongestFrameOfTenPulls(), 33);
});

}  // namespace
