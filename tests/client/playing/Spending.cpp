#include "Spending.h"

#include "Chronicle.h"
#include "Hand.h"
#include "client/gacha/GachaManager.h"
#include "client/player/Global.h"
#include "client/player/belongings/PartyManager.h"
#include "client/player/progress/OpenContentRule.h"
#include "engine/steps/StepsWorld.h"
#include "rules/CharacterPrices.h"
#include "rules/LevelUpOffer.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/characters/DesignUpgrade.h"

namespace {

constexpr int gold = 1, gems = 2, allGems = 12;  // a price in allGems accepts given and bought gems
constexpr int64_t savedGems = 100;
constexpr size_t castSize = 5;
constexpr Vec2 heroList{0, -200}, itemList{0, -120}, partyList{0, -330};

Inventory& Owned() {
    return Global::Instance()._inventory;
}

int TeamLevel() {
    return Global::Instance()._User.GetTeamLevel()->_teamLevel;
}

// Returns the first material in a price of which the player has too little, or 0.
int Lacking(const LevelUpOffer::Items& price) {
    for (auto [itemId, count] : price)
        if (itemId != gold && Owned().GetCount(itemId) < count) return itemId;
    return 0;
}

int64_t GoldOf(const LevelUpOffer::Items& price) {
    return price.contains(gold) ? price.at(gold) : 0;
}

}  // namespace

void Spending::UseTickets() {
    for (auto& offer : GachaManager::Instance().GetActiveGachaList()) {
        if (GachaManager::Instance().IsFreeGacha(offer->_idx)) Pull(offer->_idx, "Buy");
        auto pulls = [&] { return offer->_itemId > 0 ? Owned().GetCount(offer->_itemId) / offer->_itemCount : 0; };
        while (const int64_t before = pulls()) {
            Pull(offer->_idx, before >= GachaGroup::maxPulls ? "Buy2Button" : "Buy1Button");
            if (pulls() == before) break;  // the pull was free, or a gift replaced the ticket
        }
    }
}

void Spending::Pull(int offer, const std::string& button) {
    constexpr std::string_view window = "ShopGatchaList";
    _hand.Open(window, "Menu/ShopGatchaList");
    const std::string tab = fmt::format("ScrollView/Grid/{}", offer);
    if (StepsWorld::IsShown(tab + "/NoSelect"))
        _hand.Seek([&] { return StepsWorld::First(tab); }, {0, StepsWorld::Middle(StepsWorld::One(tab)).y});
    // A free pull takes precedence. Ten pulls that are partly paid with tickets have their own button.
    const bool isPressed =
        _hand.PressIfShown("ButtonGrid/Buy") || (button == "Buy2Button" && _hand.PressIfShown("ButtonGrid/Buy3Button"));
    if (!isPressed) _hand.Press("ButtonGrid/" + button);
    _hand.PressIfShown("ShopGatchaConfirm_CurrencyCheck/**/Yes");
    _hand.PressIfShown("AllOpen");
    _hand.ReturnTo(window);
    _chronicle.Add(_chronicle.purchases,
                   fmt::format("{} of offer {}", button == "Buy2Button" ? "10 draws" : "draw", offer));
}

void Spending::SpendGems() {
    if (!OpenContentRule::IsOpen(OpenContentType::openMenu_Gatcha)) return;
    auto costsGems = [](auto& offer) { return offer->_saleType == allGems && offer->_itemId > 0; };
    const auto offers = GachaManager::Instance().GetActiveGachaList();
    const auto offer = std::ranges::find_if(offers, costsGems);
    auto canPay = [&] { return Owned().GetCount(gems) >= savedGems + GachaGroup::maxPulls * (*offer)->_price; };
    while (offer != offers.end() && canPay()) {
        const int64_t before = Owned().GetCount(gems);
        Pull((*offer)->_idx, "Buy2Button");
        if (Owned().GetCount(gems) == before) break;
    }
    _hand.ReturnTo();
}

void Spending::SummonHeroes() {
    if (OpenContentRule::IsOpen(OpenContentType::openMenu_Gatcha)) UseTickets();
    while (const int sketch = Owned()._item.IsNewSummonItemId()) {
        _hand.Open("Item", "Menu/Item");
        if (Owned()._item.IsNewSummonItemId() != sketch) continue;  // a tutorial has already summoned the hero
        _hand.SeekCard(sketch, itemList);
        _hand.Press("UseBtn/Use");
    }
    _hand.ReturnTo();
}

std::vector<Shared<Character>> Spending::Cast() {
    auto heroes = Owned()._char.GetList();
    std::ranges::sort(heroes, {}, [](auto& hero) { return hero->_idx; });
    heroes.resize(std::min(heroes.size(), castSize));
    return heroes;
}

void Spending::SetParty() {
    std::vector<int> misplaced;
    const auto cast = Cast();
    for (auto& hero : Owned()._char.GetList())
        if (PartyManager::Instance().IsPartyList(hero->_idx) != (std::ranges::count(cast, hero) > 0))
            misplaced.push_back(hero->_designId);
    if (misplaced.empty()) return;

    const std::string window = Hand::TopWindow();
    _hand.Press("PartySetting");
    _hand.ReturnTo("PartySetting");
    for (int designId : misplaced) _hand.SeekCard(designId, partyList);
    _hand.ReturnTo(window);
}

void Spending::Grow() {
    _shownHero = -1;
    for (;;) {
        const auto wishes = Wishes();
        auto wish = std::ranges::find_if(wishes, [](auto& each) { return Lacking(each.price) == 0; });
        const int64_t before = Owned().GetCount(gold);
        if (wish == wishes.end() || before < GoldOf(wish->price)) {
            const auto materials = LackingMaterials();
            _chronicle.isShortOf = wish != wishes.end() ? "gold"
                                   : materials.empty()  ? "nothing"
                                                        : fmt::format("item {}", materials.front());
            break;
        }
        // Once a hero's page is open, the player stays there unless another purchase is much cheaper.
        auto isAtHand = [&](auto& each) {
            return each.heroId == _shownHero && Lacking(each.price) == 0 &&
                   GoldOf(each.price) <= std::min(before, GoldOf(wish->price) * 3 / 2);
        };
        if (auto atHand = std::ranges::find_if(wishes, isAtHand); atHand != wishes.end() && wish->heroId > 0)
            wish = atHand;
        wish->buy();
        if (Owned().GetCount(gold) == before) _hand.GiveUp("the player cannot buy: " + wish->name);
        _chronicle.Add(_chronicle.purchases, wish->name);
    }
    _hand.ReturnTo();
}

std::vector<int> Spending::LackingMaterials() {
    std::vector<int> materials;
    auto wishes = Wishes();
    std::stable_partition(wishes.begin(), wishes.end(), [](auto& wish) { return wish.heroId > 0; });
    for (auto& wish : wishes)
        if (const int itemId = Lacking(wish.price)) materials.push_back(itemId);
    return materials;
}

std::vector<Spending::Wish> Spending::Wishes() {
    std::vector<Wish> wishes;
    if (OpenContentRule::IsOpen(OpenContentType::openMenu_Tower)) AddTowerWishes(wishes);
    if (OpenContentRule::IsOpen(OpenContentType::openMenu_Upgrade)) AddUpgradeWishes(wishes);
    AddHeroWishes(wishes);
    std::ranges::stable_sort(wishes, {}, [](auto& wish) { return GoldOf(wish.price) / wish.worth; });
    return wishes;
}

void Spending::AddTowerWishes(std::vector<Wish>& wishes) {
    const TowerManager& towers = Global::Instance()._towerManager;
    auto raiseTower = [this] {
        _hand.Open("TowerLevelUp", "Menu/TowerLevelUp");
        _hand.Press("LevelUpInfo/LevelUp");
    };
    auto raiseSkill = [this] {
        _hand.Open("TowerLevelUp", "Menu/TowerLevelUp");
        _hand.Press("SkillManage");
        _hand.Press("TowerSkill/LevelUpInfo/LevelUp");
    };
    if (auto levelUp = LevelUpOffer::Of(towers._tower, TeamLevel()); levelUp.obstacle == LevelUpOffer::Obstacle::None)
        wishes.push_back({"tower", levelUp.fullPrice, 4, raiseTower});
    if (auto levelUp = LevelUpOffer::Of(*towers.GetDeployTowerSkill(), towers._tower._level);
        levelUp.obstacle == LevelUpOffer::Obstacle::None)
        wishes.push_back({"tower skill", levelUp.fullPrice, 2, raiseSkill});
}

void Spending::AddUpgradeWishes(std::vector<Wish>& wishes) {
    auto& owned = Global::Instance()._upgrades;
    for (auto row : TableManager::Get<DesignUpgrade>()._data) {
        const LevelUpOffer levelUp =
            LevelUpOffer::Of(*row, owned.contains(row->_id) ? owned.at(row->_id)._level : 0, TeamLevel());
        auto raise = [this, row] {
            _hand.Open("Upgrade", "Menu/Upgrade");
            _hand.PressIfShown(fmt::format("Filter/{}/Off", static_cast<int>(row->_type)));
            const std::string card = fmt::format("ScrollView/Grid/{}", row->_id);
            if (!StepsWorld::IsShown(card + "/On/Select")) _hand.Press(card);
            _hand.Press("Normal/LevelUp");
        };
        if (levelUp.obstacle == LevelUpOffer::Obstacle::None)
            wishes.push_back({"upgrade", levelUp.fullPrice, 2, raise});
    }
}

void Spending::AddHeroWishes(std::vector<Wish>& wishes) {
    for (auto& hero : Cast()) {
        auto raiseLevel = [this, id = hero->_designId] {
            OpenHero(id);
            _hand.Press("Level/LevelUp");
        };
        auto addStar = [this, id = hero->_designId] {
            OpenHero(id);
            _hand.Press("GradeUp");
            _hand.Press("Character_UpgradeConfirm/Sell");
        };
        if (!CharacterPrices::IsAtMaxLevel(*hero)) {
            const auto price = CharacterPrices::LevelUp(*hero, {});
            wishes.push_back({"level", {{price->itemId, price->Count()}}, 1, raiseLevel, hero->_designId});
        } else if (auto grade = CharacterPrices::NextGrade(*hero)) {
            wishes.push_back({"star", grade->_needItem, 5, addStar, hero->_designId});
        }
    }
}

void Spending::OpenHero(int designId) {
    if (std::exchange(_shownHero, designId) == designId && Hand::TopWindow() == "CharacterDetail") return;
    _hand.Open("Character", "Menu/Character");
    _hand.SeekCard(designId, heroList);
    _hand.ReturnTo("CharacterDetail");
}
