#include "base/numbers/TruncToInt.h"
#include "base/text/TextFormat.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/cards/PriceTag.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Faces.h"
#include "client/frame/widgets/LevelText.h"
#include "client/frame/widgets/WidgetExtension.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/belongings/PartyManager.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "rules/ContentFunction.h"
#include "rules/EventBuffManager.h"
#include "tables/battle/DesignStone.h"
#include "tables/stages/DesignStage.h"

namespace {

enum Text { notEnoughStone = 46080, highestLevel = 46081 };

}  // namespace

void BattleData::InitStoneDisplay() {
    _designStone = TableManager::Get<DesignStone>().GetData(_designStage->_useStoneId);
    _stoneSprite = Menu("Stone").Need<UISprite>();
    _stoneLabel = Menu("Stone/Count").Need<UILabel>();
    _stoneJar = Menu("Jar/Fill").Need<UISprite>();
    ResManager::SetAtlas(*_stoneSprite, _designStone->_sprite);

    SceneObject& levelUp = Menu("StoneLevelUp");
    WidgetExtension::SetButtonSprite(levelUp, _designStone->_upgradeSprite);
    ResManager::SetAtlas(levelUp.Child("Icon").Need<UISprite>(), _designStone->_sprite);
    _stoneCostLabel = levelUp.Child("Cost").Need<UILabel>();
    _stoneCostShort = levelUp.Child("Short");
    _stoneLevelLabel = levelUp.Child("Level").Need<UILabel>();
    _stoneLevelUpReady = levelUp.Child("Levelup_Ready");
    _stoneLevelUpTutorial = _stoneLevelUpReady->Child("Tutorial");
}

void BattleData::InitStone() {
    _stoneLevel = 1;
    _stone = 0;
    UpdateStoneInfo();
    _stone = static_cast<float>(_stoneMax);
    UpdateStoneCount();
}

void BattleData::UpdateStoneInfo() {
    using Type = ContentFunction::Type;
    if (BattleInfo::Instance().IsUseType(BattleInfo::UseFunctionType::TopLevelMax))
        _stoneLevel = _designStone->GetMaxLevel()->_level;
    _designStoneLevel = _designStone->GetLevel(_stoneLevel);
    _isMaxStoneLevel = !_designStone->GetLevel(_stoneLevel + 1);

    auto modified = [&](Type type, int value) {
        return ContentFunction::GetValue(type, Decimal(value), {.stage = _designStage});
    };
    auto tower = _userTower->GetDesignTower();
    const float income =
        std::max(modified(Type::stone_getValue, _designStoneLevel->_getValue).ToFloat() * tower->_stoneGetValue,
                 static_cast<float>(_designStone->GetLevel(1)->_getValue));
    const int64_t hotTime = EventBuffManager::GetBattleBuff_StoneAmountUp(
        _buffGroupList, Decimal(income), _designStage, PartyManager::Instance().GetCurrentPartyBattleCharacter());
    _stoneGetValue = hotTime > 0 ? income + static_cast<float>(hotTime) : income;
    _stoneMax =
        (modified(Type::stone_max, _designStoneLevel->_maxValue) * Decimal(tower->_stoneMaxValue)).Truncate<int>();
    _needUpgradeStoneValue =
        std::min(TruncToInt(income * static_cast<float>(_designStoneLevel->_upgradeValue)), _stoneMax);

    _stoneCostLabel->SetText(_isMaxStoneLevel ? LevelText("Max") : FormatText("{0:N0}", _needUpgradeStoneValue));
    _stoneLevelLabel->SetText(LevelText("Lv. {0}", _stoneLevel));
    Faces::Centre(Menu("StoneLevelUp/Icon"), *_stoneCostLabel);
    Faces::Centre(Menu("StoneLevelUp/Arrow"), *_stoneLevelLabel);
    _shownStone = -1;
    UpdateStoneCount();
}

void BattleData::UpdateStoneCount() {
    if (!_designStoneLevel) return;
    const int stones = WholeStones();
    if (std::exchange(_shownStone, stones) != stones) {
        _stoneLabel->SetText(fmt::format("{} / {}", stones, _stoneMax));
        _stoneJar->SetFillAmount(_stoneMax > 0 ? _stone / static_cast<float>(_stoneMax) : 0);
    }
    const bool isReady = !CheckStoneLevelUp(false);
    _stoneLevelUpReady->SetActive(isReady);
    ShowStoneShortage(!isReady && !_isMaxStoneLevel);
    if (isReady) _stoneLevelUpTutorial->SetActive(Tutorial::CheckTutorialLevel(Tutorial::Battle_Tower_LevelUp));
}

void BattleData::ShowStoneShortage(bool isShort) {
    if (_stoneCostShort->IsActiveSelf() == isShort) return;
    _stoneCostShort->SetActive(isShort);
    ColorPrice(*_stoneCostLabel, isShort);
}

int BattleData::WholeStones() const {
    return TruncToInt(_stone);
}

void BattleData::AddStoneIncome() {
    if (!_designStoneLevel) return;
    if (WholeStones() < _stoneMax) {
        _stone += _stoneGetValue * Time::Delta();
        if (WholeStones() > _stoneMax) _stone = static_cast<float>(_stoneMax);
    }
    UpdateStoneCount();
}

bool BattleData::CheckStoneLevelUp(bool isMsg) const {
    if (!_isMaxStoneLevel && WholeStones() >= _needUpgradeStoneValue) return false;
    if (isMsg) InstanceMsg::AddMsg(_isMaxStoneLevel ? highestLevel : notEnoughStone);
    return true;
}

void BattleData::StoneLevelUp() {
    if (CheckStoneLevelUp(true)) return;
    ++_stoneLevel;
    _stone -= static_cast<float>(_needUpgradeStoneValue);
    UpdateStoneInfo();
    SoundManager::Instance().PlaySE(Sound::SE___SE_Battle_StoneLevelUp);
}

void BattleData::RewardStone(int rewardStone, bool maxCheck) {
    if (maxCheck && WholeStones() >= _stoneMax) return;
    _stone += static_cast<float>(rewardStone);
    if (maxCheck && WholeStones() >= _stoneMax) _stone = static_cast<float>(_stoneMax);
    UpdateStoneCount();
}

SceneObject& BattleData::GetTowerSkillMoneyTarget() const {
    return _stoneSprite->Object();
}
