#pragma once

#include "base/OrderedMap.h"
#include "protocol/owned/Tower.h"
#include "protocol/owned/TowerSkill.h"
#include "rules/EventBuffManager.h"

struct DesignUpgradeData;

// A level-up of the tower, of one of its skills or of an upgrade.
struct LevelUpOffer {
    // What prevents the level-up, apart from its price.
    enum class Obstacle { None, Locked, TopLevel, TeamLevel, TowerLevel };
    using Items = OrderedMap<int, int64_t>;
    using Groups = EventBuffManager::Groups;

    static LevelUpOffer Of(const Tower& tower, int teamLevel);
    static LevelUpOffer Of(const TowerSkill& skill, int towerLevel);
    static LevelUpOffer Of(const DesignUpgradeData& upgrade, int level, int teamLevel);

    Items Price(const Groups& groups) const;                 // reduced by hot times; empty at the highest level
    bool IsHotTime(const Groups& groups, int itemId) const;  // whether to show the hot-time mark on this item
    bool IsCheaper(const Groups& groups) const;              // whether a hot time reduces the price

    Obstacle obstacle = Obstacle::None;
    Items fullPrice = {};
    EventBuff::type hotTime{};
    EventBuffUserValue userValue = {};
};
