#include "client/shop/windows/PopupShopMonthly_FrontPopup.h"

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/core/Option.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/scenes/MainScene.h"
#include "client/shop/cards/ShopMonthlyButton.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShop.h"

namespace {

std::string DateOption(int shopID) {
    return fmt::format("ShowFrontPopupDate_{}", shopID);
}

// Adds up the gems given daily or, if isDaily is false, those given at once. In the advertised package, gems are the
// first item of each row.
int64_t Worth(int shopID, bool isDaily) {
    int64_t sum = 0;
    for (auto& [day, row] : TableManager::Get<DesignShopReward>().GetShopReward(shopID))
        if ((day > 0) == isDaily && !row->_rewardItemValue.empty()) sum += row->_rewardItemValue.front();
    return sum;
}

}  // namespace

bool PopupShopMonthly_FrontPopup::WasShownToday(int shopID) {
    const auto shown = DateTime::TryParse(Option::GetOption(DateOption(shopID), ""));
    return shown && *shown >= Util::GetCurrentDayAtMidnight();
}

void PopupShopMonthly_FrontPopup::InitPopup(int shopID, ShopMonthlyButton& button) {
    _del = button;
    Option::SetOption(DateOption(shopID), Util::GetCurrentDayAtMidnight().ToString());
    Fill::Text(Object(), "Name", TableManager::Get<DesignShop>().GetData(shopID)->_name);
    Fill::Text(Object(), "AtOnce/Count", FormatText("{0:N0}", Worth(shopID, false)));
    Fill::Text(Object(), "Daily/Count", FormatText("{0:N0}", Worth(shopID, true)));
}

void PopupShopMonthly_FrontPopup::Message(UIButton& button) {
    if (button.Name() == "GoBtn" && _del) _del->ShowShopDetailBig();
    PopupManager::Instance().Close(Object());
    MainScene::MainNextNotice();
}
