#pragma once

#include "tables/reading/TableBase.h"

// One entry of a character's board.
struct DesignCharacterMagicData {
    int _id = 0;
    int _magicGrade = 0;
    ContentsFunctionData _contentsFunctionData;
    int _seed = 0;  // how likely the server draws it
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
    int _magicType = 0;  // of the character
    int _holdCount = 0;  // how many entries the draw leaves alone
    std::vector<int> _needItemType;
    std::vector<int64_t> _needItemValue;

    COLUMNS(_id, _magicType, _holdCount, _needItemType, _needItemValue)
};

// What it costs to draw new entries.
class DesignCharacterMagicPrice : public Table<DesignCharacterMagicPriceData> {
public:
    const std::vector<Row<Data>>& GetMagicTypeData(int magicType) const { return Find(_dicMagicTypeData, magicType); }
    Row<Data> GetMagicTypeData(int magicType, int holdCount) const;
    // The last row of the type: a file lists them by their hold count.
    Row<Data> GetMagicTypeDataMaxHold(int magicType) const;

protected:
    bool CheckRow(Data& row) override;
    void CalcRow(Data& row) override { _dicMagicTypeData[row._magicType].push_back(&row); }

private:
    std::unordered_map<int, std::vector<Row<Data>>> _dicMagicTypeData;
};
