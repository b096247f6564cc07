#include "client/cards/figures/UIObjectCharacter.h"

#include "base/Log.h"
#include "client/cards/figures/CharacterResBase.h"
#include "client/core/ResManager.h"
#include "protocol/owned/Character.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignSkin.h"

UIObjectCharacter& UIObjectCharacter::Add(SceneObject& parent, const Character& character, bool isUIScale,
                                          UIWidget* renderTarget, int renderQValue, const std::string& initAni) {
    return Add(parent, character._designId, character.GetDesignSkin(), isUIScale, renderTarget, renderQValue, initAni);
}

UIObjectCharacter& UIObjectCharacter::Add(SceneObject& parent, int characterDesignId, Row<DesignSkinData> designSkin,
                                          bool isUIScale, UIWidget* renderTarget, int renderQValue,
                                          const std::string& initAni) {
    auto designCharacter = TableManager::Get<DesignCharacter>().GetData(characterDesignId);
    return Add(parent, designCharacter, designSkin, isUIScale, renderTarget, renderQValue, initAni);
}

UIObjectCharacter& UIObjectCharacter::AddSkin(SceneObject& parent, Row<DesignSkinData> designSkin,
                                              UIWidget* renderTarget, int renderQValue, const std::string& ani) {
    return Add(parent, designSkin->_characterId, designSkin, true, renderTarget, renderQValue, ani);
}

UIObjectCharacter& UIObjectCharacter::Add(SceneObject& parent, Row<DesignCharacterData> designCharacter,
                                          Row<DesignSkinData> designSkin, bool isUIScale, UIWidget* renderTarget,
                                          int renderQValue, const std::string& initAni) {
    auto* holder = parent.GetBelow<UIObjectCharacter>();
    if (!holder)
        holder = &ResManager::GetObject_Inst("Prefab/Object/CharacterRes/", "Prefab_UICharacterObject", parent)
                      .Add<UIObjectCharacter>();
    if (!designCharacter) Log::Warning(parent.Path() + ": there is no such character to show");
    if (holder->_designCharacter != designCharacter || holder->_designSkin != designSkin)
        holder->Init(designCharacter, designSkin, isUIScale, renderTarget, renderQValue);
    holder->ChangeAnimation(initAni);
    return *holder;
}

void UIObjectCharacter::Init(Row<DesignCharacterData> designCharacter, Row<DesignSkinData> designSkin, bool isUIScale,
                             UIWidget* renderTarget, int renderQValue) {
    const bool canStay = _characterResBase && designCharacter && _designSkin == designSkin &&
                         _designCharacter->_resourceType == designCharacter->_resourceType;
    if (_characterResBase && !canStay) _characterResBase->Object().Destroy();
    _designCharacter = designCharacter;
    _designSkin = designSkin;
    if (!designCharacter) return;

    const ResourceData& art = designCharacter->_resourceData;
    const CharacterResBase::Setup setup{.designCharacter = designCharacter,
                                        .designSkin = designSkin,
                                        .scale = isUIScale ? art._uiScale : art._scale,
                                        .renderTarget = renderTarget,
                                        .renderQValue = renderQValue};
    if (canStay)
        _characterResBase->Init(Object(), setup);
    else
        _characterResBase = CharacterResBase::Add(Object(), setup);
    _characterResBase->SetFlipX(true);
}

void UIObjectCharacter::ChangeAnimation(const std::string& animation) {
    if (_characterResBase) _characterResBase->ChangeAnimation(animation);
}

void UIObjectCharacter::SetFlipX(bool isFlipX) {
    if (_characterResBase) _characterResBase->SetFlipX(isFlipX);
}

void UIObjectCharacter::ShowShadow(bool isShow) {
    if (_characterResBase) _characterResBase->ShowShadow(isShow);
}

void UIObjectCharacter::SetAttackSpeed(float attackSpeed) {
    if (_characterResBase) _characterResBase->SetAttackSpeed(attackSpeed);
}

void UIObjectCharacter::SetPressEvent(Callback<void()> del) {
    if (_characterResBase) _characterResBase->SetPressEvent(std::move(del));
}

void UIObjectCharacter::SetRenderQValue(int value) {
    if (_characterResBase) _characterResBase->SetRenderQValue(value);
}

int UIObjectCharacter::GetRenderQValue() const {
    return _characterResBase ? _characterResBase->GetRenderQValue() : 0;
}

BoxCollider* UIObjectCharacter::GetCollider() const {
    return _characterResBase ? _characterResBase->GetCollider() : nullptr;
}

void UIObjectCharacter::SetDeath() {
    if (_characterResBase) _characterResBase->Death();
}

CharacterResBase* UIObjectCharacter::GetCharacterRes() const {
    return _characterResBase.Get();
}
