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

    // Ids of its classes
    int _fame = 0;  // how rare it is
    int _attribute = 0;
    int _nation = 0;
    std::vector<int> _feature;
    int _type = 0;
    int _attackType = 0;

    // Its types in the tables of growth
    int _levelUpType = 0;
    int _upgradeType = 0;
    int _enchantType = 0;

    // Stats, and what each point of growth adds to them
    int64_t _hp = 0;
    int64_t _attack = 0;
    int64_t _defence = 0;
    float _attackSpeed = 0;
    float _growHp = 0;
    float _growAttack = 0;
    float _growDefence = 0;
    float _growAttackSpeed = 0;

    // How it looks
    ResourceType _resourceType{};
    ResourceData _resourceData;
    std::string _skin;
    ResourceData _toomData;
    SpriteData _cardSprite;
    SpriteData _miniSprite;
    float _effectScale = 0;

    // What comes in place of a character whom the player has already
    std::vector<int> _rewardItemType;
    std::vector<int64_t> _rewardItemValue;

    // In a battle
    int _summonPrice = 0;     // stone
    int _summonCoolTime = 0;  // seconds
    int _rewardStone = 0;     // for its defeat
    GroundType _groundType{};
    float _groundPositionY = 0;  // 0 is the height of its lane
    float _size = 0;
    float _moveSpeed = 0;
    int _targetOrder = 0;
    std::vector<int> _attackGroundType;  // that it can reach
    int _attackDistance = 0;
    float _defaultCastingTime = 0;  // seconds, for skills that have none of their own
    std::vector<int> _skill;

    // Effects of its attacks, for skills that name none
    int _arrowEffect = 0;
    std::vector<int> _damageEffect;
    int _arrowEffectStartingPositionX = 0;
    int _arrowEffectStartingPositionY = 0;
    int _damagePositionX = 0;  // where it is hit
    int _damagePositionY = 0;
    std::vector<int> _attackEffect;

    // Speeds of its animations
    float _attackTimeScale = 0;
    float _attack2TimeScale = 0;
    float _attack3TimeScale = 0;
    float _runTimeScale = 0;

    std::vector<ContentsFunctionData> _contentsFunctionData;
    std::string _strBookOpen;  // empty: never in the book
    DateTime _bookOpenDate;
    int _eventOnly = 0;  // which of two limited marks it bears
    int _magicType = 0;
    float _tileSpineScale = 0;
    float _stageInfoSpineScale = 0;
    float _bossEmergenceScale = 0;
    std::string _animationNamePrefix;

    void ConvertDateTime();
    bool IsBookActive(DateTime curTime) const { return curTime >= _bookOpenDate; }
    // Monsters never are, and a hero not before his date.
    bool IsInBook(DateTime curTime) const { return !_strBookOpen.empty() && IsBookActive(curTime); }

    // To show it: a fresh one that nobody owns.
    Shared<Character> GetCharacter() const;

    bool IsAttackAir() const { return std::ranges::count(_attackGroundType, int(GroundType::Air)) > 0; }

    // No modifier brings the price and the time below these.
    int GetDefaultSummonPrice() const { return _summonPrice / 2; }
    int GetDefaultSummonCoolTime() const { return _summonCoolTime / 2; }

    std::vector<ItemReward> GetRewardList() const { return MakeRewards(_rewardItemType, _rewardItemValue); }
    OrderedMap<int, int64_t> GetRewardDic() const;  // each item once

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
    // How many the book shows today.
    int GetBookCount() const;

protected:
    void CalcRow(Data& row) override { row.ConvertDateTime(); }
};
