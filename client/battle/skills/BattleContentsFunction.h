#pragma once

#include <array>
#include <vector>

#include "base/Shared.h"
#include "engine/objects/Component.h"
#include "tables/reading/DesignReferences.h"

class BattleData;
class UIButton;
struct Character;
struct EventBuffGroup;

// The modifiers in force in a battle: the player's as they were at its start, and those that enemy waves bring for a
// while, with their icons. From Init until it is destroyed, every stat in the game is worked out with these.
class BattleContentsFunction : public Component {
public:
    using Functions = std::vector<ContentsFunctionData>;
    enum class Team { User, Enemy };

    struct EnemyPatternContentsFunction {
        ContentsFunctionData _data;
        float _time = 0;     // that has passed
        float _timeMax = 0;  // 0 or less: for the whole battle
    };

    void Init(BattleData& battleData, SceneObject& buffGrid);

    // The character's own, its team's and the timed ones. Without a character, the player's side.
    Functions GetContentsFunction(const Character* character) const;
    void AddEnemyPatternContentsFunction(const Functions& list, float contentsFunctionTime);

    // Changes whenever a stat may have: who keeps stats compares it.
    uint32_t StatVersion() const { return _statVersion; }

    void Update() override;
    void Destroyed() override;

private:
    const Functions& OfSide(const Character* character) const;
    void UpdateEnemyPatternContentsFunctionTime();
    void UpdateEnemyPatternContentsFunctionData(bool isBattleDataUpdate);
    void UpdateSides();
    void UpdateIcons();
    void WatchHotTimes();
    void SelectBuffIcon(UIButton& btn);

    Ref<BattleData> _battleData;
    Ref<SceneObject> _buffGrid;
    Functions _userFunctions;  // the enemy's team has none
    std::vector<EnemyPatternContentsFunction> _enemyPatternContentsFunction;
    std::vector<int> _icons;          // the modifiers that are shown
    std::array<Functions, 2> _sides;  // by team: its own and the timed ones
    std::vector<Shared<EventBuffGroup>> _hotTimes;
    uint32_t _statVersion = 1;
};
