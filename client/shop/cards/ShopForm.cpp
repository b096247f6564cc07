#include "client/shop/cards/ShopForm.h"

#include "base/time/GameClock.h"
#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/shop/cards/ShopCard.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "tables/shop/DesignShop.h"
#include "tables/shop/DesignShopCategory.h"

void ShopForm::init(Row<DesignShopCategoryData> data) {
    _data = data;
    Object().SetName(fmt::format("Section{}", data->_id));
    init();
    SetTitle();
}

void ShopForm::init() {
    SceneObject& grid = Object().Child("Grid");
    grid.DestroyChildren();
    _list.clear();
    for (auto& product : _data->GetShopList()) _list.push_back(ShopCard::Add(grid, product));
    grid.Need<UIGrid>().Reposition();
    SetBackgroundSize();
}

void ShopForm::UpdateUI() {
    for (auto& card : _list) card->UpdateUI();
    SetTitle();
}

// The background hangs from the top of the section, and ends a little below the lowest card.
void ShopForm::SetBackgroundSize() {
    constexpr float margin = 18;
    float bottom = 0;
    for (auto& card : _list) {
        SceneObject& object = card->Object();
        if (!object.IsActiveSelf()) continue;
        const float middle = object.Parent()->Position().y + object.Position().y;
        bottom = std::min(bottom, middle - object.Child("Card").Need<UISprite>().Size().y / 2);
    }
    auto& background = Object().Child("Background").Need<UISprite>();
    background.SetSize({background.Size().x, margin - bottom});
}

float ShopForm::GetHeight() const {
    return Object().Child("Background").Need<UISprite>().Size().y;
}

ShopForm& ShopFormNormal::Add(SceneObject& parent) {
    return ResManager::GetObject_Inst("Prefab/Object/Shop/", "Prefab_Shop_Item_Normal", parent).Add<ShopFormNormal>();
}

void ShopFormNormal::SetTitle() {
    Fill::Text(Object(), "Title/Label", _data->_subName);
    ShowTimeLeft(Object().Child("Title/TimeLabel"), *_data);
}

ShopForm& ShopFormOnceNormal::Add(SceneObject& parent) {
    return ResManager::GetObject_Inst("Prefab/Object/Shop/", "Prefab_Shop_Item_Normal_Once", parent)
        .Add<ShopFormOnceNormal>();
}

void ShowTimeLeft(SceneObject& label, const DesignShopCategoryData& section) {
    const std::string left =
        UpdateTimeLabel::GetString(UpdateTimeLabel::eType::Remain, section._endDate - Util::GetCurrentTime());
    label.SetActive(!left.empty());
    label.Need<UILabel>().SetText(left);
}
