#include "client/characters/enchant/PopupCharacterEnchant_EngraveConfirm.h"

#include "base/text/TextFormat.h"
#include "client/cards/ItemCard.h"
#include "client/characters/enchant/PopupCharacterEnchant.h"
#include "client/core/Option.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"

namespace {

enum Text { needs = 64023 };

constexpr auto useSubstitute = Option::OptionType::CharacterEnchant_UseItemCheck;
constexpr Color spent = Util::GetColor(240, 95, 95);

void ShowItem(SceneObject& view, int itemId) {
    ItemCard* card = ItemCard::Add(view.Child("ItemIconPosition"), itemId);
    if (!card) return;
    card->SetHaveCount();
    card->EnableTouchLock(true);
    Fill::Text(view, "Name", card->GetDesignItem()->_name);
}

void ShowSpent(SceneObject& view, int64_t count) {
    Fill::Text(view, "Count", count > 0 ? FormatText("-{0}", count) : "-").SetColor(count > 0 ? spent : Color{});
}

}  // namespace

void PopupCharacterEnchant_EngraveConfirm::InitPopup(Row<DesignCharacterEnchantData> row, int equipSlot) {
    _price = CharacterPrices::EnchantSlot(*row, equipSlot).value();
    const bool hasSubstitute = _price.substitute != 0;
    SceneObject& items = Object().Child("EnchantInfo/Items");
    ShowItem(items.Child("Item1"), _price.material);
    if (hasSubstitute) ShowItem(Fill::Show(items, "Item2", true), _price.substitute);
    items.Need<UIGrid>().Reposition();
    Fill::Text(Object(), "Need", FormatText(TableManager::String(needs), _price.need));
    Fill::Show(Object(), "UseItemCheck", hasSubstitute);
    Fill::Show(Object(), "Label_EnchantWarnig", !hasSubstitute);
    UpdateView();
}

void PopupCharacterEnchant_EngraveConfirm::UpdateView() {
    const Inventory& inventory = Global::Instance()._inventory;
    const bool isAllowed = Option::GetOption(useSubstitute, false);
    const int64_t material = std::min<int64_t>(inventory.GetCount(_price.material), _price.need);
    const int64_t rest = _price.need - material;
    const bool canPay =
        rest == 0 || (isAllowed && _price.substitute != 0 && inventory.GetCount(_price.substitute) >= rest);

    Fill::Show(Object(), "UseItemCheck/Check/Check", isAllowed);
    ShowSpent(Object().Child("EnchantInfo/Items/Item1"), canPay ? material : 0);
    ShowSpent(Object().Child("EnchantInfo/Items/Item2"), canPay ? rest : 0);
    Fill::Face(Object().Child("SelectBtn/Select"), canPay);
}

void PopupCharacterEnchant_EngraveConfirm::Message(UIButton& button) {
    const std::string& parent = button.Object().Parent()->Name();
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (parent == "Select") return Confirm();
    if (parent == "UseItemCheck") return ToggleSubstitute();
}

void PopupCharacterEnchant_EngraveConfirm::Confirm() {
    auto& popups = PopupManager::Instance();
    if (auto board = popups.GetPopupScript<PopupCharacterEnchant>()) board->OnSelectItemConfirm();
    popups.Close(Object());
}

void PopupCharacterEnchant_EngraveConfirm::ToggleSubstitute() {
    Option::SetOption(useSubstitute, !Option::GetOption(useSubstitute, false));
    UpdateView();
}
