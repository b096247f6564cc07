#include "client/battle/units/BattleObjectHero.h"

#include "client/battle/field/BattleCalcData.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/skills/BuffCondition.h"
#include "client/battle/skills/SkillCondition.h"
#include "client/battle/view/BattleObjectEffect.h"
#include "client/cards/figures/CharacterResBase.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/effects/Shaking.h"
#include "client/frame/effects/TweenJump.h"
#include "engine/animation/Tweens.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "rules/ContentFunction.h"
#include "tables/battle/DesignStone.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/stages/DesignStage.h"

namespace {

constexpr Color freezeColor = Util::GetColor(0, 187, 255);
constexpr float knockBackHeight = 40;
constexpr int minReward = 2;
constexpr int middleLane = 2;
constexpr Vec2 laneShift{-36, -20}, airLaneShift{-36, -36};
constexpr float lanesLift = 10, airLanesLift = 20;  // keeps feet clear of the footlights and of units below
// Every figure gets at least minFigureWidth of room. Of a wider figure, only solidShare counts, because wings and
// weapons may overlap others.
constexpr float minFigureWidth = 110, solidShare = 0.7f;
constexpr float laneSpacing = 0.8f;                     // distance between units in a lane, relative to their width
constexpr int maxStepsBack = 6;                         // a step is half of laneSpacing
constexpr int crowdThreshold = 3;                       // with this many others of its kind, a unit is in a crowd
constexpr float crowdSpacing = 22, crowdScale = 0.92f;  // extra distance in a crowd, and scale from row to row
constexpr Color ownShade{0.84f, 0.8f, 0.9f}, enemyShade{0.7f, 0.66f, 0.84f};  // tint in the farthest lane

const std::string standing = "idle", walking = "run";

}  // namespace

StatTarget AsStatTarget(const BattleObjectBase* unit) {
    if (!unit) return {};
    if (unit->AsHero()) return {.hero = unit->AsHero()->GetCharacter().get()};
    return {.isPlayerTower = unit->_isUser};
}

void BattleObjectHero::Init(Shared<Character> character, float posX, float posY, UIWidget& renderTarget,
                            int renderQValue) {
    _character = std::move(character);
    _designCharacter = _character->GetDesignCharacter();
    _isUser = _character->_isUser;
    _groundType = static_cast<int>(_designCharacter->_groundType);
    _stats = HeroStats(_character, _battleData->_designStage, *_battleData->_battleContentsFunction);
    _hp = _hpMax = _character->GetHp(_battleData->_designStage).Truncate<int64_t>();
    _posY = posY;
    MoveTo({posX, posY});
    _renderTarget = renderTarget;
    _renderQValue = renderQValue;

    _characterResBase = CharacterResBase::Add(Object(), {.isUser = _isUser,
                                                         .designCharacter = _designCharacter,
                                                         .designSkin = _character->GetDesignSkin(),
                                                         .scale = GetScale(),
                                                         .shade = Shade(),
                                                         .renderTarget = &renderTarget,
                                                         .renderQValue = renderQValue});
    _characterResBase->ResetColor();
    SetFlipX(_isUser);

    InitHP();
    const BoxCollider& body = *_characterResBase->GetCollider();
    InitCollider(body.Size(), body.Center().y, body.Size().y * GetScale());
    _skillCondition = &SkillCondition::Get(*this);
    _buffCondition = &BuffCondition::Get(*this);

    InitAttackDistanceBar();
    InitDrawOffset();
    // The target's health is shown at the top of the screen, unless that place is taken by the clock of a timed fight.
    ShowHP(BattleData::_isShowHP && (!_isTargetKill || _battleData->_designStage->IsTimed()));
    ShowBoxLine(BattleData::_drawLine);
}

// Units farther away are drawn darker, which gives a crowd some depth. The target of the fight is never darkened.
Color BattleObjectHero::Shade() const {
    if (_isTargetKill) return {};
    return Mix(_isUser ? ownShade : enemyShade, Color{}, static_cast<float>(_heroIndex) / (2 * middleLane));
}

void BattleObjectHero::InitAttackDistanceBar() {
    SceneObject& bar = Object().Child("UI/AttackDistance");
    _attackDistanceSprite = bar.Need<UISprite>();
    _attackDistanceSprite->SetSize({static_cast<float>(_stats.AttackDistance()), 10});
    const float direction = _isUser ? 1 : -1;
    bar.SetPosition({direction * static_cast<float>(_box->Width() / 2), static_cast<float>(_box->Height() / 2)});
    bar.SetScale({direction, 1});
}

// Many units stop at the same x, and the lanes are close together. To keep them apart on the screen, each lane is drawn
// a little further to the side, and the units of one lane behind each other. Their positions in the fight don't change.
void BattleObjectHero::InitDrawOffset() {
    SceneObject* figure = _characterResBase->Object().Find("Spine");
    _drawnWidth = std::max({static_cast<float>(_box->Width()), minFigureWidth,
                            figure ? figure->Need<UIWidget>().Size().x * GetScale() * solidShare : 0.0f});
    const bool isInCrowd = !_isUser && !_isTargetKill && CountSameKind() >= crowdThreshold;
    if (isInCrowd) _drawnWidth += crowdSpacing / laneSpacing;
    const float back = _isTargetKill ? 0 : FreePlace();
    _queueDistance = Reach() + back;
    const bool isFlying = _designCharacter->_groundType == DesignCharacterData::GroundType::Air;
    _drawOffset = (isFlying ? airLaneShift : laneShift) * static_cast<float>(_heroIndex - middleLane);
    _drawOffset += Vec2{_isUser ? -back : back, isFlying ? airLanesLift : lanesLift};
    if (_isTargetKill)
        _drawOffset.x = std::min(_drawOffset.x, 0.0f);  // never moves the target towards the edge of the view
    if (isInCrowd) JoinCrowd();
    for (SceneObject* part : Object().Children()) part->SetPosition(part->Position() + _drawOffset);
    _characterResBase->SetSortingOrder(-static_cast<int>(back));
}

// Many units of one kind would blur into one mass. So they are drawn farther apart, and smaller towards the back.
void BattleObjectHero::JoinCrowd() {
    const int rowsBack = 2 * middleLane - _heroIndex;
    const float scale = std::pow(crowdScale, static_cast<float>(rowsBack));
    _drawOffset.x += crowdSpacing * static_cast<float>(middleLane - _heroIndex);
    _characterResBase->Object().SetScale(scale);
    SceneObject& ui = Object().Child("UI");
    ui.SetPosition(ui.Position() - Vec2{0, (1 - scale) * 2 * CenterHeight()});
}

int BattleObjectHero::CountSameKind() const {
    return static_cast<int>(std::ranges::count_if(Allies(), [this](Ref<BattleObjectBase> ally) {
        const BattleObjectBase* unit = Living(ally);
        return unit && unit != this && unit->AsHero() && unit->AsHero()->_designCharacter == _designCharacter;
    }));
}

float BattleObjectHero::Reach() {
    return HalfWidth() + static_cast<float>(_stats.AttackDistance());
}

// Returns how far back in the lane to draw the unit: the first free step, or the one with the most room.
float BattleObjectHero::FreePlace() {
    std::array<float, maxStepsBack + 1> gaps;
    gaps.fill(1);
    const float step = laneSpacing * _drawnWidth / 2;
    for (Ref<BattleObjectBase> ally : Allies()) {
        const BattleObjectBase* unit = Living(ally);
        const BattleObjectHero* hero = unit ? unit->AsHero() : nullptr;
        if (!hero || hero->_heroIndex != _heroIndex || hero->_groundType != _groundType) continue;
        const float room = laneSpacing * (_drawnWidth + hero->_drawnWidth) / 2;
        for (size_t i = 0; i < gaps.size(); ++i)
            gaps[i] = std::min(gaps[i], std::abs(Reach() + static_cast<float>(i) * step - hero->_queueDistance) / room);
    }
    return static_cast<float>(std::ranges::max_element(gaps) - gaps.begin()) * step;
}

void BattleObjectHero::AdjustSummonPos(float offsetX) {
    MoveTo(Object().Position() + Vec2{offsetX, 0});
}

void BattleObjectHero::MoveTo(Vec2 position) {
    Object().SetPosition(position);
    _battleData->SortedFlag(_isUser) = false;
}

void BattleObjectHero::Update() {
    auto isActing = [this] { return _isPlay && !_isDeath; };  // the hero's own hits may kill it or end the fight
    if (!_buffCondition || !isActing()) return;               // null until Init is complete
    if (_skillCondition->HasImmediateSkill())
        UseSkill(_skillCondition->FindUseSkill(DesignSkillData::ActiveTiming::Immediately));
    if (!isActing() || _isKnockBack) return;
    UpdateTimers();
    if (_stunTime > 0 || _freezeTime > 0) return;
    ProcessAttackSchedule();
    if (isActing() && !Attack()) Move();
}

void BattleObjectHero::UpdateTimers() {
    if (_stunTime > 0) StunRemove(Time::Delta());
    if (_freezeTime > 0) FreezeRemove(Time::Delta());
    if (_reflectTime <= 0) return;
    _reflectTime -= Time::Delta();
    if (_reflectTime > 0) return;
    _reflectValue = _reflectTime = _reflectDistance = 0;
    RemoveBuffEffect(reflectMarker.name);
}

// Sorts the opponents in place, nearest first. Skills that remove effects choose their targets in this order.
void BattleObjectHero::SortOpponents() {
    bool& isSorted = _battleData->SortedFlag(!_isUser);
    if (isSorted) return;
    isSorted = true;
    SortUnits(Opponents(), [&](const BattleObjectBase& unit) {
        if (unit._isKnockBack) isSorted = false;  // a knock-back moves units without resetting this flag
        return _isUser ? unit.X() : -unit.X();
    });
}

bool BattleObjectHero::Attack() {
    SortOpponents();
    const std::string_view animation = GetCurrentAnimation();
    const bool isBusy = !CharacterResBase::IsLoopAnimation(animation);
    if (isBusy) return true;
    if (!IsOpponentInReach()) return false;

    const auto skills = _skillCondition->FindUseSkill(DesignSkillData::ActiveTiming::Normal);
    if (!skills.empty())
        UseSkill(skills);
    else if (animation != standing)
        ChangeAnimation(standing);
    return true;
}

bool BattleObjectHero::IsOpponentInReach() {
    const FieldSpan reach = GetAttackDistance();
    const auto& groundTypes = _designCharacter->_attackGroundType;
    return std::ranges::any_of(Opponents(), [&](Ref<BattleObjectBase> opponent) {
        const BattleObjectBase* unit = Living(opponent);
        return unit && unit->CheckAttackDistance(groundTypes, reach);
    });
}

void BattleObjectHero::Move() {
    ChangeAnimation(walking);
    const float factor = 1 + GetBuffValue(FunctionType::MoveSpeed_Buff, BuffQuery::Reading) +
                         GetBuffValue(FunctionType::MoveSpeed_Debuff, BuffQuery::Reading);
    const float step = Time::Delta() * std::max(_stats.MoveSpeed() * factor, 0.0f);
    const float x = _isUser ? X() + step : X() - step;
    if (_isUser ? x < _moveDistance - HalfWidth() : x > _moveDistance + HalfWidth()) MoveTo({x, Object().Position().y});
}

// Stats

std::string BattleObjectHero::GetLogName() const {
    return fmt::format("{} ({})", TableManager::String(_designCharacter->_name), _createNum);
}

FieldSpan BattleObjectHero::GetAttackDistance() {
    const auto distance = static_cast<float>(_stats.AttackDistance());
    return _isUser ? FieldSpan{X(), RightEdge() + distance} : FieldSpan{LeftEdge() - distance, X()};
}

int BattleObjectHero::GetTargetOrder() const {
    return _designCharacter->_targetOrder;
}

int64_t BattleObjectHero::WithBuffs(Decimal stat, FunctionType buff, FunctionType debuff, BuffQuery query) {
    if (!_buffCondition->IsEmpty()) {
        const Decimal raised = Decimal(1) + Decimal(GetBuffValue(buff, query));
        stat *= raised + Decimal(GetBuffValue(debuff, query));
    }
    return stat.Truncate<int64_t>();
}

int64_t BattleObjectHero::GetAttack(const BattleObjectBase* target, BuffQuery query) {
    const Decimal& attack = _stats.Attack(AsStatTarget(target).hero);
    return std::max<int64_t>(WithBuffs(attack, FunctionType::Attack_Buff, FunctionType::Attack_Debuff, query), 1);
}

int64_t BattleObjectHero::GetDefence(const BattleObjectBase* target, BuffQuery query) {
    const Decimal& defence = _stats.Defence(AsStatTarget(target).hero);
    return std::max<int64_t>(WithBuffs(defence, FunctionType::Defence_Buff, FunctionType::Defence_Debuff, query), 0);
}

int64_t BattleObjectHero::GetDamageCalc(int64_t damage, const BattleObjectBase& target) {
    return _character->GetDamageCalc(damage, _battleData->_designStage, AsStatTarget(&target));
}

// Appearance

CharacterResBase& BattleObjectHero::GetCharacterRes() const {
    return *_characterResBase;
}

std::string_view BattleObjectHero::GetCurrentAnimation() const {
    return _characterResBase->GetCurrentAnimation();
}

void BattleObjectHero::ChangeAnimation(const std::string& name) {
    if (_isDeath) return;
    _characterResBase->SetAttackSpeed(1 / GetAttackSpeed());
    _characterResBase->ChangeAnimation(name);
}

void BattleObjectHero::StopAnimation() {
    if (!_isDeath) _characterResBase->StopAnimation();
}

float BattleObjectHero::GetScale() const {
    return _designCharacter->_resourceData._scale;
}

float BattleObjectHero::GetEffectScale() const {
    return _designCharacter->_effectScale;
}

void BattleObjectHero::SetFlipX(bool isFlipX) {
    _characterResBase->SetFlipX(isFlipX);
}

bool BattleObjectHero::GetFlipX() const {
    return _characterResBase->GetFlipX();
}

Vec2 BattleObjectHero::GetArrowAttackOffset(bool isLeft, const DesignSkillData& skill) const {
    auto startOf = [&](auto& row) {
        return Vec2{static_cast<float>(isLeft ? -row._arrowEffectStartingPositionX : row._arrowEffectStartingPositionX),
                    static_cast<float>(row._arrowEffectStartingPositionY)};
    };
    return startOf(skill) != Vec2{} ? startOf(skill) : startOf(*_designCharacter);
}

Vec2 BattleObjectHero::GetHitOffset(bool isAttackerLeft) const {
    return HitOffset(_designCharacter->_damagePositionX, _designCharacter->_damagePositionY, isAttackerLeft);
}

void BattleObjectHero::ChangeColor(Color color, float time) {
    if (_freezeTime <= 0 || time <= 0) return _characterResBase->ChangeColor(color, time);
    // After the flash of a hit, the figure would return to its normal colour and no longer look frozen. So this unit
    // resets the colour itself.
    _characterResBase->ChangeColor(color, 0);
    CancelInvoke(&BattleObjectHero::ResetColor);
    Invoke(&BattleObjectHero::ResetColor, time);
}

void BattleObjectHero::ResetColor() {
    if (_freezeTime > 0)
        ChangeColor(freezeColor, 0);
    else
        _characterResBase->ResetColor();
}

void BattleObjectHero::HitShaking(float time) {
    Shaking::Add(_characterResBase->Object()).StartShaking(time, hitShakeAmount);
}

void BattleObjectHero::ShowBoxLine(bool isShow) {
    BattleObjectBase::ShowBoxLine(isShow);
    _attackDistanceSprite->Object().SetActive(isShow);
}

// Effects of skills

void BattleObjectHero::KnockBack(float move, float time) {
    _isKnockBack = true;
    _battleData->SortedFlag(_isUser) = false;
    const float end = _isUser ? std::max(X() - move, _knockBackDistance) : std::min(X() + move, _knockBackDistance);
    auto& jump = TweenJump::Begin(
        Object(), {.duration = time, .start = Object().Position(), .end = {end, _posY}, .height = knockBackHeight});
    jump.SetEndDelegate({this, [this](SceneObject&, int, int) { _isKnockBack = false; }});
    _attackSchedule.clear();
}

void BattleObjectHero::Stun(float time) {
    ChangeAnimation(standing);
    _stunTime = time;
    _skillCondition->SetLock(true);
    _attackSchedule.clear();
    AddBuffEffect(stunMarker);
}

void BattleObjectHero::StunRemove(float time) {
    _stunTime = std::max(_stunTime - time, 0.0f);
    if (_stunTime > 0) return;
    _skillCondition->SetLock(false);
    RemoveBuffEffect(stunMarker.name);
}

void BattleObjectHero::Freeze(float time) {
    ChangeAnimation(standing);
    _freezeTime = time;
    _attackSchedule.clear();
    AddBuffEffect(freezeMarker);
    ChangeColor(freezeColor, 0);
    StopAnimation();
}

void BattleObjectHero::FreezeRemove(float time) {
    _freezeTime = std::max(_freezeTime - time, 0.0f);
    if (_freezeTime > 0) return;
    ChangeAnimation(standing);
    RemoveBuffEffect(freezeMarker.name);
    ResetColor();
}

void BattleObjectHero::ShieldHP(int64_t hp) {
    if (hp > _shieldHP) _shieldHP = _shieldHPMax = hp;
    AddBuffEffect(shieldHPMarker);
}

void BattleObjectHero::ShieldHPRemove(int64_t hp) {
    _shieldHP = std::max<int64_t>(_shieldHP - hp, 0);
    if (_shieldHP == 0) RemoveBuffEffect(shieldHPMarker.name);
    UpdateHP();
}

void BattleObjectHero::ShieldCount(int count) {
    if (count > _shieldCount) _shieldCount = _shieldCountMax = count;
    AddBuffEffect(shieldCountMarker);
}

void BattleObjectHero::ShieldCountRemove(int count) {
    _shieldCount = std::max(_shieldCount - count, 0);
    if (_shieldCount == 0) RemoveBuffEffect(shieldCountMarker.name);
    UpdateHP();
}

void BattleObjectHero::AddSkillConditionValue(DesignSkillData::Condition condition, int count) {
    _skillCondition->AddConditionValue(condition, count);
}

void BattleObjectHero::AddBuff(const BuffData& data) {
    _buffCondition->AddBuff(data);
}

void BattleObjectHero::RemoveBuff(const DesignSkillFunctionData& remover) {
    _buffCondition->RemoveBuff(remover);
}

std::vector<BuffData> BattleObjectHero::GetBuffData(FunctionType functionType) {
    return _buffCondition->GetBuffData(functionType);
}

float BattleObjectHero::GetBuffValue(FunctionType functionType, BuffQuery query) {
    return _buffCondition->IsEmpty() ? 0 : _buffCondition->GetBuffValue(functionType, query);
}

int BattleObjectHero::GetBuffCount(DesignBuffData::BuffType buffType) const {
    return _buffCondition->GetBuffCount(buffType);
}

int BattleObjectHero::GetBuffCount(const std::vector<int>& buffSkillIds) const {
    return _buffCondition->GetBuffCount(buffSkillIds);
}

// Death, victory and defeat

void BattleObjectHero::SetDeath() {
    if (!_isUser) _battleData->_battleCalcData->AddValue(BattleCalcData::Type::KillCount, 0);
    Death();
    _battleData->RemoveHero(_isUser, *this);
    GiveReward();
}

void BattleObjectHero::Death() {
    ShowHP(false);
    FadeOutUI();
    _effects->RemoveAllBuffEffect();
    _characterResBase->Death();
    DropTomb();
}

// Lets the tomb of a flyer fall to the ground.
void BattleObjectHero::DropTomb() {
    constexpr float fallTime = 0.5f;
    const float height = _posY - BattleData::GroundHeight(_heroIndex);
    if (height <= 0) return;
    SceneObject& figure = _characterResBase->Object();
    TweenPosition::Begin(figure, fallTime, figure.Position() - Vec2{0, height}).easing = Easing::Bounce;
}

// The player gets stone for fallen units of both sides, but not if the reward is below minReward.
void BattleObjectHero::GiveReward() {
    const int reward =
        ContentFunction::GetValue(ContentFunction::Type::reward_stone, Decimal(_designCharacter->_rewardStone),
                                  {.stage = _battleData->_designStage, .target = _character.get()})
            .Truncate<int>();
    if (reward < minReward) return;

    SceneObject& shown = ResManager::GetObject_Inst("Battle/Prefab/", "Prefab_RewardStone", Object().Child("UI"));
    shown.Child("Reward").Need<UILabel>().SetText(fmt::to_string(reward));
    ResManager::SetAtlas(shown.Need<UISprite>(), _battleData->_designStone->_sprite);
    AnimationSequence::Add(shown).PlaySequence({"Ani_RewardStone"});
    _battleData->RewardStone(reward, true);
}

void BattleObjectHero::SetWin() {
    if (!_isDeath) _characterResBase->SetWin();
}

void BattleObjectHero::SetLose() {
    if (_isDeath) return;
    _isDeath = true;
    Death();
}
