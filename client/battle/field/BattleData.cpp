#include "client/battle/field/BattleData.h"

#include <array>
#include <cmath>

#include "base/Contains.h"
#include "base/Define.h"
#include "base/Log.h"
#include "base/numbers/Random.h"
#include "client/battle/Battle.h"
#include "client/battle/controls/BattleAutoPlay.h"
#include "client/battle/controls/BattleSummon.h"
#include "client/battle/controls/TowerGauge.h"
#include "client/battle/field/BattleCalcData.h"
#include "client/battle/field/BattleEnemySummon.h"
#include "client/battle/skills/BattleContentsFunction.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/battle/units/BattleThrowManager.h"
#include "client/battle/view/BattleLog.h"
#include "client/battle/view/BattleObjectDeathTomb.h"
#include "client/battle/view/BattleZoom.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/Shaking.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/Global.h"
#include "engine/controls/Springs.h"
#include "engine/controls/UIScrollView.h"
#include "engine/device/Device.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "rules/EventBuffManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/stages/DesignStage.h"

namespace {

enum Text { stageIsFull = 46096 };

constexpr std::array<float, 5> groundLanes{-90, -105, -120, -135, -150}, airLanes{140, 125, 110, 95, 80};
constexpr float fieldPivot = 50;
constexpr float tombTime = 2;
constexpr float screenShakeAmount = 7;
constexpr float maxLookAtEnemySeconds = 2;
constexpr float towerLeftOfMiddle = 182;  // leaves room in the view for the lane ahead

Ref<BattleData> current;

// Returns how many steps above the field's widget a lane's units are drawn. The dust around tombs is one step lower.
int OrderOfLane(int lane) {
    return 5 + lane * 2;
}

}  // namespace

BattleData* BattleData::Current() {
    return current.Get();
}

void BattleData::Init(Battle& battle) {
    current = this;
    _battle = battle;
    _battleCalcData = Object().Add<BattleCalcData>();
    _buffGroupList = EventBuffManager::Instance().GetClientBuffGroupList({EventBuff::type::battle_stone_amount_up});
    if (Device::IsEditor()) {
        _battleLog = BattleLog::Get(Menu("Editor/LogRoot"));
        ToggleBattleLog();
    }
    _designStage = BattleInfo::Instance().GetDesignStage();
    _summonMax = TableManager::GameConfig("summonMax", 1);
    _prefabHero = ResManager::NeedObject("Battle/Prefab/", "Prefab_BattleObjectHero");
    _prefabTomb = ResManager::NeedObject("Battle/Prefab/", "Prefab_BattleObjectDeath");

    // This must come before anything reads a stat.
    _battleContentsFunction = Object().Add<BattleContentsFunction>();
    _battleContentsFunction->Init(*this, Menu("BuffDebuff_Grid"));

    InitField();
    InitTowers();
    InitStoneDisplay();
    InitSummons();
    _autoPlay = Object().Add<BattleAutoPlay>();
    _autoPlay->Init(*this);
    if (BattleInfo::Instance()._stageId > 0) {
        _enemySummon = Object().Add<BattleEnemySummon>();
        _enemySummon->Init(*this);
    }
    InitVictory();
    InitStone();
}

SceneObject& BattleData::Menu(std::string_view path) const {
    return Object().Child("Menu").Child(path);
}

void BattleData::InitField() {
    const auto size = static_cast<float>(_designStage->_stageSize);
    _scrollView = Object().Child("BattleZone").Need<UIScrollView>();
    _shaking = Object().Child("BattleZone/Shaking");
    _battleZone = _shaking->Child("Scale");

    auto& background = ResManager::GetObject_Inst(
        "Battle/Background/", fmt::format("Prefab_Background_{}", _designStage->_battleBG), Object());
    auto& foreground = ResManager::GetObject_Inst("Battle/Background/", "Prefab_Foreground", *_battleZone);
    background.MoveTo(0);
    foreground.MoveTo(0);
    _battleZoom = _battleZone->Add<BattleZoom>();
    _battleZoom->Init(size, background, foreground, fieldPivot, *_scrollView);
    _renderTarget = foreground.Need<UISprite>();
    _scrollView->measured = foreground;  // units beyond the field's end don't extend the scroll range

    _battleZoneRoot = _battleZone->Child("Root");
    _battleZoneEffectRoot = _battleZone->Child("Effect");
    _screenEffectRoot = Object().Child("Effect");
    _throwManager = _battleZone->Child("ArrowRoot").Add<BattleThrowManager>();
    _throwManager->Init();
    for (auto* root : {&*_battleZoneRoot, &*_battleZoneEffectRoot, &_throwManager->Object()})
        root->SetPosition({-size / 2, -fieldPivot});
}

void BattleData::InitTowers() {
    auto addTower = [&](Units& side) -> BattleObjectTower& {
        auto& tower = ResManager::GetObject_Inst("Battle/Prefab/", "Prefab_BattleObjectTower", *_battleZoneRoot)
                          .Add<BattleObjectTower>();
        tower._battleData = this;
        side.emplace_back(tower);
        return tower;
    };
    auto& owned = Global::Instance()._towerManager;
    _userTower = addTower(_userList);
    _userTower->Init(owned._tower, owned.GetDeployTowerSkill(), true, _towerPositionOffset, *_renderTarget);
    _userTower->InitSkill(Menu("TowerSkill"), _battleZoneEffectRoot->Child("SkillDistance").Need<UISprite>(),
                          _battleZoneEffectRoot->Child("SkillArea").Need<UISprite>(), _designStage->_stageSize);

    _enemyTower = addTower(_enemyList);
    _enemyTower->_isBossTower = _designStage->HasTarget();
    _enemyTower->Init(TableManager::Get<DesignTower>().GetData(_designStage->_enemyTower), false,
                      static_cast<float>(_designStage->_stageSize) - _towerPositionOffset, *_renderTarget);

    Menu("UserTowerGauge").Add<TowerGauge>().Init(*_userTower);
    Menu("EnemyTowerGauge").Add<TowerGauge>().Init(*_enemyTower);
}

void BattleData::InitSummons() {
    auto& party = BattleInfo::Instance()._battleCharacterList;
    for (auto& character : party)
        _summonDPSAverage += (character->GetAttack(_designStage, {}) * Decimal(character->GetAttackSpeed(_designStage)))
                                 .Truncate<int64_t>();
    if (_summonDPSAverage > 0) _summonDPSAverage /= std::ssize(party);

    SceneObject& places = Menu("Summon");
    for (size_t i = 0; i < std::min(party.size(), places.ChildCount()); ++i) {
        auto& slot = ResManager::GetObject_Inst("Battle/", "Prefab_SummonIcon", places.ChildAt(i)).Add<BattleSummon>();
        slot.Init(*this, party[i]->Copy());
        slot.InitAutoPlayInfo();
        _lowSummonPrice = std::min(_lowSummonPrice, slot.GetPrice());
        _summonList.emplace_back(slot);
    }
}

void BattleData::Update() {
    _hitsThisFrame = 0;
    if (!_isPlay) return;
    AddStoneIncome();
    if (_userTower->_isDeath || _enemyTower->_isDeath) return;
    UpdateVictoryTime();
    UpdateVictoryState();
}

void BattleData::Play(bool isPlay) {
    if (isPlay && _isBattleEnd) return;
    _isPlay = isPlay;
    for (auto unit : AllUnits())
        if (Living(unit)) unit->SetPlay(isPlay);
}

void BattleData::GamePause(bool isPause) {
    if (isPause)
        Play(false);
    else
        _battle->GameResume();
}

bool BattleData::IsHeld() const {
    return _noticeCount > 0 || Battle::IsCovered() || Tutorial::IsTutorial();
}

BattleData::Units BattleData::AllUnits() const {
    Units units = _userList;
    units.insert(units.end(), _enemyList.begin(), _enemyList.end());
    return units;
}

bool BattleData::Summon(const Character& character, bool isAutoPlay) {
    if (std::ssize(_userList) > _summonMax) {  // the list also holds the tower
        if (!isAutoPlay) InstanceMsg::AddMsg(stageIsFull);
        return false;
    }
    const int price = character.GetSummonPrice(_designStage);
    _stone = std::max(_stone - static_cast<float>(price), 0.0f);
    UpdateStoneCount();
    CreateHero(true, character);
    CountSummon(character, price);
    SoundManager::Instance().PlaySE(Sound::SE___SE_Battle_CharacterSummon);
    return true;
}

void BattleData::CountSummon(const Character& character, int price) {
    using enum BattleCalcData::Type;
    auto row = character.GetDesignCharacter();
    _battleCalcData->AddValue(SummonCount, 0);
    _battleCalcData->AddValue(SummonAttributeCount, row->_attribute);
    _battleCalcData->AddValue(SummonNationCount, row->_nation);
    _battleCalcData->AddValue(SummonFameCount, row->_fame);
    _battleCalcData->AddValue(SummonPriceCount, price);
    _battleCalcData->AddValue(SummonTarget, row->_id);
}

BattleObjectHero& BattleData::CreateHero(bool isUser, const Character& character) {
    const int lane = Util::Next(0, static_cast<int>(groundLanes.size()));
    const auto size = static_cast<float>(_designStage->_stageSize);
    const float nearTower = _towerPositionOffset, farTower = size - _towerPositionOffset;
    const float x = (isUser ? _userTower : _enemyTower)->X(), y = LaneHeight(character, lane);

    auto& hero = _prefabHero->Make(*_battleZoneRoot).Add<BattleObjectHero>();
    hero._battleData = this;
    hero._heroIndex = lane;
    hero._createNum = _createNum++;
    hero._moveDistance = isUser ? farTower : nearTower;
    hero._knockBackDistance = isUser ? nearTower : farTower;
    hero._isTargetKill = !isUser && _designStage->HasTarget() && _designStage->TargetId() == character._designId;
    auto copy = character.Copy();
    copy->_isUser = isUser;
    hero.Init(copy, x, y, *_renderTarget, OrderOfLane(lane));
    hero.SetPlay(_isPlay);

    if (isUser && hero.LeftEdge() < 0) hero.AdjustSummonPos(-hero.LeftEdge());
    if (!isUser && hero.RightEdge() > size) hero.AdjustSummonPos(size - hero.RightEdge());
    (isUser ? _userList : _enemyList).emplace_back(hero);
    if (hero._isTargetKill) ShowVictoryNotice(&hero);
    return hero;
}

float BattleData::GroundHeight(int lane) {
    return groundLanes[lane];
}

float BattleData::LaneHeight(const Character& character, int lane) const {
    auto row = character.GetDesignCharacter();
    if (row->_groundPositionY != 0) return row->_groundPositionY;
    switch (row->_groundType) {
        case DesignCharacterData::GroundType::Ground: return groundLanes[lane];
        case DesignCharacterData::GroundType::Air: return airLanes[lane];
    }
    return 0;
}

void BattleData::CreateHeroTomb(bool, BattleObjectBase& unit) {
    SceneObject& tomb = _prefabTomb->Make(*_battleZoneRoot);
    // The figure, which turns into a tomb, may be drawn beside the unit's position. The dust belongs there, too.
    tomb.SetPosition(unit.Object().Position() + unit.Object().Child("CharacterRes").Position());
    tomb.Add<BattleObjectDeathTomb>().Init(*this, tombTime, *_renderTarget, OrderOfLane(unit._heroIndex) - 1);
}

void BattleData::RemoveHero(bool isUser, BattleObjectBase& unit) {
    std::erase(isUser ? _userList : _enemyList, &unit);
    CreateHeroTomb(isUser, unit);
}

void BattleData::ArrowFire(BattleObjectHero& hero, const ArrowData& arrowData) {
    _throwManager->FireArrow(hero, arrowData);
}

void BattleData::PenetrateFire(BattleObjectHero& hero, const ArrowData& arrowData) {
    _throwManager->FirePenetrate(hero, arrowData);
}

void BattleData::AddCancelAttackSchedule(BattleObjectBase& target) {
    if (!Util::Contains(_cancelAttackSchedule, &target)) _cancelAttackSchedule.emplace_back(target);
}

void BattleData::CancelAttackSchedule() {
    for (auto target : std::exchange(_cancelAttackSchedule, {}))
        if (target) CancelAttackSchedule(*target);
}

void BattleData::CancelAttackSchedule(BattleObjectBase& target) {
    for (auto unit : AllUnits())
        if (Living(unit) && unit->AsHero()) unit->CancelAttackSchedule(target);
}

BattleData::Functions BattleData::GetContentsFunction(const Character* character) const {
    return _battleContentsFunction->GetContentsFunction(character);
}

void BattleData::AddEnemyPatternContentsFunction(const Functions& list, float time) {
    _battleContentsFunction->AddEnemyPatternContentsFunction(list, time);
    UpdateEnemyPatternContentsFunctionData();
}

void BattleData::UpdateEnemyPatternContentsFunctionData() {
    UpdateStoneInfo();
    for (auto slot : _summonList) slot->UpdateData();
}

void BattleData::ScreenShaking(float time) {
    Shaking::Add(*_shaking).StartShaking(time, screenShakeAmount);
}

float BattleData::GetViewCenterPosX() const {
    const auto hidden = static_cast<float>(_designStage->_stageSize - Define::SCREEN_WIDTH);
    return std::abs(_scrollView->Object().Position().x + hidden * -0.5f) + Define::SCREEN_WIDTH / 2;
}

void BattleData::EnemyTowerFocus() {
    if (!_scrollView || !_enemyTower)
        return Log::Warning("BattleData.EnemyTowerFocus - _scrollView or _enemyTower is null.");
    Util::MoveScrollView(*_scrollView, _enemyTower->Object());
    Invoke(&BattleData::UserTowerFocusEnd, 1);
    if (_designStage->HasTarget() && !_designStage->IsTimed())
        Invoke(&BattleData::ReturnToUserTower, maxLookAtEnemySeconds);
}

// Returns the view to the player's tower. Usually the end of the opening notice does that, but an untimed fight with a
// target to kill has no such notice, and the target may take long to appear.
void BattleData::ReturnToUserTower() {
    const bool isInHand = !_scrollView->IsEnabled() || _scrollView->IsDragging();
    if (!_targetHero && !_isBattleEnd && !isInHand) UserTowerFocus();
}

void BattleData::UserTowerFocus() {
    if (!_scrollView || !_userTower)
        return Log::Warning("BattleData.UserTowerFocus - _scrollView or _userTower is null.");
    SceneObject& view = _scrollView->Object();
    if (auto* running = view.Get<SpringPanel>()) running->Remove();
    Util::MoveScrollView(*_scrollView, _userTower->Object());
    auto* spring = view.Get<SpringPanel>();  // null while two fingers hold the field
    if (!spring) return Log::Warning("BattleData.UserTowerFocus - SpringPanel is null after MoveScrollView.");
    // A field that fits on the screen is centred. Otherwise show the lane ahead, as far as the field's end allows.
    const Vec2 middle{0, view.Position().y}, ahead{towerLeftOfMiddle * _battleZoom->GetScale(), 0};
    Util::MoveScrollView(*_scrollView, view.Position(), _scrollView->HasMore() ? spring->target - ahead : middle);
}

void BattleData::SetZoomEnable(bool isEnabled) {
    _battleZoom->SetZoomEnable(isEnabled);
}

SceneObject& BattleData::GetBattleZoneEffectRoot() const {
    return *_battleZoneEffectRoot;
}

SceneObject& BattleData::GetScreenEffectRoot() const {
    return *_screenEffectRoot;
}

void BattleData::ShowDrawLine() {
    _drawLine = !_drawLine;
    for (auto unit : AllUnits())
        if (unit) unit->ShowBoxLine(_drawLine);
}

void BattleData::ShowHP() {
    _isShowHP = !_isShowHP;
    for (auto unit : AllUnits())
        if (unit && unit->AsHero()) unit->ShowHP(_isShowHP);
}

void BattleData::ToggleBattleLog() {
    if (_battleLog) _battleLog->Object().SetActive(!_battleLog->Object().IsActiveSelf());
}

bool BattleData::HasLog() const {
    return bool(_battleLog);
}

void BattleData::AddLog(bool isUser, const std::string& message) {
    if (_battleLog) _battleLog->Log(isUser, message);
}
