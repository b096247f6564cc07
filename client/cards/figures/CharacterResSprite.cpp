#include "client/cards/figures/CharacterResSprite.h"

#include "base/Log.h"
#include "client/core/ResManager.h"
#include "engine/animation/Animator.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/Template.h"
#include "tables/characters/DesignCharacter.h"

void CharacterResSprite::Init(SceneObject& parent, const Setup& setup) {
    SceneObject& root = Object().Child("Root");
    _baseScale = root.Child("BaseScale");
    _collider = root.Need<BoxCollider>();

    CharacterResBase::Init(parent, setup);
    UpdateRes();
    _animationState.clear();
    ChangeAnimation("idle");
    root.SetScale(_scale);
    const float size = _designCharacter->_size;
    _collider->SetSize({size, size});
    _collider->SetCenter({0, size / 2});
    UpdateRenderQ();
}

void CharacterResSprite::UpdateRes() {
    _baseScale->DestroyChildren();
    _parts.clear();
    const ResourceData& art = Art();
    auto prefab = ResManager::GetObject(art._folder, art._data);
    if (!prefab) return Log::Warning("sprite not exist - " + art._folder + "  " + art._data);

    _templates = prefab->Make(*_baseScale);
    _templates->SetLayer("UI");
    _templates->SetPosition({});
    _templates->SetAngle(0);
    _animator = _templates->GetBelow<Animator>();
    for (auto* widget : _templates->AllBelow<UIWidget>())
        if (widget->Name() != "Shadow") _parts.push_back({widget, widget->Tint()});
    ShowShadow(IsOnGround());
}

void CharacterResSprite::Pool() {
    _animationState.clear();
    _isSkillSummon = false;
    _baseScale->SetActive(true);
}

void CharacterResSprite::ChangeAnimation(const std::string& animation) {
    if (!_animator) return;
    _animator->SetEnabled(true);
    const bool isRunning = animation == _animationState && _animator->Speed() != 0;  // a stopped animation starts again
    if (_isSkillSummon || isRunning) return;
    _animationState = animation;
    _animator->Play(animation);

    const auto& clips = _animator->Clips();
    const std::string clipName = _designCharacter->_animationNamePrefix + animation;
    auto clip = std::ranges::find(clips, clipName, [](auto& clip) { return clip->name; });
    _animator->SetSpeed(clip == clips.end() ? 1 : TimeAnimation(animation, (*clip)->duration));
}

void CharacterResSprite::CheckAnimationEnd() {
    if (!_animator || IsLoopAnimation(_animator->State()) || _animator->NormalizedTime() < 1) return;
    if (_animator->State() == "death") return ObjectDestroy();
    ChangeAnimation("idle");
}

std::string_view CharacterResSprite::GetCurrentAnimation() const {
    return _animator ? std::string_view(_animationState) : "idle";
}

void CharacterResSprite::StopAnimation() {
    if (_animator) _animator->SetSpeed(0);
}

float CharacterResSprite::GetAnimationSpeed() const {
    return _animator ? _animator->Speed() : 1;
}

void CharacterResSprite::Death() {
    _baseScale->SetActive(false);
    Invoke(&CharacterResBase::ObjectDestroy, 2.0f);
}

void CharacterResSprite::DeathAnimation() {
    if (!_animator) return Invoke(&CharacterResBase::ObjectDestroy, 0.1f);
    ChangeAnimation("death");
}

void CharacterResSprite::SetSkillSummon() {
    _isSkillSummon = true;
    _baseScale->SetActive(false);
}

bool CharacterResSprite::GetFlipX() const {
    return _templates && _templates->Scale().x < 0;
}

void CharacterResSprite::SetFlipX(bool flip) {
    if (_templates) _templates->SetScale({flip ? -1.0f : 1.0f, 1});
}

SceneObject* CharacterResSprite::Shadow() const {
    return _animator ? _animator->Object().Find("Shadow") : nullptr;
}

std::vector<SceneObject*> CharacterResSprite::FloorParts() const {
    if (auto* shadow = Shadow()) return {shadow};
    return {};
}

void CharacterResSprite::ShowShadow(bool isShow) {
    if (auto* shadow = Shadow()) shadow->SetActive(isShow);
}

void CharacterResSprite::Tint(Color color) {
    for (auto& part : _parts) part.widget->SetColor(color * _shade);
}

void CharacterResSprite::Fade(float alpha) {
    Tint({1, 1, 1, alpha});
    if (auto* shadow = Shadow()) shadow->Need<UIWidget>().SetColor({0, 0, 0, alpha});
}

void CharacterResSprite::ResetColor() {
    for (auto& part : _parts) part.widget->SetColor(part.color * _shade);
}

void CharacterResSprite::SetColliderSize(float width, float height) {
    _collider->SetSize({width, height});
}
