#pragma once

#include "tables/reading/TableBase.h"

// One entry that can appear on a character's magic board.
struct DesignCharacterMagicData {
    int _id = 0;
    int _magicGrade = 0;
    ContentsFunctionData _contentsFunctionData;
    int _seed = 0;  // weight of the entry when the server draws one
    SpriteData _iconSprite;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _magicGrade, _seed);
        f.Sprite("folder", "atlas", "image", self._iconSprite);
        f("contentsFunctionType", self._contentsFunctionData._designId);
        f("contentsFunctionCondition", self._contentsFunctionData._condition);
        f("contentsFunctionValue", self._contentsFunctionData._value);
    }
};

class DesignCharacterMagic : public Table<DesignCharacterMagicData> {
public:
    int GetMaxCount() const { return static_cast<int>(_dicData.size()); }
};

struct DesignCharacterMagicGradeData {
    int _id = 0;
    Color _textColor;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("characterMagicGrade", self._id);
        f("textColor", self._textColor);
    }
};

class DesignCharacterMagicGrade : public Table<DesignCharacterMagicGradeData> {};

struct DesignCharacterMagicPriceData {
    int _id = 0;
    int _magicType = 0;  // the character's magic type
    int _holdCount = 0;  // number of locked entries, which the draw doesn't change
    std::vector<int> _needItemType;
    std::vector<int64_t> _needItemValue;

    COLUMNS(_id, _magicType, _holdCount, _needItemType, _needItemValue)
};

// The price of drawing new entries.
class DesignCharacterMagicPrice : public Table<DesignCharacterMagicPriceData> {
public:
    const std::vector<Row<Data>>& GetMagicTypeData(int magicType) const { return Find(_dicMagicTypeData, magicType); }
    Row<Data> GetMagicTypeData(int magicType, int holdCount) const;
    // Returns the last row of the type, because files list the rows by ascending hold count.
    Row<Data> GetMagicTypeDataMaxHold(int magicType) const;

protected:
    bool CheckRow(Data& row) override;
    void CalcRow(Data& row) override { _dicMagicTypeData[row._magicType].push_back(&row); }

private:
    std::unordered_map<int, std::vector<Row<Data>>> _dicMagicTypeData;
};
