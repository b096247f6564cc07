#include "client/characters/growth/PopupFxCharacterGradeUp.h"

#include <fmt/format.h>

#include "client/cards/figures/UIObjectCharacter.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "engine/widgets/UIWidget.h"
#include "protocol/owned/Character.h"

void PopupFxCharacterGradeUp::InitPopup(const Character& character) {
    Fill::Show(Object(), fmt::format("GradeStar/Grade_{}", character._grade), true);
    Fill::Text(Object(), "Name", character.GetName());
    UIWidget& background = Object().Child("Background").Need<UIWidget>();
    UIObjectCharacter::Add(Object().Child("SpinePosition"), character, true, &background, 2, "victory");
}

void PopupFxCharacterGradeUp::Message(UIButton& button) {
    if (button.Name() == "Close") PopupManager::Instance().Close(Object());
}
