#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"
#include "client/gacha/GachaType.h"

class UIWidget;
struct GachaGroup;

// Base class of the windows for one result and for ten. Holds the pull behind the results, and handles how they close.
class GachaResultPopup : public PopupBase {
public:
    struct Pull {
        int gachaGroupIdx = 0;                         // 0 for results that aren't from a pull
        std::vector<ItemReward> eventRewardList = {};  // shown at the first tap on a button
        bool isStepLevelUp = false;                    // the pull completed a step of the offer
    };

    static void CloseAll();

protected:
    void TakePull(Pull pull);
    bool ShowEventRewards();  // returns false if there are none left
    void Finish();            // announces the offer's next step, or closes
    void Close();             // also releases the notices that the pull has held back

    // Fill in the name and the goods below a card or a stage. For a duplicate, the goods are hidden at first.
    static void ShowName(SceneObject& info, std::string_view label, const GachaType& result);
    static void AddGoods(SceneObject& effect, UIWidget& below, const GachaType& result);

    Pull _pull;
    Shared<GachaGroup> _gachaGroup;  // null without a pull, or if the offer has gone
    bool _isOneMore = false;         // another pull is under way
};
