#pragma once

#include "tables/reading/TableBase.h"

struct DesignStageData;

// A permanent modifier for players who have won a relic item in every stage of a range. Its value is the sum of the
// items' values.
struct DesignRelicData {
    int _id = 0;
    int _name = 0;
    SpriteData _sprite;
    int _relicGroup = 0;
    int _relicItemStartStage = 0, _relicItemEndStage = 0;  // ids of the first and the last stage
    int _contentsFunctionType = 0;
    int _contentsFunctionCondition = 0;

    std::vector<Row<DesignStageData>> GetStages() const;
    ContentsFunctionData GetFunction(float value) const {
        return {_contentsFunctionType, _contentsFunctionCondition, value};
    }

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _name, _relicGroup, _relicItemStartStage, _relicItemEndStage, _contentsFunctionType,
                    _contentsFunctionCondition);
        f.Sprite("folder", "atlas", "image", self._sprite);
    }
};

class DesignRelic : public Table<DesignRelicData> {
public:
    const std::vector<Row<Data>>& FindGroup(int relicGroup) const { return Find(_dicGroupData, relicGroup); }
    Row<Data> FindRelicFromStage(int stageId) const;
    // Returns the relic that consists of only this stage.
    Row<Data> GetArtifactStage(int stageId) const { return Find(_dicArtifactData, stageId); }

protected:
    void CalcRow(Data& row) override;

private:
    std::unordered_map<int, std::vector<Row<Data>>> _dicGroupData;
    std::unordered_map<int, Row<Data>> _dicArtifactData;
};

// The relics of a world.
struct DesignRelicGroupData {
    int _id = 0;
    int _type = 0;  // 1: shown in the list
    int _name = 0;
    int _worldId = 0;
    SpriteData _sprite;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _type, _name, _worldId);
        f.Sprite("folder", "atlas", "image", self._sprite);
    }
};

class DesignRelicGroup : public Table<DesignRelicGroupData> {
public:
    Row<Data> GetDataFromWorldId(int worldId) const { return Find(_dicWorldData, worldId); }
    Row<Data> GetDataFirst() const { return _data.empty() ? nullptr : _data[0]; }

protected:
    void CalcRow(Data& row) override { _dicWorldData.try_emplace(row._worldId, &row); }

private:
    std::unordered_map<int, Row<Data>> _dicWorldData;
};
