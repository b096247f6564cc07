#include "client/items/PopupItemInfoSell.h"

#include <algorithm>
#include <cmath>
#include "base/text/TextFormat.h"
#include "client/cards/ItemCard.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/items/PopupItem.h"
#include "engine/controls/UISlider.h"
#include "protocol/owned/Item.h"
#include "tables/TableManager.h"

namespace {

enum Text { held = 50704, chosen = 50706 };

}  // namespace

void PopupItemInfoSell::InitPopup(Shared<Item> item) {
    _item = std::move(item);
    SceneObject& form = Object().Child("TopInfo");
    ItemCard::Add(form.Child("ItemIconPosition"), _item);
    Fill::Text(form, "ItemName", _item->GetName());
    Fill::Text(form, "Count", FormatText(TableManager::String(held), _item->_count));
    _countSlider = Object().Child("CountSlider/Slider").Need<UISlider>();
    _countSlider->onChange = {{this, &PopupItemInfoSell::SliderChange}};
    StepTo(_item->_count);
}

void PopupItemInfoSell::SliderChange() {
    SetCount(static_cast<int64_t>(std::nearbyint(_countSlider->Value() * static_cast<float>(_item->_count))));
}

// Sets the exact count after the slider, because the slider is too coarse for single items of a large stack.
void PopupItemInfoSell::StepTo(int64_t count) {
    if (count < 1 || count > _item->_count) return;
    _countSlider->SetValue(static_cast<float>(count) / static_cast<float>(_item->_count));
    SetCount(count);
}

void PopupItemInfoSell::SetCount(int64_t count) {
    _sellCount = std::clamp<int64_t>(count, 1, std::max<int64_t>(_item->_count, 1));  // std::clamp needs a valid range
    Fill::Text(Object(), "TopInfo/Select", FormatText(TableManager::String(chosen), _sellCount));
}

void PopupItemInfoSell::Message(UIButton& button) {
    if (button.Name() == "Left") return StepTo(_sellCount - 1);
    if (button.Name() == "Right") return StepTo(_sellCount + 1);
    if (button.Name() == "Sell") return Choose();
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
}

void PopupItemInfoSell::Choose() {
    auto& popups = PopupManager::Instance();
    if (auto inventory = popups.GetPopupScript<PopupItem>()) inventory->SetSellInfo(*_item, _sellCount);
    popups.Close(Object());
}
