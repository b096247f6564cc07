#include "client/rewards/PopupAutoReward.h"

#include "base/text/TextFormat.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/Global.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"

namespace {

constexpr int inHours = 72056;

}  // namespace

void PopupAutoReward::InitPopup() {
    ShowOffer();
    const int minutes = Global::Instance().GetLoginGoldConnectTime(_openTime);
    Fill::Text(Object(), "Time/TimeLabel", FormatText(TableManager::String(inHours), minutes / 60, minutes % 60));
}

void PopupAutoReward::UpdateView(int64_t rewardCount) {
    _isRewarded = true;
    ShowGold(rewardCount);
    Fill::Show(Object(), "Time", false);
    Fill::Show(Object(), "Effect", true);
    Fill::Show(Object(), "Buttons/Ads", false).Parent()->Need<UIGrid>().Reposition();
}

void PopupAutoReward::Message(UIButton& button) {
    if (button.Name() == "Yes") return _isRewarded ? Close() : Claim(button);  // Claim's response closes the window
    if (button.Name() == "Ads") return WatchAds();
    if (button.Name() == "Close") return Close();
}

void PopupAutoReward::Close() {
    if (_isRewarded) GlobalMenu::Instance().ShowFxAutoReward();
    PopupManager::Instance().Close(Object());
}
