#include "client/characters/growth/PopupFxCharacterEnchant.h"

#include "base/text/TextFormat.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "engine/widgets/UIWidget.h"
#include "protocol/owned/Character.h"
#include "tables/TableManager.h"

namespace {

enum Text { enchantLevel = 54152 };

}  // namespace

void PopupFxCharacterEnchant::InitPopup(const Character& character) {
    SceneObject& back = Object().Child("back");
    UIObjectCharacter::Add(back.Child("CharacterSpinePosition"), character, true, back.Get<UIWidget>(), 5, "victory");
    Fill::Text(Object(), "text_line_mid/Label3",
               FormatText(TableManager::String(enchantLevel), character._enchantLevel) + " " + character.GetName());
    auto close = [](SceneObject& popup) { PopupManager::Instance().Close(popup, PopupAnimation::None); };
    AnimationSequence::Add(Object()).PlaySequence({"Ani_FxCharacterEnchant"}, {this, close});
}
