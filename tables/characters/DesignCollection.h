#pragma once

#include "tables/reading/TableBase.h"

// A set of characters, each required at a certain grade. Completing it gives items once and modifiers permanently.
struct DesignCollectionData {
    int _id = 0;
    int _group = 0;  // group in which the list shows the collection
    std::vector<int> _characterId;
    std::vector<int> _needGrade;
    std::vector<int> _rewardItemId;
    std::vector<int64_t> _rewardItemValue;
    std::vector<ContentsFunctionData> _contentsFunctionData;
    SpriteData _contentsFunctionIcon;

    std::vector<ItemReward> GetRewards() const { return MakeRewards(_rewardItemId, _rewardItemValue); }
    OrderedMap<int, int> GetData() const;  // required grade by character id

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _group, _characterId, _needGrade, _rewardItemId, _rewardItemValue);
        f.Functions("rewardContentsFunction", "rewardContentsFunctionCondition", "rewardContentsFunctionValue",
                    self._contentsFunctionData);
        f.Sprite("rewardContentsFunctionFolder", "rewardContentsFunctionAtlas", "rewardContentsFunctionImage",
                 self._contentsFunctionIcon);
    }
};

class DesignCollection : public Table<DesignCollectionData> {
public:
    const std::vector<Row<Data>>& FindGroupList(int group) const { return Find(_dicGroupData, group); }

protected:
    bool CheckRow(Data& row) override;
    void CalcRow(Data& row) override { _dicGroupData[row._group].push_back(&row); }

private:
    std::unordered_map<int, std::vector<Row<Data>>> _dicGroupData;
};
