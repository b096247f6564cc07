#include <fmt/format.h>

#include <algorithm>
#include <ctime>

#include "Bench.h"
#include "Game.h"
#include "client/frame/windows/PopupManager.h"
#include "client/items/ItemList.h"
#include "client/menu/GlobalMainMenu.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/Global.h"
#include "engine/controls/UIScrollView.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

namespace {

void OpenWindows() {
    for (std::string name : {"Relic", "Character", "TowerLevelUp", "Upgrade", "Item"}) {
        auto open = [&] {
            const double milliseconds = Bench::Milliseconds([&] {
                GlobalMenu::Instance().MainMenu().MenuOpen(name);
                for (int frame = 0; frame < 2; ++frame) Bench::DrawnFrame();  // lists are filled in the second frame
            });
            PopupManager::Instance().CloseAllPopup();
            Bench::DrawnFrame();
            return milliseconds;
        };
        Bench::Report(fmt::format("window {} opens the first time", name), open(), 50);
        Bench::CompareMeasured(fmt::format("window {} opens again", name), open, 16);
    }
}

// Returns the CPU load at 60 frames a second.
double PercentOfACore() {
    constexpr int frames = 120;
    Bench::LongestFrame(frames);  // until the opening animation is over
    const std::clock_t start = std::clock();
    Bench::LongestFrame(frames);
    return 100.0 * double(std::clock() - start) / CLOCKS_PER_SEC / (frames * Bench::frameTime);
}

void Rest() {
    Bench::Report("the map at rest, share of a core", PercentOfACore(), 50, "% ");
    GlobalMenu::Instance().MainMenu().MenuOpen("Relic");
    Bench::Report("a still page, share of a core", PercentOfACore(), 10, "% ");
    PopupManager::Instance().CloseAllPopup();
}

// The game has fewer than a thousand kinds of items, so each kind is held in many stacks.
void ListItems() {
    auto kinds = TableManager::Get<DesignItem>()._data;
    std::erase_if(kinds, [](auto row) { return row->_type != DesignItemData::Type::Normal; });
    for (int idx = 1; idx <= 1000; ++idx) {
        auto item = kinds[idx % kinds.size()]->MakeItem();
        item->_idx = item->_count = idx;
        Global::Instance()._inventory._item.Add(idx, item);
    }
    GlobalMenu::Instance().MainMenu().MenuOpen("Item");
    Bench::LongestFrame(30);
    auto& list = *PopupManager::Instance().Object().GetBelow<ItemList>();
    Bench::Compare("1000 items filtered, sorted and shown", [&] { list.UpdateList(); }, 50);

    auto scroll = [&](int) { list.Object().GetBelow<UIScrollView>()->MoveRelative({0, 40}); };
    Bench::Report("1000 items scrolled, longest frame", Bench::LongestFrame(120, scroll), 33);
}

const Bench::Topic topic("main-scene", [] {
    const Bench::RunningGame game;
    Bench::Report("from the start to the main scene", game.StartMilliseconds(), 1000);
    Bench::Compare("a frame of the main scene, drawn", Bench::DrawnFrame, 16);
    OpenWindows();
    Rest();
    ListItems();
});

}  // namespace
