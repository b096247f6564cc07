#include "client/mail/PopupMailGetAll.h"

#include <algorithm>

#include "client/cards/ItemCard.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/mail/MailRequests.h"
#include "client/scenes/MainScene.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"

namespace {

// Returns the largest scale at which the cards fit into one line, within limits.
float ScaleOf(size_t cards) {
    constexpr float perLine = 4.4f, largest = 2.2f;
    return std::clamp(perLine / cards, 1.0f, largest);
}

}  // namespace

void PopupMailGetAll::ShowMailed(const std::vector<ItemReward>& list) {
    if (list.empty()) return;
    auto popup = PopupManager::Instance().Show<PopupMailGetAll>();
    popup->InitPopup(list);
    Fill::Show(popup->Object(), "Mailed", true);
    Fill::Show(popup->Object(), "Received", false);
    MainScene::InvokeUpdateInventory();
    WWWGetLastStorage::AddReq();
}

void PopupMailGetAll::InitPopup(const std::vector<ItemReward>& list, CallBackClose callBack) {
    _callBack = std::move(callBack);
    SceneObject& grid = Object().Child("ItemRewardInfo/Grid");
    for (auto& reward : list) ItemCard::Add(grid, reward);
    grid.Need<UIGrid>().Reposition();
    const float scale = ScaleOf(list.size());
    grid.SetScale({scale, scale});

    // Cards that fit without scrolling stay centred.
    auto& view = grid.Parent()->Need<UIScrollView>();
    if (view.HasMore()) view.ResetPosition();
}

void PopupMailGetAll::Message(UIButton& button) {
    if (button.Name() != "Close") return;
    if (_callBack) _callBack();
    PopupManager::Instance().Close(Object());
}
