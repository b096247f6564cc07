#include "base/Decimal.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignRelic.h"
#include "tables/stages/DesignRelicItem.h"

namespace {

std::vector<Row<DesignStageData>> GetStages(const DesignRelicData& relic) {
    return TableManager::Get<DesignStage>().FindStage(relic._relicItemStartStage, relic._relicItemEndStage);
}

ContentsFunctionData GetFunction(const DesignRelicData& relic, float value) {
    return {relic._contentsFunctionType, relic._contentsFunctionCondition, value};
}

}  // namespace

float StageManager::GetRelicValue(int relicId) const {
    Decimal value;
    for (auto& designStage : GetStages(*TableManager::Get<DesignRelic>().GetData(relicId))) {
        auto stage = GetStage(*designStage);
        if (!stage || stage->_relicGrade < 1) return 0;
        auto item = TableManager::Get<DesignRelicItem>().GetData(designStage->_rewardRelicItem);
        if (item) value += Decimal(item->GetContentsFunctionValue(stage->_relicGrade));
    }
    return value.ToFloat();
}

int StageManager::IsActiveRelic(int worldId, StageNumber stage) const {
    auto designStage = TableManager::Get<DesignStage>().GetStage(worldId, stage);
    if (!designStage || !designStage->IsRelicReward()) return 0;
    auto relic = TableManager::Get<DesignRelic>().FindRelicFromStage(designStage->_id);
    if (!relic) return 0;
    bool isComplete = std::ranges::all_of(GetStages(*relic), [this](auto row) { return GetRelicGrade(*row) > 0; });
    return isComplete ? relic->_id : 0;
}

std::string StageManager::GetRelicDesc(int relicId) const {
    auto relic = TableManager::Get<DesignRelic>().GetData(relicId);
    return TableManager::GetContentsFunctionDesc(GetFunction(*relic, GetRelicValue(relicId)));
}

std::string StageManager::GetRelicDescTrial(int relicId, const DesignStageData& designStage) const {
    auto relic = TableManager::Get<DesignRelic>().GetData(relicId);
    auto item = TableManager::Get<DesignRelicItem>().GetData(designStage._rewardRelicItem);
    const float value = item->GetContentsFunctionValue(item->GetMaxGrade());
    return TableManager::GetContentsFunctionDesc(GetFunction(*relic, value));
}

void StageManager::UpdateContentsFunction() const {
    AccountFunctions::Functions functions;
    for (auto& group : TableManager::Get<DesignRelicGroup>()._data) {
        for (auto& relic : TableManager::Get<DesignRelic>().FindGroup(group->_id)) {
            const float value = GetRelicValue(relic->_id);
            if (value != 0) functions.push_back(GetFunction(*relic, value));
        }
    }
    Global::Instance()._accountFunctions.Set(AccountFunctions::Relic, std::move(functions));
}
