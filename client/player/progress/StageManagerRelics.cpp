#include "client/player/progress/StageManager.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignRelic.h"
#include "tables/stages/DesignRelicItem.h"

std::string StageManager::GetRelicDesc(int relicId) const {
    auto relic = TableManager::Get<DesignRelic>().GetData(relicId);
    float value = GetRelicValue(relicId);
    if (value == 0) {  // incomplete: show the least it will do once complete, given the pieces owned so far
        for (auto& stage : relic->GetStages())
            if (auto item = TableManager::Get<DesignRelicItem>().GetData(stage->_rewardRelicItem))
                value += item->GetContentsFunctionValue(std::max(1, GetRelicGrade(*stage)));
    }
    return TableManager::GetContentsFunctionDesc(relic->GetFunction(value));
}

std::string StageManager::GetRelicDescTrial(int relicId, const DesignStageData& designStage) const {
    auto relic = TableManager::Get<DesignRelic>().GetData(relicId);
    auto item = TableManager::Get<DesignRelicItem>().GetData(designStage._rewardRelicItem);
    const float value = item->GetContentsFunctionValue(item->GetMaxGrade());
    return TableManager::GetContentsFunctionDesc(relic->GetFunction(value));
}
