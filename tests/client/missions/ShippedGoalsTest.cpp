#include <fmt/ranges.h>

#include "base/time/Clock.h"
#include "base/time/GameClock.h"
#include "client/battle/BattleMissions.h"
#include "client/battle/field/BattleCalcData.h"
#include "client/characters/CharacterRequests.h"
#include "client/frame/windows/PopupManager.h"
#include "client/items/ItemRequests.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/missions/SpecialMissionManager.h"
#include "client/player/BattleInfo.h"
#include "client/player/GlobalFacts.h"
#include "client/player/belongings/AddToInventory.h"
#include "client/player/progress/StageManager.h"
#include "client/tower/TowerRequests.h"
#include "protocol/requests/BattleRecords.h"
#include "support/Edit.h"
#include "support/client/ContentFixture.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/characters/DesignUpgrade.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/stages/DesignStage.h"

namespace {

using enum DesignCriteriaData::TYPE;

// Lets the test deliver a response without sending the request.
template <class Request>
struct Answered : Request {
    using Request::Ack;
};

// A player who owns everything does everything there is to do, one day after the other. If a goal is still open and
// made no progress on the last day, it can never be met: nothing counts it, its conditions never hold, or there isn't
// enough of it.
class ShippedGoalsTest : public ContentFixture {
protected:
    ShippedGoalsTest() {
        PlayerFacts::Install(&_facts);
        MissionProgress::Install(nullptr);
        Global& player = Global::Instance();
        player._User._id = 1;
        player._User._exp = TableManager::Get<DesignTeamLevel>().GetMaxLevel()->StartExp();
        player._towerManager._tower._level = TableManager::Get<DesignTower>().GetTypeList(1).size();
        for (auto stage : TableManager::Get<DesignStage>()._data) {
            Stage record;
            record._worldId = stage->_worldId, record._stage = stage->_stage;
            record._playCount = record._relicGrade = 1;
            StageManager::Instance().SetStage(record);
        }
        for (auto item : TableManager::Get<DesignItem>()._data)
            if (item->_useFunctionType == DesignItemData::UseFunctionType::Character_Summon)
                heroes.push_back(GiveHero(item->_useFunctionValue));
        for (auto upgrade : TableManager::Get<DesignUpgrade>()._data)
            player._upgrades[upgrade->_id] = {upgrade->_id, upgrade->_id, upgrade->MaxLevel()};
    }
    ~ShippedGoalsTest() override {
        MissionProgressManager::Instance().Clear();
        MissionListManager::Instance().Clear();
        SpecialMissionManager::Instance().Clear();
        StageManager::Instance() = {};
        BattleInfo::Instance().Init();
        PlayerFacts::Install(nullptr);
    }

    // Starts all passes, the boards up to this step, and each achievement at this step or its last one.
    void Begin(int step) {
        counter.Clear();
        lists.Clear();
        std::vector<MissionData> missions;
        for (auto row : TableManager::Get<DesignMission>()._data)
            if (row->_step <= step) missions.emplace_back(*row, Util::GetCurrentTime());
        lists.SetMissionList(missions, true);
        for (auto row : TableManager::Get<DesignAchievement>()._data)
            if (row->_step <= step) lists.SetAchievement({*row, Util::GetCurrentTime()});
        for (auto row : TableManager::Get<DesignSpecialMission>()._data) {
            Edit(row)._startDate = DateTime::MinValue;  // active in every season
            passes.AddSpecialMissionGroup({._specialMissionId = row->_id, ._endDate = DateTime::MaxValue});
        }
    }

    void LiveThroughADay() {
        Clock::Hold(Clock::UtcNow().AddDays(1));
        Global::Instance().CheckLoginMission();
        Fight();
        RaiseHeroes();
        Build();
        Trade();
        Summon();
        counter.CheckHoldings();
        // In the game, windows and services count the rest. Only Gacha_Buy_Target has a condition.
        for (int type : {Shop_Buy, Ads_Count, Get_Mail_Count, Change_Scene_Count, Change_Party_Count, Gacha_Buy_Count,
                         Gacha_Get_Item_Count, Account_Connect_Count})
            counter.AddMissionProgress(type, 1);
        for (int offer = 1; offer < 100; ++offer) counter.AddMissionProgress(Gacha_Buy_Target, 1, offer);
    }

    // Returns the goals that aren't reached yet, with their progress.
    std::map<std::string, int64_t> Open() const {
        std::map<std::string, int64_t> open;
        for (auto row : TableManager::Get<DesignMissionList>()._data) {
            const int64_t value = lists.GetMissionProgressValue(*row);
            if (lists.GetMission(row->_missionId) && row->_complete != 1 && value < row->_criteriaData._value)
                open[fmt::format("task {} ({})", row->_id, row->_criteriaData._type)] = value;
        }
        for (auto row : TableManager::Get<DesignAchievement>()._data) {
            auto held = lists.GetAchievement(row->_stepGroup);
            if (held->_step == row->_step && !held->IsCondition())
                open[fmt::format("achievement {} ({})", row->_id, row->_criteriaData._type)] = held->_curValue;
        }
        for (auto row : TableManager::Get<DesignSpecialMission>()._data)
            if (row->_criteriaType != Login_Day_Count &&  // only the server counts these
                !row->CheckCriteria(row->_criteriaValue.back(), row->_criteriaCondition))
                open[fmt::format("pass {} ({})", row->_id, row->_criteriaType)] =
                    passes.GetSpecialMissionGroup(row->_id)->_lastValue;
        return open;
    }

    // Raises all heroes to where the automatic player's best heroes are when this board begins. A goal to reach a level
    // or star that they already have comes too late.
    void RaiseAsFarAs(const DesignMissionData& board) {
        using enum PlayerCondition::ConditionType;
        const bool isBeyondWorldTwo = board._conditionType == Stage && board._conditionValue > 200;
        const bool isSomeDaysIn = board._conditionType != None && board._conditionType != All;
        for (auto& hero : heroes) {
            hero->_level = isBeyondWorldTwo ? 30 : isSomeDaysIn ? 14 : 1;
            hero->_grade = isBeyondWorldTwo ? 3 : isSomeDaysIn ? 2 : 1;
            hero->_enchantLevel = isBeyondWorldTwo ? 3 : 0;
        }
    }

    std::vector<Shared<Character>> heroes;
    MissionProgressManager& counter = MissionProgressManager::Instance();
    MissionListManager& lists = MissionListManager::Instance();
    SpecialMissionManager& passes = SpecialMissionManager::Instance();

private:
    template <class Request>
    static Answered<Request>& Make() {
        return Root().Add<Answered<Request>>();
    }

    void Fight() {
        auto& items = TableManager::Get<DesignItem>();
        BattleInfo::Instance()._useItem.clear();
        for (auto item : items._data)
            if (items.FindInGameUseItem(item->_useFunctionType) == item)
                BattleInfo::Instance()._useItem.push_back(item->_id);

        BattleStageAck win;
        win._battleResult = BattleStageReq::Win;
        win._getExp = 1;
        win._firstRewards = {{1, 1}};
        for (auto item : items._data) win._rewardList.push_back({item->_id, 1});
        win._specificRewardList = win._rewardList;
        for (auto stage : TableManager::Get<DesignStage>()._data) {
            BattleMissions::CountReport(*stage, win, 1);
            BattleMissions::CountReport(*stage, {}, 1);
        }

        auto& counters = Root().Add<BattleCalcData>();
        for (auto& hero : heroes) {
            using enum BattleCalcData::Type;
            auto row = hero->GetDesignCharacter();
            for (auto [type, key] :
                 {std::pair{TowerSkillCount, 0}, std::pair{KillCount, 0}, std::pair{SummonCount, 0},
                  std::pair{SummonAttributeCount, row->_attribute}, std::pair{SummonNationCount, row->_nation},
                  std::pair{SummonFameCount, row->_fame}, std::pair{SummonPriceCount, hero->GetSummonPrice(nullptr)},
                  std::pair{SummonTarget, row->_id}})
                counters.AddValue(type, key);
        }
        BattleMissions::CountFight(counters);
    }

    template <class Request>
    static void Raise(const Character& hero, int Character::* stat, int most) {
        for (int value = hero.*stat + 1; value <= most; ++value) {
            auto& answer = Make<Request>();
            auto raised = MakeShared<Character>(hero);
            (*raised).*stat = value;
            answer.GetReq()._char = raised;
            answer.GetAck()._chars = {raised};
            answer.Ack();
        }
        PopupManager::Instance().CloseAllPopup();
    }

    // Summons all heroes from their sketches.
    void Summon() const {
        for (auto& hero : heroes) {
            auto& answer = Make<WWWUseItem>();
            answer.GetAck()._chars = {MakeShared<Character>(*hero)};
            answer.Ack();
        }
        PopupManager::Instance().CloseAllPopup();
    }

    void RaiseHeroes() const {
        for (auto& hero : heroes) {
            auto row = hero->GetDesignCharacter();
            auto& grades = TableManager::Get<DesignCharacterUpgrade>();
            Raise<WWWUpLevelCharacter>(*hero, &Character::_level, grades.FindMaxLevel(row->_upgradeType));
            Raise<WWWUpGradeCharacter>(*hero, &Character::_grade, grades.GetMax(row->_upgradeType));
            Raise<WWWUpEnchantCharacter>(
                *hero, &Character::_enchantLevel,
                std::ssize(TableManager::Get<DesignCharacterEnchant>().GetTypeList(row->_enchantType)));
        }
    }

    static void Build() {
        auto& tower = Make<WWWLevelUpTower>();
        tower.GetAck()._tower = Global::Instance()._towerManager._tower;
        tower.Ack();
        for (auto& [id, upgrade] : std::map(Global::Instance()._upgrades.begin(), Global::Instance()._upgrades.end())) {
            auto& answer = Make<WWWUpUpgrade>();
            answer.GetAck()._data = {upgrade};
            answer.Ack();
        }
    }

    // Gets 1000 of every item and spends them.
    void Trade() const {
        inventory.LoadItemMissionList();
        for (auto row : TableManager::Get<DesignItem>()._data)
            for (auto [before, after] : {std::pair{0, 1000}, std::pair{1000, 0}}) {
                auto item = ItemReward{row->_id, after}.GetItem();
                item->_prevCount = before, item->_count = after;
                if (auto money = std::dynamic_pointer_cast<ItemMoney>(item))
                    AddToInventory({}, {money});
                else
                    AddToInventory({item}, {});
            }
    }

    GlobalFacts _facts;
};

TEST_F(ShippedGoalsTest, EachCanBeReached) {
    int steps = 1;
    for (auto row : TableManager::Get<DesignAchievement>()._data) steps = std::max(steps, row->_step);
    for (int step = 1; step <= steps; ++step) {
        Begin(step);
        LiveThroughADay();
        const auto before = Open();
        LiveThroughADay();
        for (auto& [goal, value] : Open()) EXPECT_GT(value, before.contains(goal) ? before.at(goal) : 0) << goal;
    }
}

TEST_F(ShippedGoalsTest, NoMissionBoardStartsTooLateForItsTasks) {
    for (auto board : TableManager::Get<DesignMission>()._data) {
        Begin(std::max(1, board->_step));
        RaiseAsFarAs(*board);
        LiveThroughADay();
        for (auto task : TableManager::Get<DesignMissionList>().GetMissionListWithMissionId(board->_id))
            EXPECT_TRUE(task->_complete == 1 || lists.GetMissionProgressValue(*task) > 0) << "task " << task->_id;
    }
}

}  // namespace
