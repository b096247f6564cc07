#include "client/gacha/results/PopupShopGatchaAdditionalRewardGet.h"

#include "client/cards/ItemCard.h"
#include "engine/widgets/UIGrid.h"

void PopupShopGatchaAdditionalRewardGet::InitPopup(const std::vector<ItemReward>& rewards) {
    SceneObject& row = Object().Child("ItemPosition");
    row.DestroyChildren();
    for (auto& reward : rewards) ItemCard::Add(row, reward);
    row.Need<UIGrid>().Reposition();
}
