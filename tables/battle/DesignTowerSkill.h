#pragma once

#include "base/numbers/Decimal.h"
#include "tables/reading/LevelTable.h"

struct DesignTowerSkillData {
    enum class SkillType { Arrow = 1, Barrier, Explosion, Tornado, Money };

    int _id = 0;
    SkillType _type{};
    SpriteData _sprite;
    int _description = 0;
    int _needTowerLevel = 0;  // tower level that unlocks the skill
    int _attackEffect = 0;
    int _effect = 0;
    float _damageCastingTime = 0;  // seconds from using the skill until it takes effect

    // The description's placeholders, in the order of their numbers in _replaceDescription.
    std::vector<std::string_view> _needArg;
    std::string _replaceDescription;

    // Sets _needArg and _replaceDescription from the description in the current language.
    void CalcDescription();

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _type, _description, _needTowerLevel, _attackEffect, _effect, _damageCastingTime);
        f.Sprite("folder", "atlas", "image", self._sprite);
    }
};

// The skills of the player's tower.
class DesignTowerSkill : public Table<DesignTowerSkillData> {
public:
    Row<Data> GetDataType(Data::SkillType type) const;
    Row<Data> GetDataNeedLevel(int level) const { return Find(_dicDataLevel, level); }

    // Called when the language has changed.
    void RefreshDescription();
    void GlobalCalcData() override { RefreshDescription(); }  // the texts may be loaded after this table

protected:
    void CalcRow(Data& row) override;

private:
    std::unordered_map<int, Row<Data>> _dicDataLevel;
};

struct DesignTowerSkillLevelData {
    using SkillType = DesignTowerSkillData::SkillType;

    int _id = 0;
    SkillType _skillType{};
    int _level = 0;         // counted from 1
    int _needTopLevel = 0;  // tower level that is required for the next level
    OrderedMap<int, int64_t> _needItem;
    int _coolTime = 0;  // seconds
    int _distance = 0;
    int _range = 0;
    int _attack = 0;
    int _attackCount = 0;
    float _barrierValue = 0;  // share of the target's maximum health; 0.15 is shown as 15.0
    int _knockback = 0;
    float _stun = 0;  // seconds
    int _getStone = 0;

    Row<DesignTowerSkillLevelData> GetDataNextLevel() const;
    // Returns the value for a placeholder of the description, such as "{attack}".
    Decimal GetValue(std::string_view valName) const;
    // Returns the skill's description with the values of this level.
    std::string GetDescription() const;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _skillType, _level, _needTopLevel, _distance, _range, _attack, _attackCount, _barrierValue,
                    _knockback, _stun, _getStone);
        f.Items("needItemType", "needItemValue", self._needItem, ExtraCounts::Refused);
        f("cooltime", self._coolTime);
    }
};

class DesignTowerSkillLevel : public LevelTable<DesignTowerSkillLevelData, &DesignTowerSkillLevelData::_skillType> {
protected:
    void CalcRepeatedLevel(Data& row) override { ThrowRepeated(row._level); }
};
