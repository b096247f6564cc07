#include "client/cards/CharacterCard.h"
#include "client/cards/ItemCharacterCard.h"
#include "client/characters/PopupCharacterDetail.h"
#include "client/characters/PopupCharacterSkin.h"
#include "client/characters/enchant/PopupCharacterEnchant_EngraveConfirm.h"
#include "client/characters/lists/CharacterList.h"
#include "client/characters/party/PopupPartySetting.h"
#include "client/characters/potential/PopupPotential.h"
#include "client/frame/windows/PlayerViews.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/notices/Tutorial.h"
#include "client/missions/windows/PopupAchievement.h"
#include "client/player/belongings/PartyManager.h"
#include "engine/steps/StepsWorld.h"
#include "support/Finger.h"
#include "support/client/ContentFixture.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignSkin.h"

namespace {

class HeroWindowsTest : public ContentFixture {
protected:
    ~HeroWindowsTest() override { PartyManager::Instance() = {}; }

    CharacterList& List(const CharacterList::Setup& setup) {
        SceneObject& room = Make(R"(<widget size="672 900"/>)");
        auto& list = CharacterList::Add(room, {}, setup);
        Frame(2);
        return list;
    }
    static std::string Order(const CharacterList& list) {
        std::string names;
        for (int i = 0; auto hero = list.GetViewIndexData(i); ++i) names += hero->GetName() + " ";
        return names;
    }
    template <class Popup>
    static Popup& Open(auto... arguments) {
        auto popup = PopupManager::Instance().Show<Popup>(PopupAnimation::None);
        popup->InitPopup(arguments...);
        Tutorial::CloseTutorial();
        Frame(30);
        return *popup;
    }
};

TEST_F(HeroWindowsTest, ReversingTheSortOrderKeepsTheTargetAndNewHeroesFirst) {
    GiveHero(101, 5, 1);                 // Maren, fame 5
    GiveHero(102, 12, 2);                // Oswin, fame 2
    GiveHero(103, 5, 1);                 // Pim, fame 1
    GiveHero(104, 9, 1);                 // Tansy, fame 3
    GiveHero(105, 1, 1)->_isNew = true;  // Ilse
    GiveHero(107, 1, 1);                 // Zadie
    auto& list = List({.targetIdx = 1070});
    EXPECT_EQ(Order(list), "Zadie Ilse Oswin Tansy Maren Pim ");

    const std::pair<const char*, const char*> presses[] = {{"Grade/On", "Zadie Ilse Tansy Maren Pim Oswin "},
                                                           {"Name/Off", "Zadie Ilse Maren Oswin Pim Tansy "},
                                                           {"Name/On", "Zadie Ilse Tansy Pim Oswin Maren "},
                                                           {"Fame/Off", "Zadie Ilse Pim Oswin Tansy Maren "},
                                                           {"Grade/Off", "Zadie Ilse Oswin Tansy Maren Pim "}};
    for (auto& [key, order] : presses) {
        Play(fmt::format("tap Sort/{}/Button", key));
        EXPECT_EQ(Order(list), order) << key;
    }
}

TEST_F(HeroWindowsTest, ALongListReusesItsCardsWhileScrolling) {
    for (int64_t idx = 1; idx <= 500; ++idx) {
        auto hero = GiveHero(101)->Copy();
        hero->_idx = 5000 + idx;
        inventory._char.Add(hero->_idx, hero);
    }
    auto& list = List({});
    const auto cards = list.Object().AllBelow<CharacterCard>();
    EXPECT_LE(cards.size(), 24u);
    Play("scroll List to Row30/121");
    EXPECT_EQ(list.Object().AllBelow<CharacterCard>(), cards);
    Play("tap Sort/Name/Off/Button\nexpect Row30/121\ntap FilterAttribute/Fire/Off\nwait Row0/0/On");
}

TEST_F(HeroWindowsTest, SeveralHeroesCanBeSelectedUpToTheLimit) {
    for (int id : {101, 102, 103}) GiveHero(id);
    auto& list = List({});
    list.ChangeSelectCount(2);
    Play("tap Row0/0\ntap Row0/1\ntap Row0/2\nexpect Msg/Msg\ntap Row0/0\ntap Row0/3");
    ASSERT_EQ(list.GetSelectList().size(), 1u);
    EXPECT_TRUE(list.GetSelectList().contains(1020));
}

TEST_F(HeroWindowsTest, DraggingSwapsReplacesAndRemoves) {
    for (int id : {101, 102, 103}) GiveHero(id);
    Global::Instance()._User._partySlot = 1;
    PartyManager::Instance().SetParty(Party{._slot = 1, ._charIdxList = {1010, 1020}});
    SceneObject& window = Open<PopupPartySetting>().Object();
    SceneObject& places = window.Child("PartyInfo/CharacterCard_Group");
    auto at = [&](size_t slot) { return places.ChildAt(slot).WorldPosition(); };
    auto drag = [&](Vec2 from, Vec2 to) {
        Finger finger;
        finger.Press(from);
        Frame(45);
        finger.Move(to);
        Frame(2);
        finger.Release();
        Frame(3);
        std::string party;
        for (auto* card : places.AllBelow<ItemCharacterCard>())
            party += card->GetState() ? card->GetData()->GetName()[0] : '-';
        return party;
    };
    const Vec2 pimInList = window.FindDeep("Row0")->Child("2").WorldPosition(), outside{0, -560};
    EXPECT_EQ(drag(at(0), at(1)), "OM------");
    EXPECT_EQ(drag(at(0), at(6)), "-M----O-");
    EXPECT_EQ(drag(pimInList, outside), "-M----O-");
    EXPECT_EQ(drag(pimInList, at(1)), "-P----O-");
    EXPECT_EQ(drag(at(6), outside), "-P------");
    EXPECT_EQ(drag(at(1), at(1)), "-P------");
}

TEST_F(HeroWindowsTest, HotTimesLowerPricesToNoLessThanOneAndMarkWhatTheyChange) {
    auto run = [](EventBuff::type type, float value) {
        auto group = MakeShared<EventBuffGroup>();
        group->_clientBuffList = {{._type = type, ._valueList = {Decimal(value)}, ._conditionList = {}}};
        group->_endTime = DateTime::MaxValue;
        group->_dayOfWeek = -1;
        EventBuffManager::Instance().SetBuffList({group});
        PopupManager::Instance().PopupInvoke(&PopupBase::UpdateEventBuff);
        Frame(2);
    };
    auto isMarked = [](Shared<Character> hero) {
        return CharacterCard::Add(Root().Create("Aside"), hero).Object().Child("On/HotTime").IsActive();
    };
    const auto maren = GiveHero(101);
    Open<PopupCharacterDetail>(maren->_idx);
    run(EventBuff::type::character_levelUp_price_down, 0.2f);
    Play("expect text LevelUp/Price \"91\"\nexpect Level/HotTime\nexpect LevelUp/Short");
    EXPECT_TRUE(isMarked(maren));
    EXPECT_FALSE(isMarked(GiveHero(102, 10))) << "no level is left to pay for";
    run(EventBuff::type::character_levelUp_price_down, 1.5f);
    Play("expect text LevelUp/Price \"1\"");

    run(EventBuff::type::battle_stat_hp_up, 0.1f);
    Play(fmt::format(
        "expect no Level/HotTime\nexpect HP/HotTime\nexpect text HP/PlusStat \"+{}\"\nexpect no Attack/HotTime",
        (maren->GetHpBase() * Decimal(0.1f)).Truncate<int>()));
    maren->_isBook = true;
    EXPECT_FALSE(isMarked(maren));
}

TEST_F(HeroWindowsTest, TheLevelUpArrowShowsOnlyForBeginnersWhoCanPay) {
    const auto maren = GiveHero(101);
    const struct {
        int coins;
        int64_t experience;
        bool hasArrow;
    } cases[] = {{113, 0, true}, {112, 0, false}, {113, 1'000'000, false}};
    for (auto& row : cases) {
        GiveItem(1, row.coins);
        Global::Instance()._User._exp = row.experience;
        Open<PopupCharacterDetail>(maren->_idx);
        Play(row.hasArrow ? "expect Level/Tutorial" : "expect no Level/Tutorial");
    }
}

TEST_F(HeroWindowsTest, TalentsCanBePaidForWithItemsBoughtMeanwhile) {
    Open<PopupPotential>(GiveHero(101));
    Play("expect Resource/**/Short#2");
    for (int needed : {1, 171}) GiveItem(needed, 5000);
    PlayerViews::ShowAll();
    Play("run 2\nexpect no Resource/**/Short");
}

TEST_F(HeroWindowsTest, TheTapThatOpensTheConfirmationCannotConfirmIt) {
    const int steps = GiveHero(101)->GetDesignCharacter()->_enchantType;
    GiveItem(141, 99);
    PopupManager::Instance().Show<PopupCharacterEnchant_EngraveConfirm>()->InitPopup(
        TableManager::Get<DesignCharacterEnchant>().GetData(steps, 1), 1);
    Frame(20);
    EXPECT_FALSE(StepsWorld::FindTouchPoint("Select/On"));
    Frame(10);
    EXPECT_TRUE(StepsWorld::FindTouchPoint("Select/On"));
}

TEST_F(HeroWindowsTest, ASkinsBonusGrowsWithItsLevel) {
    using enum DesignContentsFunctionData::FunctionType;
    const auto& harvestKing = *TableManager::Get<DesignSkin>().GetData(2);
    EXPECT_EQ(PopupCharacterSkin::GetSkinValue(character_hp, harvestKing, 0), 8);
    EXPECT_EQ(PopupCharacterSkin::GetSkinValue(character_hp, harvestKing, 3), 14);
    EXPECT_EQ(PopupCharacterSkin::GetSkinValue(character_attack, harvestKing, 3), 0);
}

TEST_F(HeroWindowsTest, ListsOpenEvenIfTheirRowTemplatesAreDamaged) {
    for (std::string row : {"CharacterRow", "Achievement"})
        content.Write("Prefab/Object/Prefab_" + row + ".xml", "<damaged");
    GiveHero(101);
    List({});
    Open<PopupAchievement>();
    for (auto row : {"CharacterRow", "Achievement"}) EXPECT_GT(log.Count(row), 0) << row;
    log.problems.clear();
}

}  // namespace
