#include "client/battle/units/BattleObjectTower.h"

#include "client/battle/field/BattleData.h"
#include "client/battle/view/TowerImage.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/Shaking.h"
#include "client/scenes/BattleTestScene.h"
#include "engine/objects/Template.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/UIWidget.h"
#include "protocol/owned/Tower.h"
#include "protocol/owned/TowerSkill.h"
#include "rules/ContentFunction.h"
#include "tables/stages/DesignStage.h"

namespace {

constexpr float groundY = -100;
constexpr float bossTowerFadeTime = 0.5f;

}  // namespace

void BattleObjectTower::Init(const Tower& tower, const TowerSkill* towerSkill, bool isUser, float pos,
                             UIWidget& renderTarget) {
    const bool isTest = BattleTestScene::IsCurrent();  // the test scene's player has deployed no skill
    const TowerSkill testSkill = TowerSkill::EmptyBuild(TowerSkill::SkillType::Arrow);
    if (isTest) towerSkill = &testSkill;
    if (towerSkill) {
        _designTowerSkill = towerSkill->GetDesignTowerSkill();
        _designTowerSkillLevel = towerSkill->GetDesignTowerSkillLevel();
    }
    Init((isTest ? Tower{._type = 1, ._level = 1} : tower).GetDesignTower(), isUser, pos, renderTarget);
}

void BattleObjectTower::Init(Row<DesignTowerData> designTower, bool isUser, float pos, UIWidget& renderTarget) {
    _designTower = designTower;
    _isUser = isUser;
    _renderTarget = renderTarget;
    Object().SetPosition({pos, groundY});
    InitStats();
    InitImage();
    InitHP();
    ShowHP(!_isBossTower);
    const auto size = static_cast<float>(designTower->_size);
    InitCollider({size, size}, size / 2, _towerImage->Height());
    ShowBoxLine(BattleData::_drawLine);
}

void BattleObjectTower::InitStats() {
    const auto stage = _battleData->_designStage;
    auto modified = [&](ContentFunction::Type type, int64_t base) {
        return ContentFunction::GetValue(type, Decimal(base), {.stage = stage}).Truncate<int64_t>();
    };
    if (_isUser) {
        _hpMax = modified(ContentFunction::Type::tower_HP, _designTower->_hp);
        _defence = modified(ContentFunction::Type::tower_defence, _designTower->_defence);
    } else {
        _hpMax = _designTower->_hp + stage->_enemyTowerPlusHp;
        _defence = _designTower->_defence + stage->_enemyTowerPlusDefence;
    }
    _hp = _hpMax;
}

void BattleObjectTower::InitImage() {
    SceneObject& place = Object().Child("TowerImagePosition");
    _towerImage = place.GetOrAdd<TowerImage>();
    _towerImage->Init(*_designTower);
    _towerImage->SetScale(GetScale());
    DrawAbove::Attach(place, *_renderTarget, _renderQValue);

    const TemplateData& effect = _designTower->_spineEffect;
    if (auto prefab = effect.IsActive() ? ResManager::GetObject(effect._folder, effect._template) : nullptr) {
        _towerEffect = prefab->Make(Object());
        DrawAbove::Attach(*_towerEffect, *_renderTarget, _renderQValue - 1);
    }
}

void BattleObjectTower::Update() {
    if (!_skillReady || _isDeath || !_isPlay) return;
    UpdateCoolTime();
    UpdateSkillArea();
}

void BattleObjectTower::SetDeath() {
    if (_towerEffect) _towerEffect->SetActive(false);
    FadeOutUI();
    if (_isBossTower) _towerImage->SetFadeOut(bossTowerFadeTime);
}

TowerImage& BattleObjectTower::GetTowerImage() const {
    return *_towerImage;
}

std::string BattleObjectTower::GetLogName() const {
    return fmt::format("{} Tower {} (Lv.{})", _isUser ? "User" : "Enemy", _designTower->_id, _designTower->_level);
}

Vec2 BattleObjectTower::GetHitOffset(bool isAttackerLeft) const {
    return HitOffset(_designTower->_damagePositionX, _designTower->_damagePositionY, isAttackerLeft);
}

void BattleObjectTower::ChangeColor(Color color, float time) {
    _towerImage->ChangeColor(color);
    CancelInvoke(&BattleObjectTower::ResetColor);
    if (time > 0) Invoke(&BattleObjectTower::ResetColor, time);
}

void BattleObjectTower::ResetColor() {
    _towerImage->ChangeColor({});
}

void BattleObjectTower::HitShaking(float time) {
    Shaking::Add(_towerImage->Object()).StartShaking(time, hitShakeAmount);
}
