#pragma once

#include "tables/characters/DesignCharacter.h"

// The classes that characters belong to. A row of DesignCharacterData names each by its id.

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
    float _levelUpPriceValue = 0;  // times what a level costs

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
    int _bookOpenBonus = 0;  // cash for a new page of the book
    SpriteData _textSprite;  // its name as a picture
    SpriteData _fameBgSprite;
    SpriteData _fameBgMiniSprite;
    Color _textColor;  // of names in the results of a draw

    Color GetColor() const;  // of the fame's picture on cards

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

// Whom the patterns of enemies mean in a stage: each stage names the group from which they are taken.
class DesignCharacterGroup : public RowTable<DesignCharacterGroupData> {
public:
    Row<Data> GetData(int group, int groupId) const { return Find(_dicData, group).Find(groupId); }
    void CalcData() override;

private:
    std::unordered_map<int, RowMap<int, Data>> _dicData;
};
