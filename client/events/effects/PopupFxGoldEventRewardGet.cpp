#include "client/events/effects/PopupFxGoldEventRewardGet.h"

#include "base/text/TextFormat.h"
#include "client/core/Percentage.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"

void PopupFxGoldEventRewardGet::InitPopup(int64_t gold, int percent) {
    Fill::Text(Object(), "Bonus/BonusLabel", Percentage(percent));
    Fill::Text(Object(), "Reward/RewardLabel", FormatText("{0:N0}", gold));
}

void PopupFxGoldEventRewardGet::Message(UIButton& button) {
    if (button.Name() == "Close") PopupManager::Instance().Close(Object());
}
