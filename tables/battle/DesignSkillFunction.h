#pragma once

#include "base/EnumNames.h"
#include "tables/reading/TableBase.h"

// One line of a skill function: whom it targets, and what it does to them. Its values grow with the level.
struct DesignSkillFunctionData {
    enum class TargetTeam { Enemy = 1, User, All, My };  // User is the character's own side, My the character alone
    enum class TargetFilterType { None, Fame, Attribute, Type, Nation, AttackGroundType, GroundType };
    enum class TargetPriorityType { Distance, HP_Value, HP_Percent, Attack, HP_Max, Defence, Self = 9 };
    enum class TargetPriorityValue { None, Ascending, Descending };
    NESTED_ENUM(FunctionType,
                // Damage
                Attack = 1, Critical_Attack = 2, Multiple_Attack = 3, Penetrate_Attack = 4, Burn = 5, Poison = 6,
                // Control
                KnockBack = 11, Stun = 12, Freeze = 13,
                // Shields and buffs
                Shield_HP = 21, Shield_Count = 22, Shield_Percent = 23, Reflect = 24, Attack_Buff = 25,
                Defence_Buff = 26, HP_Buff = 27, MoveSpeed_Buff = 28,
                // Resistances
                Penetrate_Resist = 104, Burn_Resist = 105, Poison_Resist = 106, KnockBack_Resist = 111,
                Stun_Resist = 112, Freeze_Resist = 113,
                // Removers
                Buff_Remover = 131, Debuff_Remover = 132, Stun_Remover = 133, Freeze_Remover = 134,
                Shield_HP_Remover = 135, Shield_Count_Remover = 136,
                // Debuffs, and resistances to them
                Penetrate_Debuff = 204, Attack_Debuff = 225, Defence_Debuff = 226, MoveSpeed_Debuff = 228,
                Attack_Debuff_Resist = 325, Defence_Debuff_Resist = 326, MoveSpeed_Debuff_Resist = 327);

    int _id = 0;           // shared by all lines of a function
    int _targetGroup = 0;  // lines with the same group above 0 share the targets of the first one
    TargetTeam _targetTeam{};
    // Filters (values of TargetFilterType) and the value that each requires
    std::vector<int> _targetFilterType;
    std::vector<int> _targetFilterValue;
    TargetPriorityType _targetPriorityType{};
    TargetPriorityValue _targetPriorityValue{};
    int _targetCount = 0;
    std::vector<int> _attackDistance;  // reach ahead and behind; if missing, the character's own
    std::vector<int> _range;           // area hit around each target, ahead and behind
    bool _targetTower = false;
    FunctionType _functionType{};
    std::vector<float> _value;
    std::vector<float> _plusValue;  // added for each level above the first
    int _buffSkillId = 0;
    int _arrowEffect = 0;
    std::vector<int> _damageEffect;  // if empty, the character's own effect is used
    int _actionEffect = 0;
    int _attackEnemyEffect = 0;
    int _arrowAttackEnemyEffect = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_targetGroup, _targetTeam, _targetFilterType, _targetFilterValue, _targetPriorityType,
                    _targetPriorityValue, _targetCount, _attackDistance, _range, _targetTower, _functionType, _value,
                    _plusValue, _buffSkillId, _arrowEffect, _damageEffect, _actionEffect, _attackEnemyEffect,
                    _arrowAttackEnemyEffect);
        f("skillFunctionId", self._id);
    }

    // Returns a value at the given skill level, or 0 if the row doesn't have it.
    float Value(size_t index, int level) const {
        auto at = [&](const std::vector<float>& values) { return index < values.size() ? values[index] : 0; };
        return at(_value) + at(_plusValue) * static_cast<float>(level - 1);
    }

    // Return whether the function can affect a tower and whether it can affect a frozen character.
    bool IsTowerAction() const { return IsBetween(FunctionType::Attack, FunctionType::Penetrate_Attack); }
    bool IsFreezeAction() const { return IsTowerAction() || _functionType == FunctionType::Freeze_Remover; }
    bool IsRemover() const { return IsBetween(FunctionType::Buff_Remover, FunctionType::Shield_Count_Remover); }

    // Returns the values as integers. For removers of buffs, they are the ids of buffs.
    std::vector<int> ConvertValuesToInt() const { return {_value.begin(), _value.end()}; }

private:
    bool IsBetween(FunctionType first, FunctionType last) const {
        return first <= _functionType && _functionType <= last;
    }
};

class DesignSkillFunction : public RowTable<DesignSkillFunctionData> {
public:
    // Returns all lines of a function.
    const std::vector<Row<Data>>& GetData(int id) const { return Find(_dicData, id); }

    void CalcData() override;

protected:
    bool CheckRow(Data& row) override;

private:
    std::unordered_map<int, std::vector<Row<Data>>> _dicData;
};
