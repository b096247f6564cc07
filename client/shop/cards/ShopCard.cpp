#include "client/shop/cards/ShopCard.h"

#include "base/text/LetterCase.h"
#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/core/ResManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/GlobalMenu.h"
#include "client/services/AdsRewardCoolTime.h"
#include "client/shop/InstantShopInventory.h"
#include "client/shop/cards/BuyBtnComponent.h"
#include "client/shop/windows/PopupFxShopNowOnly.h"
#include "client/shop/windows/PopupShopNowOnly.h"
#include "engine/widgets/UISprite.h"
#include "rules/BuyCondition.h"
#include "rules/ShopStepUp.h"
#include "tables/shop/DesignItem.h"
#include "tables/shop/DesignShop.h"

namespace {

enum Text { offerEnded = 46017, stepNumber = 55741 };

int CurrentStep(const DesignShopData& product) {
    return product.IsStepUp() ? ShopStepUp::GetCurrentStepData(product._id)->_id : product._id;
}

// Returns the amount if the product consists of only one kind of item, otherwise 0. Items with the same picture, like
// the two sorts of gems, count as one kind.
int64_t AmountOf(const DesignShopData& product) {
    if (product._functionType != DesignShopData::FunctionType::None || product._noAds || product._noAutoAds) return 0;
    auto imageOf = [](int itemId) { return TableManager::Get<DesignItem>().GetData(itemId)->_sprite._image; };
    int64_t amount = 0;
    for (auto& goods : MakeRewards(product._itemType, product._itemValue)) {
        if (imageOf(goods._itemId) != imageOf(product._itemType.front())) return 0;
        amount += goods._count;
    }
    return amount;
}

void ShowOffersThatRemain() {
    auto& popups = PopupManager::Instance();
    if (!popups.IsOpenPopup<PopupShopNowOnly>()) return;
    popups.Close<PopupShopNowOnly>();
    GlobalMenu::Instance().UpdateShopNowOnly();
    if (!InstantShopInventory::Instance().GetShopList().empty()) popups.Show<PopupShopNowOnly>()->InitPopup();
}

}  // namespace

ShopCard& ShopCard::Add(SceneObject& parent, Row<DesignShopData> product, std::optional<InstantShop> offer,
                        std::string_view face) {
    auto& card = ResManager::GetObject_Inst("Prefab/Object/Shop/", face, parent).Add<ShopCard>();
    card.Init(product, offer);
    return card;
}

void ShopCard::Init(Row<DesignShopData> product, std::optional<InstantShop> offer) {
    _data = product;
    _InstantShop = offer;
    Object().SetName(std::to_string(product->_id));
    Fill::Text(Object(), "Name", product->GetShopItemName());
    _btnComp = Object().Child("BuyBtn").GetOrAdd<BuyBtnComponent>();
    _btnComp->init(product);
    ShowPicture(Object().Child("Image"), *product);
    if (const int64_t amount = AmountOf(*product); Fill::Show(Object(), "Amount", amount > 1).IsActiveSelf())
        Fill::Text(Object(), "Amount", FormatText("×{0:N0}", amount));
    if (IsHiddenStep(*product)) return Object().SetActive(false);
    ShowStep();
    ShowLabel();
    ShowRemainTime();
    SceneDirector::BuildButtonMessage(Object(), {this, &ShopCard::Select});
}

void ShopCard::UpdateUI() {
    _btnComp->UpdateUI();
}

void ShopCard::ShowPicture(SceneObject& image, const DesignShopData& product) {
    constexpr Vec2 itemSize{108, 108};  // an item is drawn on its tile; other pictures fill the card
    const bool isItem = product._imageType != DesignShopData::ImageType::Atlas;
    const auto item = isItem ? TableManager::Get<DesignItem>().GetData(product._itemType.at(0)) : nullptr;
    ResManager::SetAtlas(image.Need<UISprite>(), item ? item->_sprite : product._sprite);
    Fill::Show(image, "Background", item && item->_background.IsActive());
    Fill::Show(image, "Skin", item && item->_useFunctionType == DesignItemData::UseFunctionType::Skin);
    Fill::Show(image, "Mark", item && item->_mark.IsActive());
    if (!item) return;
    image.Need<UISprite>().SetSize(itemSize);
    if (item->_background.IsActive()) Fill::Sprite(image, "Background", item->_background);
    if (item->_mark.IsActive()) Fill::Sprite(image, "Mark/Icon", item->_mark);
}

void ShopCard::ShowStep() {
    if (Fill::Show(Object(), "Stepup", _data->_id > CurrentStep(*_data)).IsActiveSelf())
        Fill::Text(Object(), "Stepup/Name", FormatText(TableManager::String(stepNumber), _data->_step));
}

bool ShopCard::IsHiddenStep(const DesignShopData& product) {
    return product._stepHidden && product._id != CurrentStep(product);
}

bool ShopCard::HasLabel(const DesignShopData& product) {
    const DateTime now = Util::GetCurrentTime();
    return !product._label.empty() && product._labelStartDate <= now && now <= product._labelEndDate;
}

void ShopCard::ShowLabel() {
    for (auto* label : Object().Child("LabelIcon").Children())
        label->SetActive(HasLabel(*_data) && Util::ToLower(label->Name()) == Util::ToLower(_data->_label));
}

void ShopCard::ShowRemainTime() {
    using eType = UpdateTimeLabel::eType;
    const auto end = _InstantShop ? _InstantShop->_endTime() : BuyCondition::EndOfSale(*_data);
    SceneObject& time = Fill::Show(Object(), "RemainTime", end.has_value());
    if (_InstantShop) {
        constexpr float ticking = 0.3f, standing = 300;  // seconds between two updates
        const bool isOnlyPresented = PopupManager::Instance().IsOpenPopup<PopupFxShopNowOnly>();
        UpdateTimeLabel::Add(time.Child("TimeLabel"), *end, eType::InstantShopTime)
            .UpdateSeconds(isOnlyPresented ? standing : ticking);
    } else if (end) {
        const std::string left = UpdateTimeLabel::GetString(eType::Remain, *end - Util::GetCurrentTime());
        Fill::Text(time, "TimeLabel", left);
        time.SetActive(!left.empty());
    }
}

void ShopCard::Update() {
    if (!_data || _data->GetBuyType() != DesignShopData::BuyType::Ads) return;
    TimeSpan left;
    AdsRewardCoolTime::AdsReaminTimeShop(_data->_id, BuyCondition::adsMinutes, left);
    if (Fill::Show(Object(), "CoolTime", left > TimeSpan()).IsActiveSelf())
        Fill::Text(Object(), "CoolTime/TimeLabel", fmt::format("{:02}:{:02}", left.Minutes(), left.Seconds()));
}

void ShopCard::Select(UIButton&) {
    if (!_InstantShop || _InstantShop->IsActive(Util::GetCurrentTime())) return _btnComp->Select();
    InstanceMsg::AddMsg(offerEnded);
    ShowOffersThatRemain();
}
