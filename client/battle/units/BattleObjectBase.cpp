#include "client/battle/units/BattleObjectBase.h"

#include "base/numbers/Decimal.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/skills/SkillAction.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/battle/view/BattleObjectEffect.h"
#include "client/frame/effects/SoundManager.h"
#include "engine/animation/Tweens.h"
#include "engine/controls/UISlider.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "tables/TableManager.h"

namespace {

constexpr int reflectDamageEffect[] = {2002};
constexpr float targetBarScale = 1.9f;
constexpr std::string_view barNames[] = {"Normal", "BarrierHP", "BarrierCount"};

float Share(int64_t part, int64_t whole) {
    return part <= 0 ? 0 : (Decimal(part) / Decimal(whole)).ToFloat();
}

bool IsShield(std::string_view marker) {
    return marker == BattleObjectBase::shieldHPMarker.name || marker == BattleObjectBase::shieldCountMarker.name;
}

}  // namespace

void BattleObjectBase::InitHP() {
    SceneObject& ui = Object().Child("UI");
    SceneObject* bar = ui.Find("HP");
    if (!bar) return;
    _hpSlider = bar->Need<UISlider>();
    for (size_t i = 0; i < _hpSprite.size(); ++i) _hpSprite[i] = bar->Child(barNames[i]).Need<UISprite>();
    if (!_isUser) _hpSprite.front()->SetSprite("bar_enemy");
    if (SceneObject* label = bar->Find("Label")) _hpLabel = label->Get<UILabel>();
    _barrierCount = ui.Child("BarrierCount").Need<UILabel>();
    ChangeHPState();
    UpdateHP();
}

void BattleObjectBase::InitCollider(Vec2 size, float centerY, float headHeight) {
    _bodySize = size;
    _bodyCenterY = centerY;
    Object().Child("Effect").SetPosition({0, CenterHeight()});
    _effects = Object().Add<BattleObjectEffect>();
    _effects->SetBattleObject(*this);

    SceneObject& ui = Object().Child("UI");
    _box = ui.Child("Box").Need<UISprite>();
    _box->SetSize({std::trunc(size.x), std::trunc(size.y)});
    for (std::string_view name : {"HP", "BarrierCount", "BuffIcon"})
        if (SceneObject* part = ui.Find(name)) part->SetPosition(part->Position() + Vec2{0, headHeight});
}

void BattleObjectBase::Result(bool isWin) {
    _isPlay = false;
    if (!_asHero) return;
    if (isWin)
        _asHero->SetWin();
    else
        _asHero->SetLose();
}

UnitList& BattleObjectBase::Opponents() const {
    return _isUser ? _battleData->_enemyList : _battleData->_userList;
}

UnitList& BattleObjectBase::Allies() const {
    return _isUser ? _battleData->_userList : _battleData->_enemyList;
}

float BattleObjectBase::HPRate() const {
    return Share(_hp, _hpMax);
}

int64_t BattleObjectBase::ActionSkill(BattleObjectBase& target, const DesignSkillFunctionData& function,
                                      int skillLevel) {
    return SkillAction(*this, target, function, skillLevel).Apply();
}

void BattleObjectBase::ActionSkillAndReflect(BattleObjectBase& target, const DesignSkillFunctionData& function,
                                             int skillLevel) {
    if (!_battleData->SpendHitBudget()) return;
    const int64_t damage = ActionSkill(target, function, skillLevel);
    if (damage > 0) Reflect(damage, target.CheckReflect(*this));
}

BattleObjectBase::KnockBackResistance BattleObjectBase::GetKnockBackResistance() {
    KnockBackResistance sum;
    for (auto& buff : GetBuffData(FunctionType::KnockBack_Resist)) {
        sum.move += static_cast<float>(buff._value);
        sum.time += buff._count;
    }
    return sum;
}

int64_t BattleObjectBase::Damage(int64_t attack, std::span<const int> damageEffect, Vec2 hitOffset, bool isCritical) {
    attack = std::max<int64_t>(attack, 1);
    if (!_isUser) _battleData->_userMaximumDamage = std::max(_battleData->_userMaximumDamage, attack);

    const int64_t lost = AbsorbWithShields(attack, hitOffset);
    _hp = std::max<int64_t>(_hp - lost, 0);
    _effects->AddDamageLabel(lost, isCritical ? DamageLabel::Critical : DamageLabel::Normal, hitOffset);
    AddEffect(damageEffect, hitOffset);
    if (_asTower) SoundManager::Instance().PlayBattleSE("Sound/SE/", "SE_Tower_Struck");
    if (_hp == 0 && !_isDeath) Die();
    UpdateHP();
    return lost;
}

// Returns the damage that gets through the shields.
int64_t BattleObjectBase::AbsorbWithShields(int64_t attack, Vec2 hitOffset) {
    if (_shieldCount > 0) {
        if (--_shieldCount == 0) RemoveBuffEffect(shieldCountMarker.name);
        _effects->AddDamageLabel(-1, DamageLabel::CountBarrier, hitOffset);
        return 0;
    }
    if (_shieldHP <= 0) return attack;

    const int64_t absorbed = std::min(attack, _shieldHP);
    _shieldHP -= absorbed;
    if (_shieldHP == 0) RemoveBuffEffect(shieldHPMarker.name);
    _effects->AddDamageLabel(-absorbed, DamageLabel::HpBarrier, hitOffset);
    return attack - absorbed;
}

void BattleObjectBase::Die() {
    _isDeath = true;
    if (_asTower) {
        _battleData->GameEndPrev(*this);
        return _asTower->SetDeath();
    }
    if (_asHero->_isTargetKill) {
        _battleData->GameEndPrev(*this);
        _battleData->_enemyTower->SetDeath();
    }
    _asHero->SetDeath();
}

float BattleObjectBase::CheckReflect(const BattleObjectBase& attacker) const {
    if (_reflectTime <= 0) return -1;
    const float reach = HalfWidth() + _reflectDistance;
    const bool isBeyond = _isUser ? X() + reach < attacker.LeftEdge() : X() - reach > attacker.RightEdge();
    return isBeyond ? -1 : _reflectValue;
}

void BattleObjectBase::Reflect(int64_t damage, float reflectValue) {
    if (reflectValue < 0) return;
    const auto attack = (Decimal(damage) * Decimal(reflectValue)).Truncate<int64_t>();
    const int64_t lost = Damage(attack, reflectDamageEffect, GetSelfHitOffset(), false);
    AddLog([&] { return fmt::format("{} 반사데미지 입음 {} ({})", GetLogName(), attack, lost); });
}

void BattleObjectBase::ChangeHPState() {
    if (_barrierCount) _barrierCount->Object().SetActive(_shieldCount > 0);
    using enum HPState;
    const HPState state = _shieldCount > 0 ? BarrierCount : _shieldHP > 0 ? BarrierHP : Normal;
    if (!_hpSlider || state == _hpState) return;

    _hpState = state;
    const auto shown = static_cast<size_t>(state);
    for (size_t i = 0; i < _hpSprite.size(); ++i) _hpSprite[i]->Object().SetActive(i == shown);
    _hpSlider->SetForeground(*_hpSprite[shown]);
}

void BattleObjectBase::UpdateHP() {
    if (!_hpSlider) return;
    if (_hpLabel) _hpLabel->SetText(fmt::format("{} / {}", _hp, _hpMax));
    const bool isTarget = _asHero && _asHero->_isTargetKill;
    _hpSlider->Object().SetScale(_hp <= 0 ? 0 : isTarget ? targetBarScale : 1.0f);
    if (_shieldCount > 0) _barrierCount->SetText(fmt::to_string(_shieldCount));
    switch (_hpState) {
        case HPState::BarrierCount: return _hpSlider->SetValue(Share(_shieldCount, _shieldCountMax));
        case HPState::BarrierHP: return _hpSlider->SetValue(Share(_shieldHP, _shieldHPMax));
        default: return _hpSlider->SetValue(HPRate());
    }
}

void BattleObjectBase::RemoveDamageLabel() {
    _effects->RemoveDamageLabels();
}

void BattleObjectBase::AddEffect(int effectId, Vec2 offset) {
    if (auto row = TableManager::Get<DesignSkillEffect>().GetData(effectId)) _effects->Play(*row, offset);
}

void BattleObjectBase::AddEffect(std::span<const int> effectIds, Vec2 offset) {
    for (int effectId : effectIds) {
        if (!_battleData->SpendHitBudget()) return;
        AddEffect(effectId, offset);
    }
}

void BattleObjectBase::AddBuffEffect(Marker marker) {
    if (IsShield(marker.name)) {
        ChangeHPState();
        UpdateHP();
    }
    auto row = TableManager::Get<DesignSkillEffect>().GetData(marker.effectId);
    if (row && !_isDeath) _effects->AddBuff(*row, GetSelfHitOffset(), marker.name);
}

void BattleObjectBase::RemoveBuffEffect(std::string_view name) {
    if (IsShield(name)) ChangeHPState();
    _effects->RemoveBuffEffect(name);
}

void BattleObjectBase::FadeOutUI() {
    TweenAlpha::Begin(Object().Child("UI"), 1, 0);
}

void BattleObjectBase::ShowBoxLine(bool isShow) {
    _box->Object().SetActive(isShow);
}

void BattleObjectBase::ShowHP(bool isShow) {
    if (_hpSlider) _hpSlider->Object().SetActive(isShow);
}

bool BattleObjectBase::HasLog() const {
    return _battleData->HasLog();
}

void BattleObjectBase::WriteLog(const std::string& line) const {
    _battleData->AddLog(_isUser, line);
}
