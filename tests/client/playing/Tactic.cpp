#include "Tactic.h"

#include <numeric>

#include "base/numbers/Random.h"
#include "client/battle/controls/BattleSummon.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "tables/characters/DesignCharacter.h"

namespace {

using Slots = std::vector<size_t>;

constexpr int usualFire = 3, greatFire = 5;
constexpr size_t crowd = 7;     // of the player's own units, counting the tower
constexpr int worthASkill = 3;  // number of monsters in reach
constexpr size_t horde = 4;     // number of monsters that calls for attacks on several targets
constexpr float skillReach = 700, atTheDoor = 100;
constexpr int singleBlow = 1;  // an attack type

std::vector<BattleObjectHero*> Heroes(const BattleData::Units& side) {
    std::vector<BattleObjectHero*> heroes;
    for (auto unit : side)
        if (auto* living = Living(unit); living && living->AsHero()) heroes.push_back(living->AsHero());
    return heroes;
}

bool CanCome(const BattleData& fight, size_t slot) {
    auto& summon = *fight.GetSummonList()[slot];
    return summon.GetCoolTime() <= 0 && summon.GetPrice() <= fight._stoneMax;
}

}  // namespace

const std::vector<std::pair<std::string, Tactic>>& Tactic::Habits() {
    using enum Summons;
    static const std::vector<std::pair<std::string, Tactic>> habits{
        {"AsTaught", {}},
        {"Thoughtful", {Answering, Fire::WhileAhead, Skill::ForCrowd}},
        // A new player, who reads first, thinks before each press, and summons any hero who is lit.
        {"Newcomer", {AnyLit, Fire::WhileAhead, Skill::WhenNear, {.looksOn = 8, .press = 4}}},
        // Players who press whatever is lit and never look at the field.
        {"CheapestFirst", {CheapestLit, Fire::WhenIdle, Skill::AtOnce}},
        {"DearestFirst", {DearestLit, Fire::WhenIdle, Skill::AtOnce}},
        {"AtRandom", {AnyLit, Fire::WhenIdle, Skill::AtOnce}},
        // As taught, except for one habit.
        {"OnlyTheCheapest", {Cheapest}},
        {"OnlyTheToughest", {Toughest}},
        {"NoFire", {InTurn, Fire::Never}},
        {"FireFirst", {InTurn, Fire::First}},
        {"NoSkill", {InTurn, Fire::WhileAhead, Skill::Never}},
    };
    return habits;
}

std::string Tactic::NextPress(const BattleData& fight) {
    if (WantsSkill(fight)) return "TowerSkill/SkillPosition/button";
    if (WantsFire(fight)) return fight.CheckStoneLevelUp(false) ? "" : "StoneLevelUp";

    const size_t slot = ChooseSlot(fight);
    if (!fight.GetSummonList()[slot]->PossibleSummon(false)) return "";
    _turn = slot + 1;
    return fmt::format("Summon/{}/SummonIcon", slot + 1);
}

bool Tactic::HasTargetCome(const BattleData& fight) {
    return std::ranges::any_of(Heroes(fight._enemyList), &BattleObjectHero::_isTargetKill);
}

void Tactic::Press(BattleData& fight, const std::string& button) {
    if (button == "StoneLevelUp")
        fight.StoneLevelUp();
    else if (button.starts_with("TowerSkill"))
        fight._userTower->UseSkill(true);
    else
        fight.GetSummonList().at(button.at(button.find('/') + 1) - '1')->Summon(false);
}

bool Tactic::WantsSkill(const BattleData& fight) const {
    const BattleObjectTower& tower = *fight._userTower;
    if (_skill == Skill::Never || !tower.GetTowerSkill() || !tower.PossibleUseSkill()) return false;
    if (_skill == Skill::AtOnce) return true;
    if (_skill == Skill::WhenNear) return tower.GetWaitSkillUseTimeInEnemy() > 0;
    const auto monsters = Heroes(fight._enemyList);
    auto within = [&](float reach) {
        return std::ranges::count_if(monsters, [&](auto* monster) { return monster->LeftEdge() < tower.X() + reach; });
    };
    return within(skillReach) >= worthASkill || within(tower.HalfWidth() + atTheDoor) > 0;
}

bool Tactic::WantsFire(const BattleData& fight) const {
    if (_fire == Fire::Never || fight.IsMaxStoneLevel()) return false;
    if (_fire == Fire::First) return fight._stoneLevel < greatFire;
    if (_fire == Fire::WhenIdle) {
        auto isLit = [](auto& slot) { return slot->PossibleSummon(false); };
        return !fight.CheckStoneLevelUp(false) && std::ranges::none_of(fight.GetSummonList(), isLit);
    }
    const size_t own = fight._userList.size();
    if (own >= crowd) return true;
    return fight._stoneLevel < usualFire && own >= std::max<size_t>(fight._enemyList.size(), 2);
}

size_t Tactic::ChooseSlot(const BattleData& fight) const {
    auto& slots = fight.GetSummonList();
    auto health = [](auto& slot) { return slot->GetCharacter().GetHpBase(); };
    auto price = [](auto& slot) { return slot->GetPrice(); };
    auto priceAt = [&](size_t slot) { return slots[slot]->GetPrice(); };

    Slots all(slots.size()), lit;
    std::iota(all.begin(), all.end(), 0);
    std::ranges::copy_if(all, std::back_inserter(lit), [&](size_t slot) { return slots[slot]->PossibleSummon(false); });
    switch (_summons) {
        case Summons::InTurn: return NextInTurn(fight, all);
        case Summons::Cheapest: return std::ranges::min_element(slots, {}, price) - slots.begin();
        case Summons::Toughest: return std::ranges::max_element(slots, {}, health) - slots.begin();
        case Summons::CheapestLit: return lit.empty() ? 0 : *std::ranges::min_element(lit, {}, priceAt);
        case Summons::DearestLit: return lit.empty() ? 0 : *std::ranges::max_element(lit, {}, priceAt);
        case Summons::AnyLit: return lit.empty() ? 0 : lit[Util::Next(static_cast<int>(lit.size()))];
        case Summons::Answering: return ChooseAnswer(fight, all);
    }
    return 0;
}

size_t Tactic::NextInTurn(const BattleData& fight, const Slots& wanted) const {
    const size_t count = fight.GetSummonList().size();
    for (size_t ahead = 0; ahead < count; ++ahead) {
        const size_t slot = (_turn + ahead) % count;
        if (std::ranges::count(wanted, slot) > 0 && CanCome(fight, slot)) return slot;
    }
    return 0;
}

// Chooses a tough hero for the front first. After that, prefers heroes who can hit flyers if there are many, and heroes
// who hit several targets if there is a horde.
size_t Tactic::ChooseAnswer(const BattleData& fight, Slots wanted) const {
    auto& slots = fight.GetSummonList();
    auto rowAt = [&](size_t slot) { return slots[slot]->GetCharacter().GetDesignCharacter(); };
    const size_t toughest =
        *std::ranges::max_element(wanted, {}, [&](size_t slot) { return slots[slot]->GetCharacter().GetHpBase(); });
    auto isToughest = [&](auto* hero) { return hero->GetDesignCharacter() == rowAt(toughest); };
    const auto monsters = Heroes(fight._enemyList);
    if (!monsters.empty() && CanCome(fight, toughest) && std::ranges::none_of(Heroes(fight._userList), isToughest))
        return toughest;

    auto keepThose = [&](auto answers) {
        Slots left;
        std::ranges::copy_if(wanted, std::back_inserter(left),
                             [&](size_t slot) { return CanCome(fight, slot) && answers(*rowAt(slot)); });
        if (!left.empty()) wanted = left;
    };
    const auto flyers = std::ranges::count_if(monsters, [](auto* monster) {
        return monster->GetDesignCharacter()->_groundType == DesignCharacterData::GroundType::Air;
    });
    if (flyers > 0 && 2 * flyers >= std::ssize(monsters)) keepThose([](auto& row) { return row.IsAttackAir(); });
    if (monsters.size() >= horde) keepThose([](auto& row) { return row._attackType != singleBlow; });
    return NextInTurn(fight, wanted);
}
