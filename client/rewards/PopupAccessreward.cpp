#include "client/rewards/PopupAccessreward.h"

#include "client/core/ResManager.h"
#include "client/frame/effects/TargetRenderQChanger.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/scenes/MainScene.h"
#include "engine/widgets/UISprite.h"

void PopupAccessreward::UpdateView(int64_t rewardCount) {
    ShowGold(rewardCount);
    Fill::Show(Object(), "Yes", false);
    Fill::Show(Object(), "UpGrade", false);
    Fill::Show(Object(), "Yes_OneBtn", true);
    auto& effect =
        ResManager::GetObject_Inst("FxData/UIFX/", "Prefab_FX_ADItemUpGrade", Object().Child("IconPosition"));
    TargetRenderQChanger::BuildTargetRenderQ(effect, Object().Child("IconBG").Need<UISprite>(), 10);
}

void PopupAccessreward::Message(UIButton& button) {
    if (button.Name() == "UpGrade") return WatchAds();
    if (button.Name() == "Yes") return ClaimAndClose(button);
    if (button.Name() == "Yes_OneBtn") return Close();  // the gold was already paid
}

void PopupAccessreward::ClaimAndClose(UIButton& button) {
    Claim(button);
    Close();
}

void PopupAccessreward::Close() {
    PopupManager::Instance().Close(Object());
    MainScene::MainNextNotice();
}
