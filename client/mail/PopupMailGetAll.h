#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/ItemReward.h"

// Shows several rewards that the player has received together.
class PopupMailGetAll : public PopupBase {
public:
    using CallBackClose = Callback<void()>;

    // For rewards that were sent to the mailbox. Tells the player so, and updates the mailbox's "new" mark.
    static void ShowMailed(const std::vector<ItemReward>& list);

    void InitPopup(const std::vector<ItemReward>& list, CallBackClose callBack = {});
    void Message(UIButton& button) override;

private:
    CallBackClose _callBack;
};
