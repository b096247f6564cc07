#include "AutoPlayer.h"

#include "base/Contains.h"
#include "client/player/progress/StageManager.h"
#include "tables/TableManager.h"

namespace {

bool IsOnRoad(const DesignStageData& stage) {
    return stage._id <= AutoPlayer::lastStage;
}

bool Gives(const DesignStageData& stage, int itemId) {
    return Util::Contains(stage._rewardItemType, itemId) || Util::Contains(stage._randomRewardItemType, itemId) ||
           Util::Contains(stage._fixedRewardItemType, itemId);
}

}  // namespace

AutoPlayer::AutoPlayer(Chronicle& chronicle, Tactic tactic)
    : _chronicle(chronicle),
      _hand(chronicle),
      _claims(_hand, chronicle),
      _spending(_hand, chronicle),
      _journey(_hand, chronicle, _spending, tactic) {}

void AutoPlayer::PlayUntil(const std::function<bool()>& isDone) {
    _hand.ReturnTo();
    while (!isDone()) {
        _chronicle.LookAtMap();
        // A new player wants to see a battle first.
        if (!_chronicle.fights.empty()) {
            _claims.TakeAll();
            if (_spendsGems) _spending.SpendGems();
            _spending.SummonHeroes();
            _spending.Grow();
        }
        const StageRow stage = ChooseStage();
        if (!Journey::CanPay(*stage)) return void(++_chronicle.waitsForCandles);
        Remember(*stage, _journey.Play(*stage));
    }
}

AutoPlayer::StageRow AutoPlayer::ChooseStage() {
    auto isInNewWorld = [](auto& stage) {
        return !IsOnRoad(stage) && StageManager::Instance().IsClearCount(stage._worldId) == 0;
    };
    if (auto stage = FirstUncleared(isInNewWorld); stage && _isCurious) return stage;
    if (auto stage = FirstUncleared(IsOnRoad); stage && _detoursLeft == 0) return stage;
    if (auto stage = FirstUncleared(std::not_fn(IsOnRoad))) return stage;
    return BestReplay();
}

// Returns the stage with the weakest monsters among the wanted ones.
AutoPlayer::StageRow AutoPlayer::FirstUncleared(const std::function<bool(const DesignStageData&)>& isWanted) const {
    StageRow best;
    for (auto stage : TableManager::Get<DesignStage>()._data) {
        if (!isWanted(*stage) || StageManager::Instance().IsClear(*stage) || _tooHard.contains(stage->_id)) continue;
        if (Journey::MayEnter(*stage) && (!best || stage->_enemyPlusLevel < best->_enemyPlusLevel)) best = stage;
    }
    return best;
}

// Returns a cleared stage that gives the most wanted material, or if there is none, any cleared stage. Prefers stages
// that can be swept, then those that give the most experience.
AutoPlayer::StageRow AutoPlayer::BestReplay() {
    std::vector<StageRow> cleared;
    for (auto stage : TableManager::Get<DesignStage>()._data) {
        const bool hasMap = stage->GetDesignWorld()->_worldType != DesignWorldData::WorldType::Event;
        if (hasMap && StageManager::Instance().IsClear(*stage) && stage->_needItemValue > 0 &&
            Journey::MayEnter(*stage) && !_tooHard.contains(stage->_id))
            cleared.push_back(stage);
    }
    if (cleared.empty()) return FirstUncleared(IsOnRoad);
    std::ranges::stable_sort(cleared, std::greater(),
                             [](auto stage) { return std::pair(Journey::MaySweep(*stage), stage->_rewardTeamExp); });
    for (int itemId : _spending.LackingMaterials())
        for (auto stage : cleared)
            if (Gives(*stage, itemId)) return stage;
    return cleared.front();
}

// More defeats in a row mean more detours before the next try, up to ten.
void AutoPlayer::Remember(const DesignStageData& stage, bool isWon) {
    const bool wasTry = IsOnRoad(stage) && _chronicle.fights.back().isFirstVisit;
    if (wasTry) {
        _defeats = isWon ? 0 : _defeats + 1;
        _detoursLeft = isWon ? 0 : _defeats < 3 ? _defeats + 1 : 10;
        return;
    }
    if (!isWon) _tooHard.insert(stage._id);
    _detoursLeft = std::max(0, _detoursLeft - 1);
}
