#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/ItemReward.h"

struct DesignCollectionData;

// The bonus that a collection has just given. Its items are shown next.
class PopupCollectionFunctionRewardGet : public PopupBase {
public:
    void InitPopup(int collectionId, std::vector<ItemReward> rewards);
    void Message(UIButton& button) override;

    // A bonus as the list shows it too.
    static SceneObject& AddCard(SceneObject& parent, const DesignCollectionData& collection);
    static std::string Describe(const DesignCollectionData& collection);

private:
    std::vector<ItemReward> _rewards;
};
