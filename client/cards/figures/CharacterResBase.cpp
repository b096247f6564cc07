#include "client/cards/figures/CharacterResBase.h"

#include "client/cards/figures/CharacterResSpine.h"
#include "client/cards/figures/CharacterResSprite.h"
#include "client/core/ResManager.h"
#include "engine/input/BoxCollider.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/UIWidget.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignSkin.h"

namespace {

template <class Renderer>
CharacterResBase& AddRenderer(SceneObject& parent, std::string_view prefab, const CharacterResBase::Setup& setup) {
    if (auto* pooled = parent.Find("CharacterRes")) {
        if (auto* renderer = pooled->Get<Renderer>()) {
            renderer->Pool();
            return *renderer;
        }
        pooled->Destroy();
    }
    SceneObject& object = ResManager::GetObject_Inst("Prefab/Object/CharacterRes/", prefab, parent);
    object.SetName("CharacterRes");
    object.MoveTo(0);
    auto& renderer = object.Add<Renderer>();
    renderer.Init(parent, setup);
    return renderer;
}

}  // namespace

CharacterResBase& CharacterResBase::Add(SceneObject& parent, const Setup& setup) {
    if (setup.designCharacter->_resourceType == DesignCharacterData::ResourceType::Sprite)
        return AddRenderer<CharacterResSprite>(parent, "Prefab_HeroResSprite", setup);
    return AddRenderer<CharacterResSpine>(parent, "Prefab_HeroResSpine", setup);
}

void CharacterResBase::Init(SceneObject& parent, const Setup& setup) {
    _parent = parent;
    _isUser = setup.isUser;
    _designCharacter = setup.designCharacter;
    _designSkin = setup.designSkin;
    _scale = setup.scale;
    _shade = setup.shade;
    _renderTarget = setup.renderTarget;
    _renderQValue = setup.renderQValue;
    if (_collider) _collider->SetEnabled(bool(_collider->onClick));
}

const ResourceData& CharacterResBase::Art() const {
    return _designSkin ? _designSkin->_resourceData : _designCharacter->_resourceData;
}

bool CharacterResBase::IsOnGround() const {
    return _designCharacter->_groundType == DesignCharacterData::GroundType::Ground;
}

float CharacterResBase::TimeAnimation(std::string_view animation, float length) {
    const auto& row = *_designCharacter;
    const float speed = animation == "run"       ? row._runTimeScale
                        : animation == "attack"  ? GetAttackTimeScale(length, row._attackTimeScale)
                        : animation == "attack2" ? GetAttackTimeScale(length, row._attack2TimeScale)
                        : animation == "attack3" ? GetAttackTimeScale(length, row._attack3TimeScale)
                                                 : 1;
    if (!IsLoopAnimation(animation)) _attackDuration = length / speed;
    return speed;
}

float CharacterResBase::GetAttackTimeScale(float length, float baseTimeScale) const {
    if (baseTimeScale < 0) return length / _attackSpeed;  // fills the time between two attacks
    const float duration = length / baseTimeScale;
    if (_attackSpeed >= duration) return baseTimeScale;
    // The animation has to end before the next attack, or a higher attack speed would slow the character down.
    return std::max(duration * duration, length) / _attackSpeed;
}

void CharacterResBase::ObjectDestroy() {
    if (_parent) _parent->Destroy();
}

void CharacterResBase::ChangeColor(Color color, float time) {
    Tint(color);
    CancelInvoke(&CharacterResBase::EndColor);
    if (time > 0) Invoke(&CharacterResBase::EndColor, time);
}

void CharacterResBase::FadeColor(float alpha) {
    Fade(std::max(alpha, 0.0f) / 255);
    CancelInvoke(&CharacterResBase::EndColor);
}

void CharacterResBase::SetRenderQValue(int value) {
    if (_renderQValue == value) return;
    _renderQValue = value;
    UpdateRenderQ();
}

void CharacterResBase::UpdateRenderQ() {
    if (!_renderTarget) {
        for (auto* lift : Object().AllBelow<DrawAbove>()) lift->Remove();
        return;
    }
    DrawAbove::Attach(Object(), *_renderTarget, _renderQValue);
    // Draw shadow and light below all figures, so that they never cover another figure on the same floor.
    for (auto* part : FloorParts()) DrawAbove::Attach(*part, *_renderTarget, std::min(0, _renderQValue - 1));
}

BoxCollider* CharacterResBase::GetCollider() const {
    return _collider.Get();
}

void CharacterResBase::SetPressEvent(Callback<void()> del) {
    if (!_collider) return;
    _collider->SetEnabled(bool(del));
    _collider->onClick = std::move(del);
}
