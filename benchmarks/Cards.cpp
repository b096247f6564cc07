#include "Bench.h"
#include "Game.h"
#include "client/cards/CharacterCard.h"
#include "client/cards/ItemCard.h"
#include "client/characters/lists/CharacterList.h"
#include "client/player/Global.h"
#include "engine/Engine.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/UIWidget.h"

namespace {

void GiveHeroes(int count) {
    for (int i = 1; i <= count; ++i) {
        auto hero = MakeShared<Character>();
        hero->_idx = i;
        hero->_count = 1;
        hero->_designId = 101 + i % 12;
        hero->_level = 1 + i % 10;
        Global::Instance()._inventory._char.Add(i, hero);
    }
}

void FortyCards() {
    const auto heroes = Global::Instance()._inventory._char.GetList();
    SceneObject& shelf = Scenes::Current().Create("Shelf");
    auto fill = [&](auto addCard) {
        return [&shelf, addCard] {
            shelf.DestroyChildren();
            for (int i = 0; i < 40; ++i) addCard(i);
            Engine::Frame(Bench::frameTime);
        };
    };
    Bench::Compare("40 cards of heroes made and filled", fill([&](int i) { CharacterCard::Add(shelf, heroes[i]); }),
                   16);
    Bench::Compare("40 cards of items made and filled", fill([&](int i) { ItemCard::Add(shelf, {141 + i % 6, i}); }),
                   16);
    shelf.Destroy();
}

double LongestScrolledFrame(CharacterList& list) {
    auto& view = *list.Object().GetBelow<UIScrollView>();
    view.ResetPosition();
    return Bench::LongestFrame(120, [&](int) { view.MoveRelative({0, 60}); });
}

void LongList() {
    SceneObject& room = Scenes::Current().Create("Room");
    room.Add<UIWidget>().SetSize({672, 1100});
    Ref<CharacterList> list;
    auto open = [&] {
        room.DestroyChildren();
        list = CharacterList::Add(room, {}, {});
        for (int frame = 0; frame < 2; ++frame) Engine::Frame(Bench::frameTime);
    };
    Bench::Compare("list of 500 heroes opened", open, 50);
    Bench::Compare("list of 500 heroes filtered and sorted", [&] { list->UpdateList(); }, 50);
    Bench::CompareMeasured(
        "list of 500 heroes scrolled, longest drawn frame", [&] { return LongestScrolledFrame(*list); }, 33);
}

const Bench::Topic topic("cards", [] {
    Bench::LoadShippedGame();
    GiveHeroes(500);
    FortyCards();
    LongList();
});

}  // namespace
