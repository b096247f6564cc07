#pragma once

#include <vector>

#include "base/Shared.h"
#include "base/numbers/Decimal.h"
#include "protocol/owned/BaseObject.h"
#include "tables/reading/DesignReferences.h"
#include "tables/reading/Row.h"

struct DesignCharacterAttackTypeData;
struct DesignCharacterAttributeData;
struct DesignCharacterData;
struct DesignCharacterEnchantData;
struct DesignCharacterFameData;
struct DesignCharacterFeatureData;
struct DesignCharacterGradeData;
struct DesignCharacterGroundTypeData;
struct DesignCharacterLevelData;
struct DesignCharacterMagicData;
struct DesignCharacterNationData;
struct DesignCharacterTypeData;
struct DesignCharacterUpgradeData;
struct DesignSkillData;
struct DesignSkinData;
struct DesignStageData;

struct Character;

// The target of an attack, as far as it matters for stats: a hero, the player's tower, or neither.
struct StatTarget {
    const Character* hero = nullptr;
    bool isPlayerTower = false;
};

// A character with its stats. It is owned by the player, or created from a row as an enemy or for display. Server
// responses replace the player's characters; only newly drawn or locked magic is changed in the existing object.
struct Character : BaseObject {
    using StageRow = Row<DesignStageData>;
    using Functions = std::vector<ContentsFunctionData>;

    int _level = 1;
    int _slot = 0;
    std::vector<bool> _equip;  // item slots filled for the next enchantment level, slot 1 first
    int _skinId = 0;
    std::vector<int> _magicList;

    // Used only by the client
    bool _isUser = true;                                                // false for enemies
    bool _isBook = false;                                               // shown in the character book
    std::vector<int> _addSkills;                                        // skills in addition to those of the row
    int64_t _battleScore = 0, _dps = 0, _autoDefence = 0, _autoHP = 0;  // values for auto play

    MORE_FIELDS(BaseObject, _level, _slot, _equip, _skinId, _magicList)

    // Returns a copy that battles and windows can change. It keeps the additional skills and auto-play values, but
    // always belongs to the player and is never in the book.
    Shared<Character> Copy() const;

    std::string GetName() const override;
    Row<DesignCharacterData> GetDesignCharacter() const;
    Row<DesignCharacterAttributeData> GetDesignCharacterAttribute() const;
    Row<DesignCharacterNationData> GetDesignCharacterNation() const;
    Row<DesignCharacterFameData> GetDesignCharacterFame() const;
    Row<DesignCharacterTypeData> GetDesignCharacterType() const;
    Row<DesignCharacterAttackTypeData> GetDesignCharacterAttackType() const;
    Row<DesignCharacterGroundTypeData> GetDesignCharacterGroundType() const;
    std::vector<Row<DesignCharacterFeatureData>> GetDesignCharacterFeature() const;
    Row<DesignCharacterLevelData> GetDesignCharacterLevel() const;
    Row<DesignCharacterUpgradeData> GetDesignCharacterUpgrade() const;
    Row<DesignCharacterGradeData> GetDesignCharacterGrade() const;
    Row<DesignCharacterEnchantData> GetDesignCharacterEnchant() const;
    Row<DesignCharacterEnchantData> GetDesignCharacterEnchantNext() const;  // null at the highest level
    Row<DesignSkinData> GetDesignSkin() const;
    Row<DesignSkillData> GetSkill(int index) const;
    std::vector<Row<DesignSkillData>> GetSkillList() const;
    std::vector<Row<DesignCharacterMagicData>> GetMagicList() const;
    void SetMagicList(std::vector<int> list);

    bool IsEquip(int index) const;  // slots are numbered from 1
    bool IsEnchant() const;         // whether all slots for the next step are filled
    // Return modifiers granted by enchanting this character: the first function those for the character itself, the
    // second those for all of the player's characters.
    Functions GetOwnEnchantContentsFunctionList() const;
    Functions GetEnchantContentsFunctionList() const;

    // The functions below depend on the player's state. They are defined in client/player/ and not used by the server.

    bool IsEnchantAlarm() const;  // whether the character can be enchanted or a slot can be filled now

    Decimal GetGrowStat(float grow) const;
    Decimal GetHpBase() const;
    Decimal GetHp(StageRow stage) const;
    Decimal GetAttackBase() const;
    Decimal GetAttack(StageRow stage, StatTarget target) const;
    Decimal GetDefenceBase() const;
    Decimal GetDefence(StageRow stage, StatTarget target) const;
    float GetAttackSpeedBase() const;
    float GetAttackSpeed(StageRow stage) const;
    float GetMoveSpeedBase() const;
    float GetMoveSpeed(StageRow stage) const;
    int GetAttackDistance(StageRow stage) const;
    int GetSummonPriceBase() const;
    int GetSummonPrice(StageRow stage) const;
    int GetSummonCoolTimeBase() const;
    int GetSummonCoolTime(StageRow stage) const;
    int64_t GetDamageCalc(int64_t damage, StageRow stage, StatTarget target) const;
    void InitAutoPlayInfo(StageRow stage, int64_t summonDPSAverage);

    // The character's own modifiers, calculated once and then cached.
    const Functions& GetContentsFunctionList() const;
    void ResetContentsFunctionList() { _isInitBaseContentsFunction = false; }

private:
    mutable bool _isInitBaseContentsFunction = false;
    mutable Functions _baseContentsFunction;
};
