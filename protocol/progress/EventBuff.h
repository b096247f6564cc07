#pragma once

#include <vector>

#include "base/Fields.h"
#include "base/numbers/Decimal.h"
#include "protocol/progress/EventBuffUserValue.h"

// One effect of a hot time: it raises a value or lowers a price by a fraction.
struct EventBuff {
    enum class type {
        none,
        battle_stat_attack_up,
        battle_stat_hp_up,
        battle_stat_defence_up,
        battle_stat_attack_speed_up,
        battle_stat_move_speed_up,
        battle_spawn_time_down,
        battle_spawn_price_down,
        character_levelUp_price_down = 11,
        tower_levelUp_price_down = 21,
        tower_skill_levelUp_price_down,
        upgrade_levelUp_price_down = 31,
        item_sell_price_up = 41,
        exp_reward_up = 101,
        random_reward_up = 103,
        specific_reward_up,
        battle_ap_amount_down,
        battle_stone_amount_up,
        relic_reward_ratio_up
    };

    enum class condition {
        none,
        condition_teamLevel,
        condition_characterId = 11,
        condition_characterFame,
        condition_characterAttribute,
        condition_characterType,
        condition_characterNation,
        condition_characterAttackType,
        condition_characterSummonCoolTime,
        condition_characterSummonPrice,
        condition_characterLevel,
        condition_towerLevel = 31,
        condition_skillLevel,
        condition_skillId,
        condition_upgradeLevel = 41,
        condition_upgradeId,
        condition_upgradeType,
        condition_itemId = 51,
        condition_worldId = 71,
        condition_stageId,
        condition_stageVictoryType,
        condition_stageAttribute,
        condition_stageUseStoneId,
        condition_reilicGrade = 81
    };

    struct conditionData {
        bool _existsCondition = true;  // false: the condition must not be met
        condition _conditionType{};
        // The accepted values. For levels, times and prices, the minimum and the maximum.
        std::vector<int> _conditionValueList;

        FIELDS(_existsCondition, _conditionType, _conditionValueList)
        bool operator==(const conditionData&) const = default;

        bool Check(const EventBuffUserValue& userValue) const;
    };

    int _name = 0;
    int _orderNumber = 0;
    type _type{};
    bool _isInvisible = false;  // hidden in lists, but still applied
    std::vector<Decimal> _valueList;
    std::vector<conditionData> _conditionList;

    FIELDS(_name, _orderNumber, _type, _isInvisible, _valueList, _conditionList)

    Decimal GetValue() const { return _valueList.empty() ? Decimal() : _valueList[0]; }
    bool CheckCondition(const EventBuffUserValue& userValue) const;  // whether all conditions are met
    // Returns whether `other` has the same type and begins with the same values and conditions. It may have more of
    // them.
    bool Equals(const EventBuff& other) const;
};
