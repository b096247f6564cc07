#include "rules/LevelUpOffer.h"

#include "tables/TableManager.h"
#include "tables/characters/DesignUpgrade.h"

namespace {

EventBuffUserValue For(EventBuffUserValue userValue, int itemId) {
    userValue._itemId = itemId;
    return userValue;
}

}  // namespace

// The row of a tower holds the price for leaving its level; rows of skills and upgrades hold the price for reaching
// their level.
LevelUpOffer LevelUpOffer::Of(const Tower& tower, int teamLevel) {
    if (!tower.GetDesignTowerNextLevel()) return {.obstacle = Obstacle::TopLevel};
    auto row = tower.GetDesignTower();
    return {.obstacle = teamLevel < row->_needTeamLevel ? Obstacle::TeamLevel : Obstacle::None,
            .fullPrice = row->_needItem,
            .hotTime = EventBuff::type::tower_levelUp_price_down,
            .userValue = {._towerLevel = tower._level}};
}

LevelUpOffer LevelUpOffer::Of(const TowerSkill& skill, int towerLevel) {
    auto row = skill.GetDesignTowerSkill();
    auto next = skill.GetDesignTowerNextLevel();
    LevelUpOffer levelUp{.hotTime = EventBuff::type::tower_skill_levelUp_price_down,
                         .userValue = {._skillLevel = skill._level + 1, ._skillId = row->_id}};
    if (next) levelUp.fullPrice = next->_needItem;

    if (towerLevel < row->_needTowerLevel)
        levelUp.obstacle = Obstacle::Locked;
    else if (towerLevel < skill.GetDesignTowerSkillLevel()->_needTopLevel)
        levelUp.obstacle = Obstacle::TowerLevel;
    else if (!next)
        levelUp.obstacle = Obstacle::TopLevel;
    return levelUp;
}

LevelUpOffer LevelUpOffer::Of(const DesignUpgradeData& upgrade, int level, int teamLevel) {
    auto next = TableManager::Get<DesignUpgradeLevel>().GetData(upgrade._levelupType, level + 1);
    LevelUpOffer levelUp{.hotTime = EventBuff::type::upgrade_levelUp_price_down,
                         .userValue = {._upgradeLevel = level + 1, ._upgradeId = upgrade._id}};
    if (next) levelUp.fullPrice = next->_needItem;

    if (teamLevel < upgrade._needTeamLevel)
        levelUp.obstacle = Obstacle::Locked;
    else if (!next)
        levelUp.obstacle = Obstacle::TopLevel;
    else if (level >= teamLevel)
        levelUp.obstacle = Obstacle::TeamLevel;
    return levelUp;
}

LevelUpOffer::Items LevelUpOffer::Price(const Groups& groups) const {
    Items price;
    for (auto& [itemId, count] : fullPrice)
        price[itemId] = EventBuffManager::GetPrice(groups, count, hotTime, For(userValue, itemId));
    return price;
}

bool LevelUpOffer::IsHotTime(const Groups& groups, int itemId) const {
    return EventBuffManager::IsBuff(groups, hotTime, For(userValue, itemId));
}

bool LevelUpOffer::IsCheaper(const Groups& groups) const {
    return Price(groups) != fullPrice;
}
