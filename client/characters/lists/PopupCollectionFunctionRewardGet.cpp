#include "client/characters/lists/PopupCollectionFunctionRewardGet.h"

#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/mail/PopupMailGetAll.h"
#include "engine/input/BoxCollider.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCollection.h"

namespace {

enum Text { forAllHeroes = 39000 };

}  // namespace

SceneObject& PopupCollectionFunctionRewardGet::AddCard(SceneObject& parent, const DesignCollectionData& collection) {
    SceneObject& card = ResManager::GetObject_Inst("Prefab/Card/", "Prefab_CollectionRewardCard", parent);
    Fill::Sprite(card, "Image", collection._contentsFunctionIcon);
    return card;
}

std::string PopupCollectionFunctionRewardGet::Describe(const DesignCollectionData& collection) {
    return std::string(TableManager::String(forAllHeroes)) +
           TableManager::GetContentsFunctionDesc(collection._contentsFunctionData);
}

void PopupCollectionFunctionRewardGet::InitPopup(int collectionId, std::vector<ItemReward> rewards) {
    _rewards = std::move(rewards);
    auto collection = TableManager::Get<DesignCollection>().GetData(collectionId);
    AddCard(Object().Child("ItemRewardInfo"), *collection).Need<BoxCollider>().Remove();
    Fill::Text(Object(), "Description", Describe(*collection));
}

void PopupCollectionFunctionRewardGet::Message(UIButton&) {
    auto& popups = PopupManager::Instance();
    popups.Close(Object());
    if (!_rewards.empty()) popups.Show<PopupMailGetAll>()->InitPopup(_rewards);
}
