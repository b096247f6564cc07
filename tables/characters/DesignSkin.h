#pragma once

#include "tables/reading/LevelTable.h"

// Another look for one character, with modifiers that grow with the skin's level.
struct DesignSkinData {
    int _id = 0;
    int _name = 0;
    int _characterId = 0;
    int _levelupType = 0;
    SpriteData _cardSprite;
    SpriteData _miniSprite;
    ResourceData _resourceData;
    std::vector<ContentsFunctionData> _contentsFunctionData;
    int _shopId = 0;                                                          // id of the product that sells the skin
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;  // sale period
    DateTime _openDate = DateTime::MaxValue;

    // Returns whether the skin is on sale.
    bool IsActive(DateTime curTime) const { return _startDate <= curTime && curTime <= _endDate; }
    bool IsOpen(DateTime curTime) const { return curTime >= _openDate; }  // whether lists show the skin
    bool IsEquipValidation(int characterId) const { return characterId == _characterId; }

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _name, _characterId, _levelupType, _shopId, _openDate);
        f.Sprite("folder", "atlas", "image", self._cardSprite);
        f.Sprite("miniFolder", "miniAtlas", "miniImage", self._miniSprite);
        f.Skeleton("spineFolder", "spineData", self._resourceData);
        f.Functions("contentsFunctionType", "contentsFunctionCondition", "contentsFunctionValue",
                    self._contentsFunctionData, "contentsFunctionPlusValue");
        f("sellStartDate", self._startDate);
        f("sellEndDate", self._endDate);
    }
};

class DesignSkin : public Table<DesignSkinData> {
public:
    const std::vector<Row<Data>>& GetLevelData(int characterId) const { return Find(_dicLevelData, characterId); }
    Row<Data> GetLevelData(int characterId, int levelupType) const;
    int LastId() const { return _lastId; }  // the highest id

    // Returns the skin that is now on sale as this product, or null.
    static Row<Data> GetActiveByShopId(int shopId);

protected:
    void CalcRow(Data& row) override;

private:
    std::unordered_map<int, std::vector<Row<Data>>> _dicLevelData;  // keyed by character id
    int _lastId = 0;
};

struct DesignSkinLevelupData {
    int _id = 0;
    int _type = 0;
    int _level = 0;
    int _plusStat = 0;  // factor for the plus value of each modifier
    std::vector<int> _needItemType;
    std::vector<int> _needItemValue;

    COLUMNS(_id, _type, _level, _plusStat, _needItemType, _needItemValue)
};

class DesignSkinLevelup : public LevelTable<DesignSkinLevelupData, &DesignSkinLevelupData::_type> {
public:
    Row<Data> GetLevelData(int levelUpType, int level) const { return GetData(levelUpType, level); }
};
