#include "client/cards/figures/CharacterResSpine.h"

#include "base/Log.h"
#include "client/core/ResManager.h"
#include "engine/animation/UISkeleton.h"
#include "engine/input/BoxCollider.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/UISprite.h"
#include "tables/characters/DesignCharacter.h"

namespace {

constexpr int figureDepth = 21;  // for figures without a render target; the same as the depth of a card's picture
constexpr int lightDepth = 19;   // below the shadow

}  // namespace

void CharacterResSpine::Init(SceneObject& parent, const Setup& setup) {
    SceneObject& figure = Object().Child("Spine");
    figure.SetActive(true);
    _skeletonAnimation = figure.Need<UISkeleton>();
    _collider = figure.Need<BoxCollider>();
    _shadow = Object().Child("Shadow").Need<UISprite>();
    _tombSkeletonAnimation = Object().Child("TombSpine").Need<UISkeleton>();
    _tombSkeletonAnimation->Object().SetActive(false);

    CharacterResBase::Init(parent, setup);
    UpdateRes();
    ChangeAnimation("idle");
    figure.SetScale(_scale);
    InitCollider();
    UpdateRenderQ();
}

void CharacterResSpine::UpdateRes() {
    const ResourceData& art = Art();
    auto data = ResManager::GetSkeletonDataAsset(art._folder, art._data);
    if (!data) Log::Warning("spine not exist - " + art._folder + "  " + art._data);
    _skeletonAnimation->SetData(data, _designCharacter->_skin.empty() ? "normal" : _designCharacter->_skin);
    _skeletonAnimation->SetMirrored(false);
    _light = _skeletonAnimation->DrawApart("light");
    if (_light) _light->SetDepth(lightDepth);
    _skeletonAnimation->OnComplete({this, &CharacterResSpine::CompleteAnimation});
    _tombSkeletonAnimation->SetData(ResManager::GetSkeletonDataAsset("Spine/Character/", "tomb_SkeletonData"),
                                    _isUser ? "player" : "enemy");
    SetSortingOrder(_sortingOrder);
    ShowShadow(IsOnGround());
}

void CharacterResSpine::InitCollider() {
    if (!HasArt()) return;
    const Vec2 figure = _skeletonAnimation->Size();
    _collider->SetSize({_designCharacter->_size, figure.y});
    _collider->SetCenter({0, figure.y / 2});
    const float width = figure.x * _scale;
    _shadow->SetSize({std::trunc(width), std::trunc(0.3f * width)});
}

bool CharacterResSpine::HasArt() const {
    return bool(_skeletonAnimation->Data());
}

void CharacterResSpine::Pool() {
    ShowShadow(IsOnGround());
    _isSkillSummon = false;
    _skeletonAnimation->Object().SetActive(true);
    _tombSkeletonAnimation->Object().SetActive(false);
}

void CharacterResSpine::ChangeAnimation(const std::string& animation) {
    if (!HasArt() || _isSkillSummon || _skeletonAnimation->Current() == animation) return;
    if (!_skeletonAnimation->Has(animation))
        throw std::invalid_argument("Animation not spine: " + Art()._data + "  found: " + animation);
    _skeletonAnimation->Play(animation, IsLoopAnimation(animation));
    _skeletonAnimation->SetTimeScale(TimeAnimation(animation, _skeletonAnimation->Duration(animation)));
}

std::string_view CharacterResSpine::GetCurrentAnimation() const {
    return HasArt() ? std::string_view(_skeletonAnimation->Current()) : "idle";
}

void CharacterResSpine::StopAnimation() {
    _skeletonAnimation->Stop();
}

float CharacterResSpine::GetAnimationSpeed() const {
    return _skeletonAnimation->TimeScale();
}

void CharacterResSpine::SetWin() {
    if (!HasArt()) return;
    // A stopped animation never completes, so there is nothing to wait for.
    const std::string& current = _skeletonAnimation->Current();
    if (current.empty() || IsLoopAnimation(current)) return LoopVictory();
    _skeletonAnimation->OnComplete({this, &CharacterResSpine::LoopVictory});
}

void CharacterResSpine::LoopVictory() {
    _skeletonAnimation->OnComplete({});
    _skeletonAnimation->Play("victory", true);
    _skeletonAnimation->SetTimeScale(1);
}

void CharacterResSpine::Death() {
    ShowShadow(false);
    _skeletonAnimation->Object().SetActive(false);
    if (!_tombSkeletonAnimation->Data()) return DestroySoon();
    _tombSkeletonAnimation->Object().SetActive(true);
    _tombSkeletonAnimation->Play("idle", false);
    _tombSkeletonAnimation->OnComplete({this, &CharacterResSpine::DestroySoon});
}

void CharacterResSpine::ObjectDestroy() {
    _tombSkeletonAnimation->Stop();
    _tombSkeletonAnimation->OnComplete({});
    CharacterResBase::ObjectDestroy();
}

void CharacterResSpine::SetSkillSummon() {
    _isSkillSummon = true;
    _skeletonAnimation->Object().SetActive(false);
    _tombSkeletonAnimation->Object().SetActive(false);
}

bool CharacterResSpine::GetFlipX() const {
    return _skeletonAnimation->IsMirrored();
}

void CharacterResSpine::SetFlipX(bool flip) {
    _skeletonAnimation->SetMirrored(flip);
}

void CharacterResSpine::ShowShadow(bool isShow) {
    _shadow->SetAlpha(isShow && HasArt() ? 1 : Util::GetAlpha(1));
}

void CharacterResSpine::ShedLightOn(UIWidget& floor) {
    if (_light) DrawAbove::Attach(_light->Object(), floor, 0);
}

void CharacterResSpine::SetSortingOrder(int order) {
    CharacterResBase::SetSortingOrder(order);
    _skeletonAnimation->SetDepth(figureDepth + order);
    _tombSkeletonAnimation->SetDepth(figureDepth + order);
}

void CharacterResSpine::Tint(Color color) {
    _skeletonAnimation->SetColor(color * _shade);
}

std::vector<SceneObject*> CharacterResSpine::FloorParts() const {
    std::vector<SceneObject*> parts{&_shadow->Object()};
    if (_light) parts.push_back(&_light->Object());
    return parts;
}
