#include "client/cards/ArtifactItemCard.h"
#include "client/cards/CharacterCard.h"
#include "client/cards/CheckConsume.h"
#include "client/cards/CompCharacterInfo.h"
#include "client/cards/ItemCard.h"
#include "client/cards/ItemCharacterCard.h"
#include "client/cards/PriceTag.h"
#include "client/cards/RelicItemCard.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "engine/files/Files.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIWidget.h"
#include "support/Paths.h"
#include "support/client/ContentFixture.h"

// Draws sheets of the shared pieces and of all cards, for people to look at. Each must be tidy and log nothing.
class SheetTest : public ContentFixture {
protected:
    SceneObject& Sheet(const std::string& name) {
        Files::AddRoot(SourcePath("tests/client/frame/show"));  // for pieces that no window uses
        Files::AddRoot(SourcePath("tests/client/cards/sheets"));
        return Templates::Get(name)->Make(Root());
    }
    static void Stand(SceneObject& stage, int hero) {
        UIObjectCharacter::Add(stage.Child("Figure"), hero, nullptr, true, stage.Get<UIWidget>(), 2, "idle");
    }
};

TEST_F(SheetTest, ALargeWindow) {
    SceneObject& window = Sheet("Large");
    GiveItem(1, 5000);
    Stand(window.Child("Stage"), 101);
    auto& stats = window.Child("Stats").Need<CompCharacterInfo>();
    stats.Init();
    stats.UpdateInfo(GiveHero(101, 12, 2));
    ShowPrice(window.Child("Coins"), 1, 3200);
    ShowPrice(window.Child("Thread"), 121, 20);
    ShowPrice(window.Child("Buy"), 2, 1500);
    Play("tap Stats/Detail/1\nexpect text SimpleToolTip/Background/Label <text 11021>\npicture pieces-large");
}

TEST_F(SheetTest, APageWithWindowsOnIt) {
    SceneObject& page = Sheet("Full");
    GiveItem(1, 1234567);
    GiveItem(121, 12);
    page.Child("Gold").Need<AutoCurrency>().UpdateCurrency();
    Stand(page.Child("Wide"), 110);
    Stand(page.Child("Small"), 103);
    CheckConsume::Add(page.Child("Rewards/Slots"), {{1, 2000}, {121, 40}, {200104, 5}, {1301, 1}});
    InstanceMsg::AddMsg(46003, InstanceMsg::Position::Center);
    Play("run 30\nexpect Msg/Msg\nwait no Msg/Msg\npicture pieces-full");
}

TEST_F(SheetTest, HeroesAndEveryItem) {
    SceneObject& heroes = Make(R"(<grid at="-270 470" cell="180 240" perLine="4"/>)");
    for (int id = 101; id <= 112; ++id) {
        auto hero = GiveHero(id, id % 7 * 7 + 1, id % 5 + 1);
        hero->_enchantLevel = id % 3;
        hero->_isNew = id == 102;
        auto& card = CharacterCard::Add(heroes, hero);
        card.Party(id < 104);
        card.Select(id == 105);
        card.NotHave(id == 106);
        card.SetSummonResource(id > 108);
        if (id > 110) card.SetInfoBtn();
    }
    heroes.Need<UIGrid>().Reposition();
    SceneObject& small = Make(R"(<grid at="-280 -240" cell="112 112" perLine="6"/>)");
    for (int id = 101; id <= 112; ++id) ItemCharacterCard::Add(small, id).ShowGrade();
    for (int grade = 0; grade <= 3; ++grade) RelicItemCard::Add(small, 1, grade, false).Get(grade == 1);
    ArtifactItemCard::Add(small, 1);
    small.Need<UIGrid>().Reposition();
    Play("picture cards-heroes");

    heroes.Destroy();
    small.Destroy();
    SceneObject& items = Make(R"(<grid at="-303 570" cell="101 104" perLine="7"/>)");
    for (auto row : TableManager::Get<DesignItem>()._data) ItemCard::Add(items, {row->_id, row->_id % 1000 * 7});
    for (auto mark : {&ItemCard::Prohibition, &ItemCard::Hidden, &ItemCard::SoldOut, &ItemCard::Check, &ItemCard::Bonus,
                      &ItemCard::HotTime, &ItemCard::Sale, &ItemCard::Select, &ItemCard::NewSummon})
        (ItemCard::Add(items, {121, 3}).*mark)(true);
    items.Need<UIGrid>().Reposition();
    Play("picture cards-items");
}
