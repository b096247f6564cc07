#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/ItemReward.h"

// Shows one thing that the player has received.
class PopupMailGet : public PopupBase {
public:
    // isShowDesc adds a note that the reward is in the mailbox. Only the first reward of a list is shown.
    void InitPopup(const ItemReward& reward, bool isShowDesc = false, bool mainNextNotice = false);
    void InitPopup(const std::vector<ItemReward>& list, bool isShowDesc = false, bool mainNextNotice = false);
    void Message(UIButton& button) override;

private:
    bool _mainNextNotice = false;
};
