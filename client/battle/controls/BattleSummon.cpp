#include "client/battle/controls/BattleSummon.h"

#include "base/numbers/TruncToInt.h"
#include "client/battle/field/BattleData.h"
#include "client/core/ResManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Faces.h"
#include "client/frame/widgets/WidgetExtension.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/notices/Tutorial.h"
#include "engine/device/Device.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "protocol/owned/Character.h"
#include "tables/battle/DesignStone.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignSkin.h"

namespace {

enum Text { stillCooling = 46079, notEnoughStone = 46080 };

}  // namespace

void BattleSummon::Init(BattleData& battleData, Shared<Character> character) {
    _battleData = battleData;
    _character = std::move(character);
    _costLabel = Object().Child("Cost").Need<UILabel>();
    _coolTimeSprite = Object().Child("CoolTime").Need<UISprite>();
    _coolTimeLabel = Object().Child("CoolTime/Time").Need<UILabel>();
    _disable = Object().Child("Disable");
    _tutorial = Object().Child("Tutorial");
    if (Device::IsEditor()) {
        _autoPlalyInfo = Object().Child("AutoPlayInfo");
        _summonIndex = _autoPlalyInfo->Child("SummonIndex").Need<UILabel>();
        _autoPlalyInfo->Child("IsAirAttack").SetActive(IsAttackAir());
    }
    ShowCharacter();
    SceneDirector::BuildButtonMessage(Object(), {this, &BattleSummon::Message});
    UpdateData();
}

void BattleSummon::ShowCharacter() {
    WidgetExtension::SetButtonSprite(Object(), _character->GetDesignCharacterFame()->_fameBgMiniSprite);
    auto skin = _character->GetDesignSkin();
    ResManager::SetAtlas(Object().Child("Image").Need<UISprite>(),
                         skin ? skin->_miniSprite : _character->GetDesignCharacter()->_miniSprite);
    ResManager::SetAtlas(Object().Child("Stone").Need<UISprite>(), _battleData->_designStone->_sprite);
}

void BattleSummon::UpdateData() {
    _price = _character->GetSummonPrice(_battleData->_designStage);
    _collTimeMax = _character->GetSummonCoolTime(_battleData->_designStage);
    _costLabel->SetText(std::to_string(_price));
    Faces::Centre(Object().Child("Stone"), *_costLabel);
    auto& missing = _disable->Child("Missing").Need<UILabel>();
    missing.SetText(_costLabel->Text());
    missing.Object().SetPosition(_costLabel->Object().Position());
}

// Updates the button even while the fight is paused, because a tap summons the hero even then. The cooldown only runs
// while the fight does.
void BattleSummon::Update() {
    if (!_battleData) return;
    const bool isCooling = _coolTime > 0;
    const bool isShort = !isCooling && _battleData->WholeStones() < _price;
    _coolTimeSprite->Object().SetActive(isCooling);
    _disable->SetActive(isShort);
    _costLabel->Object().SetActive(!isShort);
    _tutorial->SetActive(!isCooling && !isShort && Tutorial::CheckTutorialLevel(Tutorial::Battle_Summon));
    if (isCooling && _battleData->_isPlay) CoolDown();
}

void BattleSummon::CoolDown() {
    _coolTime -= Time::Delta();
    _coolTimeSprite->SetFillAmount(_collTimeMax > 0 ? _coolTime / static_cast<float>(_collTimeMax) : 0);
    _coolTimeLabel->SetText(std::to_string(TruncToInt(std::max(_coolTime, 0.0f) + 1)));
}

bool BattleSummon::PossibleSummon(bool showMsg) const {
    const bool isShort = _battleData->WholeStones() < _price;
    if (!isShort && _coolTime <= 0) return true;
    if (showMsg) InstanceMsg::AddMsg(isShort ? notEnoughStone : stillCooling);
    return false;
}

void BattleSummon::Summon(bool isAutoPlay) {
    if (!PossibleSummon(true) || !_battleData->Summon(*_character, isAutoPlay)) return;
    _coolTime = static_cast<float>(_collTimeMax);
    _coolTimeSprite->SetFillAmount(1);
    _coolTimeLabel->SetText(std::to_string(_collTimeMax));
}

void BattleSummon::InitAutoPlayInfo() {
    _character->InitAutoPlayInfo(_battleData->_designStage, _battleData->GetSummonDPSAverage());
}

bool BattleSummon::IsAttackAir() const {
    return _character->GetDesignCharacter()->IsAttackAir();
}

int64_t BattleSummon::GetDPS() const {
    return _character->_dps;
}

int BattleSummon::GetPricePerStoneGetValue() const {
    return TruncToInt(static_cast<float>(_price) / _battleData->_stoneGetValue);
}

int BattleSummon::GetPricePerStoneGetValueLeftStone() const {
    const float missing = static_cast<float>(_price) - _battleData->_stone;
    return missing > 0 ? TruncToInt(missing / _battleData->_stoneGetValue) : 0;
}

int64_t BattleSummon::OneStoneDPS() const {
    return PerStone(_character->_dps);
}

int64_t BattleSummon::OneStoneDefence() const {
    return PerStone(_character->_autoDefence);
}

int64_t BattleSummon::OneStoneHP() const {
    return PerStone(_character->_autoHP);
}

int64_t BattleSummon::GetBattleScore(int bookedAllySummonSecond) const {
    return GetPricePerStoneGetValue() > bookedAllySummonSecond ? 0 : _character->_battleScore;
}

void BattleSummon::SetAutoPlayInfo(bool isShown) {
    if (_autoPlalyInfo) _autoPlalyInfo->SetActive(isShown);
}

void BattleSummon::SetAutoPlayInfoSummonIndex(int index) {
    if (_summonIndex) _summonIndex->SetText(std::to_string(index));
}
