#include "client/cards/ArtifactItemCard.h"

#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "engine/widgets/UISprite.h"
#include "tables/stages/DesignRelic.h"

ArtifactItemCard& ArtifactItemCard::Add(SceneObject& parent, int relicId) {
    auto& card = ResManager::GetObject_Inst("Prefab/Card/", "Prefab_ArtifactItemCard", parent).Need<ArtifactItemCard>();
    card.SetCard(relicId);
    return card;
}

void ArtifactItemCard::Remove(SceneObject& parent) {
    for (auto* card : parent.AllBelow<ArtifactItemCard>(false)) card->Object().Destroy();
}

void ArtifactItemCard::SetCard(int relicId) {
    _designRelic = TableManager::Get<DesignRelic>().GetData(relicId);
    UpdateInfo();
}

void ArtifactItemCard::UpdateInfo() {
    if (_designRelic) Fill::Sprite(Object(), "Image", _designRelic->_sprite);
}

void ArtifactItemCard::SetOff(bool isShow) {
    Fill::Show(Object(), "Off", isShow);
}

UISprite& ArtifactItemCard::GetRenderTarget() const {
    return Object().Child("Image").Need<UISprite>();
}
