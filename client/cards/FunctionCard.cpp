#include "client/cards/FunctionCard.h"

#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIWidget.h"
#include "tables/shop/DesignItem.h"

SceneObject& FunctionCard::Add(SceneObject& grid, const DesignItemData& item) {
    SceneObject& card = ResManager::GetObject_Inst("Prefab/Card/", "Prefab_FunctionCard", grid);
    card.SetName(std::to_string(item._id));
    for (auto picture : {"Image", "Select"}) Fill::Sprite(card, picture, item);
    return card;
}

bool FunctionCard::IsSelected(SceneObject& card) {
    return card.Child("Select").IsActiveSelf();
}

void FunctionCard::Select(SceneObject& card, bool isSelected) {
    Fill::Show(card, "Select", isSelected);
}

void FunctionCard::ShowCount(SceneObject& card, bool isShown) {
    Fill::Show(card, "Value_ItemCount", isShown);
}

void FunctionCard::SetCount(SceneObject& card, int64_t count) {
    constexpr int64_t most = 9999;
    Fill::Text(card, "Value_ItemCount", count > most ? std::to_string(most) + "+" : std::to_string(count));
    card.Child("Image").Need<UIWidget>().SetAlpha(count > 0 ? 1 : 0.35f);
}
