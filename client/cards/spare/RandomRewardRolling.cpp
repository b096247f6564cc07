#include "client/cards/spare/RandomRewardRolling.h"

#include "base/numbers/Random.h"
#include "client/cards/ItemCard.h"
#include "engine/objects/SceneObject.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignStage.h"

namespace {

constexpr int flicks = 10;
constexpr float flickTime = 0.1f;

}  // namespace

void RandomRewardRolling::Init(const ItemReward& reward, int stageId, RandomRewardRollingDelegate del) {
    _delegate = std::move(del);
    _rollingRewards = TableManager::Get<DesignStage>().GetData(stageId)->GetRewardList();
    auto listed = std::ranges::find(_rollingRewards, reward._itemId, &ItemReward::_itemId);
    _finish = listed == _rollingRewards.end() ? reward : *listed;
    _rollingCount = _rollingRewards.empty() ? 0 : flicks;
    CancelInvoke(&RandomRewardRolling::RandomRolling);
    RandomRolling();
}

void RandomRewardRolling::RandomRolling() {
    auto& card = Object().Need<ItemCard>();
    if (_rollingCount == 0) {
        card.SetCard(_finish.GetItem());
        return _delegate();
    }
    --_rollingCount;
    card.SetCard(_rollingRewards[Util::Next(0, static_cast<int>(_rollingRewards.size()))].GetItem());
    Invoke(&RandomRewardRolling::RandomRolling, flickTime);
}
