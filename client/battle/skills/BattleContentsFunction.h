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

// The modifiers in force in a battle: the player's, as of its start, and those from enemy waves, which are shown as
// icons. From Init until this component is destroyed, stats are calculated with them.
class BattleContentsFunction : public Component {
public:
    using Functions = std::vector<ContentsFunctionData>;
    enum class Team { User, Enemy };

    struct EnemyPatternContentsFunction {
        ContentsFunctionData _data;
        float _time = 0;     // seconds passed
        float _timeMax = 0;  // in seconds; 0 or less means for the whole battle
    };

    void Init(BattleData& battleData, SceneObject& buffGrid);

    // Returns the character's own modifiers, its team's and the timed ones; for null, those of the player's side.
    Functions GetContentsFunction(const Character* character) const;
    void AddEnemyPatternContentsFunction(const Functions& list, float contentsFunctionTime);

    // Changes with the modifiers and the hot times. Compare it to find out whether cached stats are still valid.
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
    std::vector<int> _icons;          // ids of the modifiers shown
    std::array<Functions, 2> _sides;  // by team, including the timed modifiers
    std::vector<Shared<EventBuffGroup>> _hotTimes;
    uint32_t _statVersion = 1;
};
