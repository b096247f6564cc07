#include "client/tower/spare/PopupFxUpgrade.h"

#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/tower/UpgradeCard.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignUpgrade.h"

void PopupFxUpgrade::InitPopup(int designId) {
    SceneObject& card =
        UpgradeCard::Add(Object().Child("ItemPosition"), *TableManager::Get<DesignUpgrade>().GetData(designId));
    Fill::Show(card, "On/New", false);
    auto close = [](SceneObject& popup) { PopupManager::Instance().Close(popup, PopupAnimation::None); };
    AnimationSequence::Add(Object()).PlaySequence({"Ani_FxUpgrade"}, {this, close});
}

void PopupFxUpgrade::Message(UIButton& button) {
    if (button.Name() == "Close") PopupManager::Instance().Close(Object());
}
