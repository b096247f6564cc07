#pragma once

#include "rules/LevelUpOffer.h"

class SceneObject;
struct ReqParam;

// Handles the next level for the windows of the tower, its skills and the upgrades. Shows the price, which depends on
// the remembered hot times, refuses a level that isn't possible, and tells the server which hot times were used.
class LevelUpView {
public:
    explicit LevelUpView(EventBuff::type hotTime) : _usingBuffType(hotTime) {}

    void UpdateHotTimes();  // remembers the hot times that run now
    void Tell(ReqParam& request) const;

    void ShowPrice(SceneObject& grid, const LevelUpOffer& levelUp) const;
    bool IsCheaper(const LevelUpOffer& levelUp) const { return levelUp.IsCheaper(_buffGroupList); }
    bool IsPossible(const LevelUpOffer& levelUp) const;
    // Same, but a toast explains why not. lockedText is shown for Obstacle::Locked, because the caller knows whether
    // the team level or the tower level is too low.
    bool Check(const LevelUpOffer& levelUp, int lockedText) const;

    enum Text { topLevel = 46081, teamTooLow = 46086, teamTooLowForNext = 46087, towerTooLow = 46089 };

private:
    EventBuff::type _usingBuffType;
    EventBuffManager::Groups _buffGroupList;
};
