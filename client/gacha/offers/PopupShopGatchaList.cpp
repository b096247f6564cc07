#include "client/gacha/offers/PopupShopGatchaList.h"

#include "client/cards/CheckConsume.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/characters/lists/PopupBookCharacterDetail.h"
#include "client/core/ResManager.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/GachaManager.h"
#include "client/gacha/GachaRequests.h"
#include "client/gacha/offers/GatchaListItem.h"
#include "client/gacha/offers/PopupShopGatchaConfirm_CurrencyCheck.h"
#include "client/gacha/offers/PopupShopGatchaProbability.h"
#include "client/menu/OpenContent.h"
#include "client/menu/notices/Tutorial.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"

void PopupShopGatchaList::InitPopup() {
    _mainMoney.clear();
    for (auto* counter : Object().Child("Info/MoneyPosition").AllBelow<AutoCurrency>())
        if (counter->_designId > 0) _mainMoney.push_back(counter->_designId);
    UpdateList();
    Tutorial::AddTutorialTemplate(Tutorial::First_Gatcha);
    OpenContent::SaveButtonFx(OpenContentType::openMenu_Gatcha);
}

void PopupShopGatchaList::UpdateList() {
    auto offers = GachaManager::Instance().GetActiveGachaList();
    std::ranges::stable_sort(offers, {}, [](auto& offer) { return offer->_order; });

    SceneObject& grid = Object().Child("ScrollView/Grid");
    grid.DestroyChildren();
    _gatchaItem.clear();
    for (auto& offer : offers) {
        auto& item =
            ResManager::GetObject_Inst("Prefab/Object/", "Prefab_ShopGatchaListItem", grid).Add<GatchaListItem>();
        item.Init(offer, {this, [this](GatchaListItem& tapped) {
                              Select(&tapped);
                              Util::ScrollIntoView(Object().Child("ScrollView").Need<UIScrollView>(), tapped.Object());
                          }});
        _gatchaItem.push_back(item);
    }
    grid.Need<UIGrid>().Reposition();

    if (!_gachaGroup && !offers.empty()) _gachaGroup = offers.front();
    Select(_gachaGroup ? FindItem(_gachaGroup->_idx) : nullptr);
}

GatchaListItem* PopupShopGatchaList::FindItem(int gachaGroupIdx) const {
    const auto found = std::ranges::find(_gatchaItem, gachaGroupIdx, [](auto& item) { return item->GetData()->_idx; });
    return found == _gatchaItem.end() ? nullptr : found->Get();
}

void PopupShopGatchaList::OpenGachaItem(int gachaGroupIdx) {
    if (auto* item = FindItem(gachaGroupIdx)) Select(item);
}

void PopupShopGatchaList::Select(GatchaListItem* item) {
    _gachaGroup = item ? item->GetData() : nullptr;
    for (auto& each : _gatchaItem) each->SetNoSelect(each.Get() != item);
    Fill::Show(Object(), "Info", item);
    Fill::Show(Object(), "Empty", !item);
    if (item) UpdateInfo();
}

void PopupShopGatchaList::UpdateItem() {
    for (auto& item : _gatchaItem) item->UpdateTicket();
    if (_gachaGroup) UpdateButtonState();
}

void PopupShopGatchaList::UpdateCurrency() {
    if (_gachaGroup) UpdateButtonState();
}

// A free pull may become ready while the window is open. Then the button has to change, or the player would pay for it.
void PopupShopGatchaList::Update() {
    if (_gachaGroup && _isFree != GachaManager::Instance().IsFreeGacha(_gachaGroup->_idx)) UpdateList();
}

void PopupShopGatchaList::Message(UIButton& button) {
    constexpr int64_t ten = GachaGroup::maxPulls;
    auto& popups = PopupManager::Instance();
    const auto first = _consumeData.GetConditionData(0), second = _consumeData.GetConditionData(1);
    const std::string& name = button.Name();
    if (name == "Close") return popups.Close(Object());
    if (name == "Buy") return Buy(1, true);
    if (name == "Buy1Button") return Confirm(1, first.CostOf(1));
    if (name == "Buy2Button") return Confirm(ten, first.CostOf(ten));
    if (name == "Buy3Button")
        return Confirm(ten, first.Cost(), _consumeData.IsMixedMaterialState() ? second.Cost() : ItemReward());
    if (name == "ProbabilityInfo") return popups.Show<PopupShopGatchaProbability>()->InitPopup(*_gachaGroup);
    if (name == "BookCharacterDetailBtn")
        return popups.Show<PopupBookCharacterDetail>()->InitPopup(_gachaGroup->pickupCharacter);
}

void PopupShopGatchaList::Confirm(int64_t count, const ItemReward& cost, const ItemReward& secondCost) {
    // The offers may be replaced while the player decides. The price they have seen is only valid for this offer.
    auto buy = [this, count, idx = _gachaGroup->_idx, changeId = _gachaGroup->_changeId] {
        if (_gachaGroup && _gachaGroup->_idx == idx && _gachaGroup->_changeId == changeId) Buy(count, false);
    };
    PopupManager::Instance().Show<PopupShopGatchaConfirm_CurrencyCheck>()->InitPopup(count, cost, secondCost,
                                                                                     {this, buy});
}

bool PopupShopGatchaList::CanPay(int64_t count) const {
    const auto first = _consumeData.GetConditionData(0), second = _consumeData.GetConditionData(1);
    if (count <= first.eachCount) return true;
    return count > 1 && second.eachCount > 0 &&
           CheckConsume::CheckConsumeResult({{second.itemId, second.Cost()._count}});
}

void PopupShopGatchaList::Buy(int64_t count, bool isFree) {
    // Don't send a second pull while one is under way. The loading indicator, which blocks taps, may appear too late.
    if (WebConnector::Instance().IsReq<WWWGachaCharacter>()) return;
    if (!GachaManager::Instance().IsGachaBuy(*_gachaGroup, count)) return;
    if (!isFree && !CanPay(count)) return AutoCurrency::ShowMoveShop(_gachaGroup->_saleType);
    auto& pull = WWWGachaCharacter::Add(*_gachaGroup, count, _consumeData);
    pull.GetReq()._isFree = isFree;
    pull.Req();
}
