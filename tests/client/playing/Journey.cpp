#include "Journey.h"

#include "Hand.h"
#include "Spending.h"
#include "base/Contains.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/field/BattleEnemySummon.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/player/Global.h"
#include "client/player/progress/OpenContentRule.h"
#include "client/player/progress/StageManager.h"
#include "client/scenes/MainScene.h"
#include "client/stages/entry/StageEntry.h"
#include "client/stages/maps/MakeStage.h"
#include "engine/controls/UIButton.h"
#include "engine/objects/Scenes.h"
#include "engine/steps/StepsWorld.h"
#include "tables/TableManager.h"

namespace {

using WorldType = DesignWorldData::WorldType;

constexpr float glance = 0.25f;
constexpr float longestFight = 420;  // in seconds, before the player gives up
constexpr int mostResultPresses = 20;
constexpr Vec2 middle{0, -60};

int64_t CostOf(const DesignStageData& stage) {
    return StageEntry::Cost(stage, StageEntry::HotTimes()).value;
}

// Returns whether the stage is a trial that is only announced ("coming soon"), or was closed by clearing another stage.
bool IsShut(const DesignStageData& stage) {
    if (stage.GetDesignWorld()->_worldMakeType == DesignWorldData::WorldMakeType::Trial)
        return Util::Contains(stage._openStage, 1);
    return std::ranges::any_of(TableManager::Get<DesignStage>().GetDataFromWorld(stage._worldId), [&](auto& other) {
        return StageManager::Instance().IsClear(*other.second) &&
               Util::Contains(other.second->_closeStage, stage._stage);
    });
}

}  // namespace

bool Journey::MayEnter(const DesignStageData& stage) {
    auto& stages = StageManager::Instance();
    const bool isBehindGate = stage.GetDesignWorld()->_worldType != WorldType::Normal;
    if (isBehindGate && !OpenContentRule::IsOpen(OpenContentType::openMenu_Dungeon)) return false;
    return stages.IsActive(stage._worldId, true) && MakeStage::IsUnlocked(stage) && !IsShut(stage) &&
           stages.GetPlayCount(stage._worldId, stage.Number()) > 0 && !StageEntry::CheckTryCondition(stage) &&
           !StageEntry::CheckStartCondition(stage);
}

bool Journey::CanPay(const DesignStageData& stage) {
    return StageEntry::CanPay(stage, CostOf(stage));
}

bool Journey::MaySweep(const DesignStageData& stage) {
    return StageManager::Instance().IsClear(stage) && StageEntry::IsSweepOffered(stage) &&
           StageEntry::SweepsLeftToday(stage) > 0;
}

bool Journey::Play(const DesignStageData& stage) {
    OpenStage(stage);
    Chronicle::Fight record{.stageId = stage._id,
                            .isFirstVisit = !StageManager::Instance().IsClear(stage),
                            .isWon = true,
                            .heroes = Global::Instance()._inventory._char.Count()};
    const bool isSwept = MaySweep(stage);
    _chronicle.CountPurse();
    _chronicle.isFighting = true;
    if (isSwept)
        Sweep();
    else
        StartBattle();
    record.begin = _chronicle.Minutes();
    if (!isSwept) Fight(record);
    record.end = _chronicle.Minutes();

    _chronicle.closedWindows.clear();
    if (!isSwept) LeaveResult();
    _hand.ReturnTo();
    _chronicle.CountPurse();
    _chronicle.isFighting = false;
    record.windows = _chronicle.closedWindows;
    _chronicle.Add(record);
    return record.isWon;
}

void Journey::OpenStage(const DesignStageData& stage) {
    const DesignWorldData& world = *stage.GetDesignWorld();
    if (MainScene::Current()->WorldId() != world._id) EnterWorld(world);
    if (world._worldType != WorldType::Event) {
        _hand.ReturnTo();
        // Seeks the first button, because the cards beside it only show information. While the mark is out of view it
        // is folded up and has no button.
        auto findMark = [&] {
            SceneObject* mark = MainScene::Current()->GetMakeStage()->GetStage(stage.Number());
            auto* button = mark->GetBelow<UIButton>(false);
            return button ? &button->Object() : mark;
        };
        _hand.Seek(findMark, middle);
    }
    const std::string window = Hand::TopWindow();
    if (!window.starts_with("StageInfo")) _hand.GiveUp(fmt::format("stage {} does not open", stage._id));
    _hand.ReturnTo(window);
}

// Events have no map. Their stage window opens on top of the gate.
void Journey::EnterWorld(const DesignWorldData& world) {
    auto find = [](std::string path) { return [=] { return StepsWorld::First(path); }; };
    if (world._worldType != WorldType::Normal) {
        if (!StepsWorld::IsShown("Globalmenu/Dungeon")) _hand.Press("ExitButton");
        _hand.Open("WorldDungeonGate", "Globalmenu/Dungeon");
        _hand.PressIfShown(fmt::format("CategoryTab/Grid/{}/Off", world._dungeonGateCategory));
        return _hand.Seek(find(fmt::format("ScrollView/Grid/{}", world._id)), middle);
    }
    _hand.PressIfShown("ExitButton");
    if (MainScene::Current()->WorldId() == world._id) return;
    _hand.Open("World", "ChangeWorld/ChangeWorld");
    _hand.Seek(find(fmt::format("ScrollView/{}/AniRoot/On/Icon", world._id)), middle);
    _hand.Press(fmt::format("ScrollView/{}/AniRoot/Off/Icon", world._id));
}

void Journey::Sweep() {
    _hand.Press("BattleSweep/On");
    _hand.Press("StageInfo_Sweep/**/Sell");
}

// The game preselects the quick march even if the player has none left. It then asks once, and the next press starts
// the battle without it.
void Journey::StartBattle() {
    const std::string window = Hand::TopWindow();
    _spending.SetParty();
    _hand.Press("BattleStart");
    if (Hand::TopWindow() == "StageItemUse") {
        _hand.ReturnTo(window);
        _hand.Press("BattleStart");
    }
    _hand.Do("wait scene Battle");
}

void Journey::Fight(Chronicle::Fight& record) {
    const BattleData& fight = *BattleData::Current();
    Tactic tactic = _tactic;
    const auto [looksOn, press] = tactic.GetPace();
    float lookedOn = 0;
    std::optional<float> entrance;
    while (!fight._isBattleEnd) {
        if (!entrance && Tactic::HasTargetCome(fight)) entrance = fight._enemySummon->GetTime();
        if (_hand.FollowTutorial()) continue;
        if (fight._enemySummon->GetTime() > longestFight) {
            _hand.Press("Menu/Pause");
            _hand.Press("GiveUp");
            _hand.PressIfShown("Background/Yes");
            break;
        }
        const std::string button = fight._isPlay && lookedOn >= looksOn ? tactic.NextPress(fight) : "";
        if (button.empty()) {
            _hand.Wait(glance);
            if (fight._isPlay) lookedOn += glance;
        } else {
            _hand.PressInBattle(button);
            _hand.Wait(press - Hand::pressSeconds);
        }
    }
    record.seconds = fight._enemySummon->GetTime();
    if (entrance) record.target = (record.seconds - *entrance) / (1 + BattleHelp::fasterBy);
    record.towerLeft = static_cast<float>(fight._userTower->_hp) / static_cast<float>(fight._userTower->_hpMax);
    _hand.Do("wait popup BattleResult");
    record.isWon = fight._result == BattleData::Result::Win;
}

void Journey::LeaveResult() {
    _hand.Wait(Hand::pressSeconds);
    for (int press = 0; Scenes::ActiveName() == "Battle"; ++press) {
        if (press == mostResultPresses) _hand.GiveUp("the result does not close");
        _hand.ReturnTo("BattleResult");
        _hand.Do("tap if BattleResult/Buttons/Close");
        _hand.Wait(Hand::pressSeconds);
        _hand.Do("wait idle");
    }
    _hand.Do("wait scene Main");
    _hand.Do("wait idle");
}
