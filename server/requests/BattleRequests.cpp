#include <set>
#include "base/Contains.h"
#include "base/text/IdList.h"
#include "protocol/owned/Party.h"
#include "protocol/owned/Tower.h"
#include "protocol/requests/BattleRecords.h"
#include "rules/Fights.h"
#include "rules/Modifiers.h"
#include "rules/StageEntryCost.h"
#include "rules/StageProgress.h"
#include "rules/Sweeps.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/HotTimes.h"
#include "server/state/StoredRecords.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignRelicItem.h"

namespace {

using UseType = DesignItemData::UseFunctionType;
using MakeType = DesignWorldData::WorldMakeType;
using ClearLimit = DesignWorldData::ClearLimit;
using Rewards = Player::Rewards;

void Append(Rewards& list, const Rewards& more) {
    list.insert(list.end(), more.begin(), more.end());
}

EventBuffManager::Party PartyInUse(const Player& player) {
    EventBuffManager::Party members;
    auto party = player.Find<Party>(player.User()._partySlot);
    for (auto& character : player.Heroes())
        if (party && Util::Contains(party->_charIdxList, character->_idx)) members.push_back(character);
    return members;
}

// Checks a reported battle or sweep, and stores its results. A battle is one run of a stage. A sweep is one or more
// runs without a fight.
class Report {
public:
    Report(Visit& visit, const BattleStageReq& request, BattleStageAck& answer)
        : _player(visit.player),
          _now(visit.now),
          _request(request),
          _answer(answer),
          _row(RequireValid(TableManager::Get<DesignStage>().GetStage(request._worldId, request._stage))),
          _world(*RequireValid(_row->GetDesignWorld())),
          _progress(_player.Stages()),
          _hotTimes(IsSweep() ? HotTimes::Of(request, _now) : HotTimes::Running(request, _now)),
          _party(PartyInUse(_player)) {}

    void Check() const;
    void Process();

private:
    bool IsSweep() const { return _request._sweepCount != 0; }
    bool IsWin() const { return _request._battleResult == BattleStageReq::Win; }
    bool IsTrial() const { return _world.IsTrial(); }
    bool IsReachable() const;
    void CheckSweep() const;

    int64_t Cost() const;
    void PayItems();
    bool IsUsed(UseType type) const { return Util::Contains(_usedTypes, type); }

    void CountWin();
    void EarnExp();
    void EarnRewards();
    ItemReward Modified(ItemReward reward) const;
    bool IsDoubled(const ItemReward& reward) const;
    void DrawRelic();
    void RaiseRelic(int grade);
    void EarnFirstClear();
    void GrantAll();

    Player& _player;
    const DateTime _now;
    const BattleStageReq& _request;
    BattleStageAck& _answer;
    const Row<DesignStageData> _row;
    const DesignWorldData& _world;
    const StageProgress _progress;  // as it was before this report
    const HotTimes::Groups _hotTimes;
    const EventBuffManager::Party _party;

    Stage _record;
    std::vector<UseType> _usedTypes;  // in the current run
};

void Report::Check() const {
    RequireValid(IsWin() || (_request._battleResult == BattleStageReq::Lose && !IsSweep()));
    RequireValid(_request._sweepCount >= 0 && _request._sweepCount <= Sweeps::maxRuns);

    Require(_progress.IsOpen(_world._id));
    Require(IsSweep() ? _progress.IsActiveAt(_world._id, _now) : Fights::CanBeReported(_progress, _world._id, _now));
    if (!_progress.IsClear(*_row)) {
        Require(IsReachable());
        Require(
            _progress.MeetsTryCondition(*_row, _player.TeamLevel(), _player.Find<Tower>().value_or(Tower())._level));
    }
    if (_world._clearLimit != ClearLimit::None)
        Require(_progress.GetPlayCount(_world._id, _row->Number()) >= std::max(_request._sweepCount, 1));
    if (IsSweep()) CheckSweep();
}

bool Report::IsReachable() const {
    if (IsTrial()) return true;
    if (_world._worldMakeType != MakeType::Fragment) return _progress.IsCurrent(_world._id, _row->Number());
    return _progress.IsOpen(*_row) && !Util::Contains(_progress.GetClosed(_world._id), _row->Number());
}

void Report::CheckSweep() const {
    const Stage* record = _progress.GetStage(*_row);
    Require(Sweeps::IsOffered(*_row, record));
    Require(_request._sweepCount <= Sweeps::LeftToday(*_row, record, _now));
}

void Report::Process() {
    const int64_t cost = Cost();
    _answer._battleResult = _request._battleResult;
    _record = _player.Find<Stage>(_row->_id).value_or(Stage());
    _player.SeedDraws();

    for (int run = 0; run < std::max(_request._sweepCount, 1); ++run) {
        if (cost > 0) _player.Pay(ItemReward{_row->_needItemType, cost});
        PayItems();
        if (!IsWin()) return;
        CountWin();
        if (IsTrial()) continue;  // trials are free, and give rewards only for the first win
        EarnExp();
        EarnRewards();
        DrawRelic();
        if (_request._stopRelicGrade > 0 && _answer._relicItemGrade >= _request._stopRelicGrade) break;
    }
    if (!_progress.IsClear(*_row)) EarnFirstClear();
    _player.Put(_row->_id, _record);
    if (_answer._isRelicGet)
        _player.Put(0, RelicOfLastWin{_row->_id});
    else
        _player.Erase<RelicOfLastWin>(0);
    _answer._stage = MakeShared<Stage>(_record);
    _answer._listWorld = _player.All<World>();
    GrantAll();
}

// A hot time that made the battle cheaper may have ended before the report, which names only those that are still
// active. So all hot times of the last hour count; no battle takes that long.
int64_t Report::Cost() const {
    const auto hotTimes = IsSweep() ? _hotTimes : HotTimes::Since(_now.AddHours(-1), _now);
    return StageEntryCost::Get(*_row, hotTimes, _party, _progress, _player.Modifiers()).value;
}

void Report::PayItems() {
    auto& battleItems = TableManager::Get<DesignItem>()._dicDataInGameUse;
    _usedTypes.clear();
    for (int itemId : std::set(_request._useItem.begin(), _request._useItem.end())) {
        auto item = battleItems.find(itemId);
        if (item == battleItems.end() || Util::Contains(_row->_banItem, itemId) || _player.Count(itemId) < 1) continue;
        _player.Pay(ItemReward{itemId, 1});
        _usedTypes.push_back(item->second->_useFunctionType);
    }
}

void Report::CountWin() {
    if (_record._idx == 0)
        _record = {._idx = _player.NextIdx(),
                   ._userId = _player.User()._id,
                   ._worldId = _world._id,
                   ._stage = _row->_stage,
                   ._clearTime = _now,
                   ._updateTime = _now,
                   ._dailySweepResetTime = _now};
    ++_record._playCount;
    _record._updateTime = _now;
    if (IsSweep()) {
        _record._dailySweepCount = _record.DailySweepCount(_now) + 1;
        _record._dailySweepResetTime = _now;
    }
    auto world = _player.Find<World>(_world._id);
    _player.Put(_world._id, World{_world._id, (world ? world->PlayCount(_now) : 0) + 1, _now});
}

void Report::EarnExp() {
    int64_t exp =
        Modifiers::Apply(_player.Modifiers(), ContentFunction::Type::stage_exp, _row->_rewardTeamExp, {.stage = _row});
    if (IsUsed(UseType::ExpReward_Up)) exp *= BattleHelp::rewardFactor;
    _answer._getExp += exp;
    _answer._getEventBuffExp += EventBuffManager::GetBattleBuff_ExpUp(_hotTimes, exp, _row, _party);
}

void Report::EarnRewards() {
    auto earn = [&](const ItemReward& reward, Rewards& list, EventBuff::type hotTime, Rewards& onTop) {
        list.push_back(reward);
        Append(onTop, EventBuffManager::GetBattleBuff_RewardUp(_hotTimes, hotTime, {reward}, _row, _party));
    };
    for (auto& reward : MakeRewards(_row->_fixedRewardItemType, _row->_fixedRewardItemValue))
        _answer._fixedRewardList.push_back(Modified(reward));

    if (auto drawn = _row->GetRandomReward(); drawn && drawn->_itemId > 0) {
        ItemReward reward = Modified(*drawn);
        if (IsUsed(UseType::RandomItemReward_Up)) reward._count *= BattleHelp::rewardFactor;
        if (IsDoubled(reward)) reward._count *= 2;
        earn(reward, _answer._rewardList, EventBuff::type::random_reward_up, _answer._getEventBuffRewardList);
    }
    if (auto drawn = _row->GetRandomSpecificReward(IsUsed(UseType::SpecialItemReward_Up)); drawn && drawn->_itemId > 0)
        earn(Modified(*drawn), _answer._specificRewardList, EventBuff::type::specific_reward_up,
             _answer._getEventBuffSpecificRewardList);
}

ItemReward Report::Modified(ItemReward reward) const {
    if (reward._itemId == DesignItem::_moneyId)
        reward._count =
            Modifiers::Apply(_player.Modifiers(), ContentFunction::Type::stage_gold, reward._count, {.stage = _row});
    return reward;
}

bool Report::IsDoubled(const ItemReward& reward) const {
    auto kinds = _player.FindSave(ClientSave::StageRandomRewardDouble);
    return kinds && Util::Contains(ReadIdList(kinds->_value), reward.GetDesignItem()->_randomRewardType);
}

void Report::DrawRelic() {
    if (!_row->IsRelicReward()) return;
    auto relic = TableManager::Get<DesignRelicItem>().GetData(_row->_rewardRelicItem);
    int grade = relic->GetRandomGrade(_record._relicGrade,
                                      EventBuffManager::GetBattleBuff_RelicRatioUp(_hotTimes, relic, _row, _party));
    grade = std::max(grade, relic->GetGradeRewardClearCount(_record._playCount));
    if (grade > _record._relicGrade && IsUsed(UseType::RelicItemGrade_Up)) grade += BattleHelp::relicGrades;
    RaiseRelic(std::min(grade, relic->GetMaxGrade()));
}

void Report::RaiseRelic(int grade) {
    if (grade <= _record._relicGrade) return;
    _record._relicGrade = _answer._relicItemGrade = grade;
    _answer._relicItem = _row->_rewardRelicItem;
    _answer._isRelicGet = true;
}

void Report::EarnFirstClear() {
    if (_row->_firstRewardItemType > 0)
        _answer._firstRewards.push_back({_row->_firstRewardItemType, _row->_firstRewardItemValue});
    if (IsTrial() && _row->IsRelicReward())
        RaiseRelic(TableManager::Get<DesignRelicItem>().GetData(_row->_rewardRelicItem)->GetMaxGrade());

    const auto stageCount = std::ssize(TableManager::Get<DesignStage>().GetDataFromWorld(_world._id));
    if (_progress.IsClearCount(_world._id) + 1 == stageCount && _world._rewardItemType > 0)
        _player.Mail({{_world._rewardItemType, _world._rewardItemValue}}, MailRow::Reward);
}

void Report::GrantAll() {
    Rewards all;
    for (auto* list :
         {&_answer._fixedRewardList, &_answer._rewardList, &_answer._specificRewardList,
          &_answer._getEventBuffRewardList, &_answer._getEventBuffSpecificRewardList, &_answer._firstRewards})
        Append(all, *list);
    _player.Grant(all);
    _player.GrantExp(_answer._getExp + _answer._getEventBuffExp);
}

// Stores nothing, because a battle counts only once its result is reported.
void BattleStart(Visit&, const BattleStartReq&, BattleStartAck&) {}

void BattleStage(Visit& visit, const BattleStageReq& request, BattleStageAck& answer) {
    Report report(visit, request, answer);
    report.Check();
    report.Process();
    // A battle that has been fought counts, even if the game showed an old price.
    if (request._sweepCount == 0) visit.usesShownPrice = false;
    visit.player.TakeChanges(answer);
}

}  // namespace

void AddBattleRequests(GameServer& server) {
    server.Add(BattleStart);
    server.Add(BattleStage);
}
