#pragma once

#include "base/Shared.h"
#include "tables/reading/TableBase.h"

struct Character;

// A hero or a monster.
struct DesignCharacterData {
    enum class ResourceType { Spine = 1, PixelUnit, Sprite };
    enum class GroundType { Ground = 1, Air };

    int _id = 0;
    int _name = 0;

    // Ids of the character's classes
    int _fame = 0;  // rarity
    int _attribute = 0;
    int _nation = 0;
    std::vector<int> _feature;
    int _type = 0;
    int _attackType = 0;

    // The character's types in the tables of CharacterGrowth.h
    int _levelUpType = 0;
    int _upgradeType = 0;
    int _enchantType = 0;

    // Stats, and how much each growth point adds to them
    int64_t _hp = 0;
    int64_t _attack = 0;
    int64_t _defence = 0;
    float _attackSpeed = 0;
    float _growHp = 0;
    float _growAttack = 0;
    float _growDefence = 0;
    float _growAttackSpeed = 0;

    // Appearance
    ResourceType _resourceType{};
    ResourceData _resourceData;
    std::string _skin;
    ResourceData _toomData;
    SpriteData _cardSprite;
    SpriteData _miniSprite;
    float _effectScale = 0;

    // Items given instead of a character that the player already has
    std::vector<int> _rewardItemType;
    std::vector<int64_t> _rewardItemValue;

    // In a battle
    int _summonPrice = 0;     // in stones
    int _summonCoolTime = 0;  // seconds
    int _rewardStone = 0;     // stones earned by defeating the character
    GroundType _groundType{};
    float _groundPositionY = 0;  // height on the battlefield; 0 for that of the character's lane
    float _size = 0;
    float _moveSpeed = 0;
    int _targetOrder = 0;
    std::vector<int> _attackGroundType;  // values of GroundType that the character can attack
    int _attackDistance = 0;
    float _defaultCastingTime = 0;  // in seconds, for skills without a casting time of their own
    std::vector<int> _skill;

    // Attack effects, for skills that don't name their own
    int _arrowEffect = 0;
    std::vector<int> _damageEffect;
    int _arrowEffectStartingPositionX = 0;
    int _arrowEffectStartingPositionY = 0;
    int _damagePositionX = 0;  // where hits from the left are shown; mirrored for hits from the right
    int _damagePositionY = 0;
    std::vector<int> _attackEffect;

    // Animation speeds
    float _attackTimeScale = 0;
    float _attack2TimeScale = 0;
    float _attack3TimeScale = 0;
    float _runTimeScale = 0;

    std::vector<ContentsFunctionData> _contentsFunctionData;
    std::string _strBookOpen;  // date from which the book shows the character; empty for never
    DateTime _bookOpenDate;
    int _eventOnly = 0;  // 1 or 2: which of the two "limited" labels to show
    int _magicType = 0;
    float _tileSpineScale = 0;
    float _stageInfoSpineScale = 0;
    float _bossEmergenceScale = 0;
    std::string _animationNamePrefix;

    void ConvertDateTime();
    bool IsBookActive(DateTime curTime) const { return curTime >= _bookOpenDate; }
    // Monsters are never in the book, and heroes only from their date on.
    bool IsInBook(DateTime curTime) const { return !_strBookOpen.empty() && IsBookActive(curTime); }

    // Returns a new character of this kind, which no player owns yet.
    Shared<Character> GetCharacter() const;

    bool IsAttackAir() const { return std::ranges::count(_attackGroundType, int(GroundType::Air)) > 0; }

    // Modifiers can't reduce the price and the cooldown below these values.
    int GetDefaultSummonPrice() const { return _summonPrice / 2; }
    int GetDefaultSummonCoolTime() const { return _summonCoolTime / 2; }

    std::vector<ItemReward> GetRewardList() const { return MakeRewards(_rewardItemType, _rewardItemValue); }
    OrderedMap<int, int64_t> GetRewardDic() const;  // rewards by item id, with equal items added up

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _name, _fame, _attribute, _nation, _feature, _type, _attackType, _upgradeType, _enchantType,
                    _hp, _attack, _defence, _attackSpeed, _growHp, _growAttack, _growDefence, _growAttackSpeed,
                    _resourceType, _skin, _effectScale, _rewardItemType, _rewardItemValue, _summonPrice, _rewardStone,
                    _groundType, _groundPositionY, _size, _moveSpeed, _targetOrder, _attackGroundType, _attackDistance,
                    _defaultCastingTime, _skill, _arrowEffect, _damageEffect, _arrowEffectStartingPositionX,
                    _arrowEffectStartingPositionY, _damagePositionX, _damagePositionY, _attackEffect, _eventOnly,
                    _magicType, _tileSpineScale, _stageInfoSpineScale, _bossEmergenceScale, _animationNamePrefix);
        f("levelupType", self._levelUpType);
        f.Skeleton("resourceLocate", "resource", "scale", "uiScale", self._resourceData);
        f.Skeleton("tombSpineFolder", "tombSpineData", self._toomData);
        f.Sprite("folder", "atlas", "image", self._cardSprite);
        f.Sprite("miniFolder", "miniAtlas", "miniImage", self._miniSprite);
        f("summonCooltime", self._summonCoolTime);
        f("spineAttackTimeScale", self._attackTimeScale);
        f("spineAttack2TimeScale", self._attack2TimeScale);
        f("spineAttack3TimeScale", self._attack3TimeScale);
        f("spineRunTimeScale", self._runTimeScale);
        f.Functions("contentsFunctionType", "contentsFunctionCondition", "contentsFunctionValue",
                    self._contentsFunctionData);
        f("bookOpen", self._strBookOpen);
    }
};

class DesignCharacter : public Table<DesignCharacterData> {
public:
    // Returns how many characters the book shows today.
    int GetBookCount() const;

protected:
    void CalcRow(Data& row) override { row.ConvertDateTime(); }
};
