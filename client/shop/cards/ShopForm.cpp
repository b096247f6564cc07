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

namespace {

constexpr float windowHeight = 248, rowHeight = 316, rowWidth = 656;
constexpr size_t maxPerRow = 3;

}  // namespace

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
    auto products = _data->GetShopList();
    std::erase_if(products, [](auto& product) { return ShopCard::IsHiddenStep(*product); });
    float top = 0;
    auto add = [&](Row<DesignShopData> product, const char* face, Vec2 position) {
        _list.push_back(ShopCard::Add(grid, product, {}, face));
        _list.back()->Object().SetPosition(position);
    };
    if (const auto inWindow = ForWindow(products)) {
        std::erase(products, inWindow);
        add(inWindow, "Prefab_ShopCardWide", {0, -windowHeight / 2});
        top -= windowHeight;
    }
    // The cards are spread evenly over rows of at most three. Two cards in a row share the width of three.
    const size_t count = products.size(), rows = (count + maxPerRow - 1) / maxPerRow;
    auto product = products.begin();
    for (size_t row = 0; row < rows; ++row, top -= rowHeight) {
        const size_t inRow = count / rows + (row < count % rows);
        const float width = rowWidth / std::max<size_t>(inRow, 2);
        for (size_t place = 0; place < inRow; ++place)
            add(*product++, inRow < maxPerRow ? "Prefab_ShopCardHalf" : "Prefab_ShopCard",
                {(place - (inRow - 1) / 2.0f) * width, top - rowHeight / 2});
    }
    SetBackgroundSize();
}

// Returns the product for the shop window: the first one on sale that has a label, or else the first one on sale.
Row<DesignShopData> ShopForm::ForWindow(std::vector<Row<DesignShopData>> products) const {
    if (!HasWindow()) return {};
    std::erase_if(products, [](auto& product) {
        const bool isLaterStep = product->IsStepUp() && ShopStepUp::GetCurrentStepData(product->_id) != product;
        return isLaterStep || ShopManager::Instance().IsSoldOut(product->_id);
    });
    const auto labelled = std::ranges::find_if(products, [](auto& product) { return ShopCard::HasLabel(*product); });
    if (labelled != products.end()) return *labelled;
    return products.empty() ? Row<DesignShopData>() : products.front();
}

void ShopForm::UpdateUI() {
    for (auto& card : _list) card->UpdateUI();
    SetTitle();
}

// The background starts at the top of the section and ends a little below the lowest card.
void ShopForm::SetBackgroundSize() {
    constexpr float margin = 14;
    float bottom = 0;
    for (auto& card : _list) {
        SceneObject& object = card->Object();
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
