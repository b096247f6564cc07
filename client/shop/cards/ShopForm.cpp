#include "client/shop/cards/ShopForm.h"

#include "base/time/GameClock.h"
#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/shop/ShopManager.h"
#include "client/shop/cards/ShopCard.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "rules/ShopStepUp.h"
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
    _window = {};
    const auto inWindow = ForWindow();
    for (auto& product : _data->GetShopList()) {
        const bool isInWindow = product == inWindow;
        _list.push_back(ShopCard::Add(grid, product, {}, isInWindow ? "Prefab_ShopCardWide" : "Prefab_ShopCard"));
        if (isInWindow) _window = _list.back();
    }
    Arrange();
    SetBackgroundSize();
}

// The first that has a label, or else the first, of those that are on sale.
Row<DesignShopData> ShopForm::ForWindow() const {
    if (!HasWindow()) return {};
    auto products = _data->GetShopList();
    std::erase_if(products, [](auto& product) {
        const bool isLaterStep = product->IsStepUp() && ShopStepUp::GetCurrentStepData(product->_id) != product;
        return isLaterStep || ShopManager::Instance().IsSoldOut(product->_id);
    });
    const auto labelled = std::ranges::find_if(products, [](auto& product) { return ShopCard::HasLabel(*product); });
    if (labelled != products.end()) return *labelled;
    return products.empty() ? Row<DesignShopData>() : products.front();
}

// Below the window, rows of at most three that differ by one card at most, each in the middle.
void ShopForm::Arrange() {
    constexpr Vec2 cell{216, 322};
    constexpr float windowHeight = 250;
    constexpr int mostInRow = 3;
    std::vector<SceneObject*> cards;
    for (auto& card : _list)
        if (card->Object().IsActiveSelf() && card != _window) cards.push_back(&card->Object());
    float top = 0;
    if (_window) _window->Object().SetPosition({0, -windowHeight / 2}), top -= windowHeight;

    const int count = static_cast<int>(cards.size()), rows = (count + mostInRow - 1) / mostInRow;
    for (int row = 0, next = 0; row < rows; ++row, top -= cell.y) {
        const int inRow = count / rows + (row < count % rows);
        for (int place = 0; place < inRow; ++place, ++next)
            cards[next]->SetPosition({(place - (inRow - 1) / 2.0f) * cell.x, top - cell.y / 2});
    }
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

ShopForm& ShopFormWindow::Add(SceneObject& parent) {
    return ResManager::GetObject_Inst("Prefab/Object/Shop/", "Prefab_Shop_Item_Normal", parent).Add<ShopFormWindow>();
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
