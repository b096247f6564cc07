#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/ItemReward.h"

struct DesignCollectionData;

// Shows the bonus that the player has just received for a collection. Any items are shown in the next window.
class PopupCollectionFunctionRewardGet : public PopupBase {
public:
    void InitPopup(int collectionId, std::vector<ItemReward> rewards);
    void Message(UIButton& button) override;

    // The card and the description of a collection's bonus. PopupCollection also uses them.
    static SceneObject& AddCard(SceneObject& parent, const DesignCollectionData& collection);
    static std::string Describe(const DesignCollectionData& collection);

private:
    std::vector<ItemReward> _rewards;
};
