// The part of the box office that shows the selected offer.

#include "base/Contains.h"
#include "client/cards/ItemCard.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/gacha/GachaManager.h"
#include "client/gacha/GachaView.h"
#include "client/gacha/offers/PopupShopGatchaList.h"
#include "engine/controls/UISlider.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "tables/shop/DesignGachaAdditionalRewardGroup.h"

void PopupShopGatchaList::UpdateInfo() {
    const GachaGroup& offer = *_gachaGroup;
    _isFree = GachaManager::Instance().IsFreeGacha(offer._idx);

    SceneObject& info = Object().Child("Info");
    ResManager::SetTexture2D(info.Child("BG").Need<UISprite>(), offer.background);
    GachaView::ShowText(info, "Name", offer.NameId());
    GachaView::ShowText(info, "LongDesc", offer.DescriptionId());
    SceneObject& pickUp = Fill::Show(info, "CharacterPickUpRoot", offer.pickupCharacter > 0);
    if (offer.pickupCharacter > 0)
        UIObjectCharacter::Add(pickUp.Child("CharacterPosition"), offer.pickupCharacter, {}, true,
                               &info.Child("Name").Need<UILabel>(), 1, "idle");
    UpdateNotes();
    UpdateMoney();
    UpdateButtonState();
    UpdateAdditionalReward();
}

void PopupShopGatchaList::UpdateNotes() {
    const GachaGroup& offer = *_gachaGroup;
    SceneObject& notes = Object().Child("Info/Notes");

    SceneObject& sale = Fill::Show(notes, "SaleCost", !_isFree && offer.IsGachaType(GachaGroup::eSale));
    const int64_t price = offer._price * offer.MinPulls();
    GachaView::ShowCost(sale.Child("SaleCost"), {offer._saleType, price});
    GachaView::ShowCost(sale.Child("OriginalCost"), {offer._saleType, GachaGroup::GetPreSalePrice(offer, price)});

    Fill::Text(Fill::Show(notes, "Limit", offer._limitCount > 0), "LimitLabel", GachaView::DescribeLimit(offer));
    GachaView::ShowTimeLeft(notes.Child("Time"), offer);
    GachaView::ShowNextStep(notes.Child("StepUpLabel"), &offer);
    notes.Need<UIGrid>().Reposition();
}

// The template has counters for the main currencies. If the offer is paid for with another item, the spare counter
// shows that item.
void PopupShopGatchaList::UpdateMoney() {
    const int itemId = _gachaGroup->_itemId > 0 ? _gachaGroup->_itemId : _gachaGroup->_saleType;
    const bool isWanted = !Util::Contains(_mainMoney, itemId);
    SceneObject& counters = Object().Child("Info/MoneyPosition");
    SceneObject& spare = Fill::Show(counters, std::to_string(_mainMoney.size() + 1), isWanted);
    if (isWanted) spare.Need<AutoCurrency>().SetCurrency(itemId);
    counters.Need<UIGrid>().Reposition();
}

void PopupShopGatchaList::UpdateButtonState() {
    constexpr int64_t ten = GachaGroup::maxPulls;
    _consumeData = GachaConsumeState::UpdateState(*_gachaGroup);
    const auto first = _consumeData.GetConditionData(0), second = _consumeData.GetConditionData(1);
    const bool isMixed = _consumeData.IsMixed() && second.itemId > 0;

    SceneObject& buttons = Object().Child("Info/ButtonGrid");
    Fill::Show(buttons, "Buy", _isFree);
    GachaView::ShowPull(Fill::Show(buttons, "Buy1Button", !_isFree && _gachaGroup->_isSingleGacha), 1, first.CostOf(1));
    GachaView::ShowPull(Fill::Show(buttons, "Buy2Button", !_isFree && !isMixed), ten, first.CostOf(ten));
    GachaView::ShowPull(Fill::Show(buttons, "Buy3Button", !_isFree && isMixed), ten, first.Cost(), second.Cost());
    buttons.Need<UIGrid>().Reposition();
}

void PopupShopGatchaList::UpdateAdditionalReward() {
    const int ladderId = _gachaGroup->additionalRewardGroupId;
    const auto ladder = TableManager::Get<DesignGachaAdditionalRewardGroup>().GetData(ladderId);
    const int length = ladder ? ladder->RoundLength() : 0;
    SceneObject& view = Fill::Show(Object(), "Info/AdditionalReward", length > 0);
    if (length <= 0) return;

    const auto* progress = GachaManager::Instance().GetGachaAdditionalReward(ladderId);
    const int64_t bought = progress ? progress->_buyCount % length : 0;
    const int64_t given = progress ? progress->_rewardBuyCount % length : 0;
    auto share = [=](int64_t pulls) { return static_cast<float>(pulls) / static_cast<float>(length); };
    view.Child("Guage").Need<UISlider>().SetValue(share(bought));
    Fill::Text(view, "Count", std::to_string(bought));

    const float width = view.Child("Guage/Background").Need<UISprite>().Size().x;
    SceneObject& rewards = view.Child("Rewards");
    rewards.DestroyChildren();
    for (auto& [pulls, reward] : ladder->_additionalReward) {
        SceneObject& rung = view.Child("Prefab_RewardInfo").Copy(rewards);
        rung.SetActive(true);
        rung.SetPosition({(share(pulls) - 0.5f) * width, 0});
        Fill::Text(rung, "CountLabel", std::to_string(pulls));
        ItemCard::Add(rung.Child("ItemCardPosition"), reward).Check(given >= pulls);
    }
}
