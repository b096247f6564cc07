#pragma once

#include <vector>

#include "client/battle/skills/BuffData.h"
#include "engine/objects/Component.h"

class BattleObjectBase;
class UIGrid;

// The buffs on a hero. Handles how they stack, tick and run out, adds up their values, and shows icons and effects.
class BuffCondition : public Component {
public:
    using FunctionType = DesignSkillFunctionData::FunctionType;

    static BuffCondition& Get(BattleObjectBase& hero);  // adds the component if it is missing

    void AddBuff(const BuffData& data);
    void RemoveBuff(const DesignSkillFunctionData& remover);

    bool IsEmpty() const { return _buffList.empty(); }
    bool IsBuff(FunctionType functionType) const;
    std::vector<BuffData> GetBuffData(FunctionType functionType);
    float GetBuffValue(FunctionType functionType, BuffQuery query);
    int GetBuffCount(DesignBuffData::BuffType buffType) const;
    int GetBuffCount(const std::vector<int>& buffSkillIds) const;

    void Update() override;

private:
    template <class Test>
    std::vector<BuffData> RemoveBuffs(Test isRemoved);
    void Tick(BuffData& buff);
    void ActionEffect(FunctionType functionType);
    void UpdateBuff();
    void UpdateIcons();

    BattleObjectBase* _battleObjectBase = nullptr;  // on the same object
    Ref<UIGrid> _grid;
    std::vector<BuffData> _buffList;          // oldest first
    std::vector<Row<DesignBuffData>> _icons;  // shown in the grid
};
