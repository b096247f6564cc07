#include "client/player/progress/StageManager.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignRelic.h"
#include "tables/stages/DesignRelicItem.h"

namespace {

ContentsFunctionData GetFunction(const DesignRelicData& relic, float value) {
    return {relic._contentsFunctionType, relic._contentsFunctionCondition, value};
}

}  // namespace

std::string StageManager::GetRelicDesc(int relicId) const {
    auto relic = TableManager::Get<DesignRelic>().GetData(relicId);
    float value = GetRelicValue(relicId);
    if (value == 0) {  // it lacks a piece, and tells the least that it will do once it is whole
        auto& stages = TableManager::Get<DesignStage>();
        for (auto& stage : stages.FindStage(relic->_relicItemStartStage, relic->_relicItemEndStage))
            if (auto item = TableManager::Get<DesignRelicItem>().GetData(stage->_rewardRelicItem))
                value += item->GetContentsFunctionValue(1);
    }
    return TableManager::GetContentsFunctionDesc(GetFunction(*relic, value));
}

std::string StageManager::GetRelicDescTrial(int relicId, const DesignStageData& designStage) const {
    auto relic = TableManager::Get<DesignRelic>().GetData(relicId);
    auto item = TableManager::Get<DesignRelicItem>().GetData(designStage._rewardRelicItem);
    const float value = item->GetContentsFunctionValue(item->GetMaxGrade());
    return TableManager::GetContentsFunctionDesc(GetFunction(*relic, value));
}
