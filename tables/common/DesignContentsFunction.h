#pragma once

#include "tables/reading/TableBase.h"

// A kind of modifier: what it changes, for whom and how. ContentsFunctionData refers to it and adds the value.
struct DesignContentsFunctionData {
    enum class FunctionType {
        ap_max_add = 1,
        tower_HP = 11,
        tower_defence,
        stone_getValue = 21,
        stone_max,
        summon_price,
        summon_time,
        reward_stone,
        stone_getvalue_down,
        stage_gold = 31,
        stage_exp,
        stage_needItemValue,
        character_attack = 41,
        character_hp,
        character_defence,
        character_attackSpeed,
        character_moveSpeed,
        character_attackDistance,
        character_attack_down,
        damage_up = 51,
        damage_down
    };
    // What kind of id the modifier's condition holds.
    enum class FunctionTargetType {
        None,
        ItemId,
        StoneId = 11,
        StageAttribute,
        Enemy_CharacterFame = 21,
        Enemy_CharacterAttribute,
        Enemy_CharacterType,
        Enemy_CharacterNation,
        Enemy_CharacterAttackType,
        Enemy_CharacterGroundType,
        User_CharacterFame = 31,
        User_CharacterAttribute,
        User_CharacterType,
        User_CharacterNation,
        User_CharacterAttackType,
        User_CharacterGroundType
    };
    enum class FormatType { Sum, Multiply };

    int _id = 0;
    FunctionType _functionType{};
    FunctionTargetType _functionTargetType{};
    FormatType _formatType{};
    int _description = 0;
    SpriteData _sprite;

    // Describes a modifier with this condition and value. The value is shown without its sign, because the text says
    // whether the modifier raises or lowers something.
    std::string GetDescription(int condition, float value) const;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _functionType, _functionTargetType, _formatType, _description);
        f.Sprite("folder", "atlas", "image", self._sprite);
    }
};

class DesignContentsFunction : public Table<DesignContentsFunctionData> {
protected:
    void CalcRepeatedRow(Data& row) override;
};
