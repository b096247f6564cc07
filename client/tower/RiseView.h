#pragma once

#include "rules/Rise.h"

class SceneObject;
struct ReqParam;

// What the windows of the tower, its skills and the upgrades do alike about the next level: they show its price with
// the hot times that they took, refuse what can't be had, and tell the server which hot times those were.
class RiseView {
public:
    explicit RiseView(EventBuff::type hotTime) : _usingBuffType(hotTime) {}

    void TakeHotTimes();  // those that run now
    void Tell(ReqParam& request) const;

    void ShowPrice(SceneObject& grid, const Rise& rise) const;
    bool IsCheaper(const Rise& rise) const { return rise.IsCheaper(_buffGroupList); }
    bool IsPossible(const Rise& rise) const;
    // The same, and a toast says why not. The caller gives the text for what is locked: team or tower may be too low.
    bool Check(const Rise& rise, int lockedText) const;

    enum Text { topLevel = 46081, teamTooLow = 46086, teamTooLowForNext = 46087, towerTooLow = 46089 };

private:
    EventBuff::type _usingBuffType;
    EventBuffManager::Groups _buffGroupList;
};
