#pragma once

#include <span>

#include "tables/reading/TableBase.h"

// The item that a stage contributes to a relic. All lists have one entry per grade.
struct DesignRelicItemData {
    int _id = 0;
    std::vector<int> _grades;
    std::vector<int> _seeds;
    std::vector<float> _contentsFunctionValue;
    std::vector<int> _rewardClearCount;  // number of clears after which the grade is guaranteed

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _contentsFunctionValue, _rewardClearCount);
        f("grade", self._grades);
        f("seed", self._seeds);
    }

    // Draws either the first grade or one above `curGrade`. `additionSeed` is added to the seeds and may be shorter
    // than them.
    int GetRandomGrade(int curGrade, std::span<const int> additionSeed) const;
    int GetMaxGrade() const { return _grades.empty() ? 0 : _grades.back(); }
    float GetContentsFunctionValue(int grade) const;
    int GetGradeRewardClearCount(int playCount) const;
};
class DesignRelicItem : public Table<DesignRelicItemData> {};

struct DesignRelicItemGradeData {
    int _grade = 0;
    int _name = 0;
    SpriteData _clearSprite;  // mark of a stage that was cleared with this grade

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_grade, _name);
        f.Sprite("clearFolder", "clearAtlas", "clearImage", self._clearSprite);
    }
};
class DesignRelicItemGrade : public Table<DesignRelicItemGradeData, &DesignRelicItemGradeData::_grade> {};
