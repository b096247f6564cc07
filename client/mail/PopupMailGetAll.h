#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/ItemReward.h"

// Shows all that the player has received at once.
class PopupMailGetAll : public PopupBase {
public:
    using CallBackClose = Callback<void()>;

    // For rewards that went to the mailbox: says so, and has the mailbox's mark lit.
    static void ShowMailed(const std::vector<ItemReward>& list);

    void InitPopup(const std::vector<ItemReward>& list, CallBackClose callBack = {});
    void Message(UIButton& button) override;

private:
    CallBackClose _callBack;
};
