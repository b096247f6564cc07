#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "client/gacha/GachaType.h"

class UIWidget;
struct GachaGroup;

// What the windows for one result and for ten have in common: the pull that they came of, and the ways out.
class GachaResultPopup : public PopupBase {
public:
    struct Pull {
        int gachaGroupIdx = 0;                         // 0 for what came another way
        std::vector<ItemReward> eventRewardList = {};  // shown at the first press of a button
        bool isStepLevelUp = false;                    // it completed a step of a chain
    };

    static void CloseAll();

protected:
    void TakePull(Pull pull);
    bool ShowEventRewards();  // false when there are none left
    void Finish();            // on to the next step's effect, or out
    void Close();             // and lets go of the notices that the pull held back

    // Below a card or a stage
    static void ShowName(SceneObject& info, std::string_view label, const GachaType& result);
    static void AddGoods(SceneObject& effect, UIWidget& below, const GachaType& result);  // a duplicate's stay hidden

    Pull _pull;
    Shared<GachaGroup> _gachaGroup;  // none without a pull, and when the offer has gone meanwhile
    bool _isOneMore = false;         // another pull is under way
};
