#include "client/battle/view/TowerImage.h"

#include "client/core/ResManager.h"
#include "client/frame/ObjectHelpers.h"
#include "engine/animation/Tweens.h"
#include "engine/widgets/UIWidget.h"
#include "tables/battle/DesignTower.h"

void TowerImage::Init(const DesignTowerData& row) {
    Object().DestroyChildren();
    SceneObject& towers = ResManager::GetObject_Inst("Battle/Prefab/", "Prefab_TowerImage", Object());
    Util::ActiveChild(towers, false);
    _targetTower = towers.Child(row._towerImage);
    _targetTower->SetActive(true);
    _towerImage = _targetTower->Child("Img").Need<UIWidget>();
}

void TowerImage::SetScale(float scale) {
    _targetTower->SetScale(scale);
}

void TowerImage::ChangeColor(Color color) {
    _towerImage->SetColor(color);
}

void TowerImage::SetFadeOut(float duration, FadeDelegate callback) {
    constexpr float flat = 0.04f, upright = 0.8f;  // final vertical scale, and share of the time before it fades
    TweenScale::Begin(*_targetTower, duration, _targetTower->Scale() * Vec2{1, flat}).easing = Easing::In;
    auto& fade = TweenAlpha::Begin(*_targetTower, duration * (1 - upright), 0.01f);
    fade.delay = duration * upright;
    fade.onEnd = std::move(callback);
}

float TowerImage::Height() const {
    return _towerImage->Size().y * _targetTower->Scale().y;
}
