#include "client/shop/windows/PopupFxShopNowOnly.h"

#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/effects/TargetRenderQChanger.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/scenes/MainScene.h"
#include "client/shop/InstantShopInventory.h"
#include "client/shop/cards/ShopCard.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIWidget.h"

void PopupFxShopNowOnly::InitPopup() {
    SceneObject& grid = Object().Child("ShopCardPosition/Grid");
    grid.DestroyChildren();
    for (auto& offer : InstantShopInventory::Instance()._shopNowOnlyList) {
        SceneObject& card = ShopCard::Add(grid, offer.GetDesignShop(), offer).Object();
        SceneObject& sparks = ResManager::GetObject_Inst("FxData/", "Prefab_Fx_FxShopNowOnly", card);
        if (auto* name = card.FindDeep("Name"))
            TargetRenderQChanger::BuildTargetRenderQ(sparks, name->Need<UIWidget>(), 10);
    }
    grid.Need<UIGrid>().Reposition();
    // If all offers fit, they stay centred. Otherwise start with the first ones.
    auto& view = grid.Parent()->Need<UIScrollView>();
    if (view.HasMore()) view.ResetPosition();
    SceneDirector::BuildButtonMessage(grid, {this, &PopupFxShopNowOnly::Message});
    AnimationSequence::Add(Object()).PlaySequence({"Ani_FxShopNowOnly"}, {this, &PopupFxShopNowOnly::AnimationEnd});
}

void PopupFxShopNowOnly::AnimationEnd(SceneObject&) {
    InstantShopInventory::Instance()._shopNowOnlyList.clear();
    PopupManager::Instance().Close(Object());
    MainScene::MainNextNotice();
}
