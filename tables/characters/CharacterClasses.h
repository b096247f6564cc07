#pragma once

#include "tables/characters/DesignCharacter.h"

// The classes to which characters belong. DesignCharacterData refers to them by id.

struct CharacterClassData {
    int _id = 0;
    int _name = 0;
    SpriteData _sprite;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _name);
        f.Sprite("folder", "atlas", "image", self._sprite);
    }
};

struct DesignCharacterAttackTypeData : CharacterClassData {};
class DesignCharacterAttackType : public Table<DesignCharacterAttackTypeData> {};

struct DesignCharacterAttributeData : CharacterClassData {};
class DesignCharacterAttribute : public Table<DesignCharacterAttributeData> {};

struct DesignCharacterFeatureData : CharacterClassData {};
class DesignCharacterFeature : public Table<DesignCharacterFeatureData> {};

struct DesignCharacterNationData : CharacterClassData {};
class DesignCharacterNation : public Table<DesignCharacterNationData> {};

struct DesignCharacterTypeData : CharacterClassData {};
class DesignCharacterType : public Table<DesignCharacterTypeData> {};

struct DesignCharacterGroundTypeData : CharacterClassData {};
class DesignCharacterGroundType : public Table<DesignCharacterGroundTypeData> {
public:
    using Table::GetData;
    Row<Data> GetData(DesignCharacterData::GroundType id) const { return GetData(static_cast<int>(id)); }
};

struct DesignCharacterGradeData : CharacterClassData {
    float _levelUpPriceValue = 0;  // factor for the price of a level-up

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        CharacterClassData::Fields(self, f);
        f("levelUpPriceValue", self._levelUpPriceValue);
    }
};

class DesignCharacterGrade : public Table<DesignCharacterGradeData> {};

struct DesignCharacterFameData {
    int _id = 0;
    int _name = 0;
    int _bookOpenBonus = 0;  // cash awarded for a new page in the book
    SpriteData _textSprite;  // the name as an image
    SpriteData _fameBgSprite;
    SpriteData _fameBgMiniSprite;
    Color _textColor;  // colour of character names, for example in draw results

    Color GetColor() const;  // tint of the background on cards

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _name, _bookOpenBonus, _textColor);
        f.Sprite("fameTextFolder", "fameTextAtlas", "fameTextImage", self._textSprite);
        f.Sprite("fameBgFolder", "fameBgAtlas", "fameBgImage", self._fameBgSprite);
        f.Sprite("miniBgFolder", "miniBgAtlas", "miniBgImage", self._fameBgMiniSprite);
    }
};

class DesignCharacterFame : public Table<DesignCharacterFameData> {};

struct DesignCharacterGroupData {
    int _group = 0;
    int _groupId = 0;
    int _characterId = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("characterGroup", self._group);
        f("characterGroupId", self._groupId);
        f("characterId", self._characterId);
    }
};

// Maps the enemy ids in enemy patterns to characters. Each stage names the group to use.
class DesignCharacterGroup : public RowTable<DesignCharacterGroupData> {
public:
    Row<Data> GetData(int group, int groupId) const { return Find(_dicData, group).Find(groupId); }
    void CalcData() override;

private:
    std::unordered_map<int, RowMap<int, Data>> _dicData;
};
