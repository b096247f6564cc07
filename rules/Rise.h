#pragma once

#include "base/OrderedMap.h"
#include "protocol/owned/Tower.h"
#include "protocol/owned/TowerSkill.h"
#include "rules/EventBuffManager.h"

struct DesignUpgradeData;

// The step from one level to the next, of the tower, of one of its skills or of an upgrade.
struct Rise {
    // What stands in its way, the price aside.
    enum class Obstacle { None, Locked, TopLevel, TeamLevel, TowerLevel };
    using Items = OrderedMap<int, int64_t>;
    using Groups = EventBuffManager::Groups;

    static Rise Of(const Tower& tower, int teamLevel);
    static Rise Of(const TowerSkill& skill, int towerLevel);
    static Rise Of(const DesignUpgradeData& upgrade, int level, int teamLevel);

    Items Price(const Groups& groups) const;                 // less the hot times; nothing at the top level
    bool IsHotTime(const Groups& groups, int itemId) const;  // for the mark on that item
    bool IsCheaper(const Groups& groups) const;              // a hot time takes something off

    Obstacle obstacle = Obstacle::None;
    Items fullPrice = {};
    EventBuff::type hotTime{};
    EventBuffUserValue userValue = {};
};
