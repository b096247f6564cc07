#include "client/gacha/GachaView.h"

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/cards/PriceTag.h"
#include "client/frame/widgets/Faces.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/gacha/GachaManager.h"
#include "client/player/Global.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"

namespace {

enum Text { boughtOfLimit = 54652, pullTimes = 54653, pullsToNextStep = 54674, boughtToday = 55717 };

UILabel& ShowAmount(SceneObject& root, std::string_view icon, std::string_view label, const ItemReward& cost) {
    if (auto item = cost.GetDesignItem()) Fill::Sprite(root, icon, *item);
    return Fill::Text(root, label, FormatText("{0:N0}", cost._count));
}

// Players who can't see red wouldn't notice the red digits, so the paper behind them changes, too.
UILabel& ShowPrice(SceneObject& button, std::string_view icon, std::string_view label, const ItemReward& cost) {
    const bool isShort = Global::Instance()._inventory.GetCount(cost._itemId) < cost._count;
    UILabel& count = ShowAmount(button, icon, label, cost);
    ColorPrice(count, isShort);
    if (isShort) Fill::Show(button, "ButtonImg/Short", true);
    return count;
}

}  // namespace

void GachaView::ShowPullCount(SceneObject& root, std::string_view path, int64_t pulls) {
    Fill::Text(root, path, FormatText(TableManager::String(pullTimes), pulls));
}

void GachaView::ShowPull(SceneObject& button, int64_t pulls, const ItemReward& cost, const ItemReward& secondCost) {
    ShowPullCount(button, "Label", pulls);
    Fill::Show(button, "ButtonImg/Short", false);
    auto& count = ShowPrice(button, "ButtonImg/Icon", "Cost", cost);
    if (!button.Find("Cost2"))
        Faces::Centre(button.Child("ButtonImg/Icon"), count);
    else if (secondCost._itemId > 0)
        ShowPrice(button, "ButtonImg/Icon2", "Cost2", secondCost);
}

void GachaView::ShowCost(SceneObject& line, const ItemReward& cost) {
    line.SetActive(cost._itemId > 0);
    if (cost._itemId > 0) ShowAmount(line, "Icon", "Label", cost);
}

void GachaView::ShowText(SceneObject& root, std::string_view path, int textId) {
    Fill::Text(root, path, textId == 0 ? std::string_view() : TableManager::String(textId));
}

void GachaView::ShowTimeLeft(SceneObject& tag, const GachaGroup& group) {
    UpdateTimeLabel::Add(tag.Child("TimeLabel"), group._endTime, UpdateTimeLabel::eType::Remain);
    // The label stays empty until a month before the end.
    const bool hasTimeText = !tag.Child("TimeLabel").Need<UILabel>().Text().empty();
    tag.SetActive(group.IsEndInSight(Util::GetCurrentTime()) && hasTimeText);
}

void GachaView::ShowNextStep(SceneObject& tag, const GachaGroup* group) {
    const auto pulls = group ? GachaManager::Instance().PullsToNextStep(*group) : std::nullopt;
    tag.SetActive(pulls.has_value());
    if (pulls) Fill::Text(tag, "StepUpLabel", FormatText(TableManager::String(pullsToNextStep), *pulls));
}

// A daily limit is described in the same words as in the shop.
std::string GachaView::DescribeLimit(const GachaGroup& group) {
    const int64_t pulls = group.MinPulls();  // in one purchase
    const int64_t limit = group._limitCount / pulls, bought = GachaManager::Instance().GetBuyCount(group) / pulls;
    if (group._limitedType == DesignShopData::LimitedType::Day)
        return FormatText(TableManager::String(boughtToday), bought, limit);
    return FormatText(TableManager::String(boughtOfLimit), limit, bought);
}
