#include "client/cards/ItemCard.h"

#include "base/text/TextFormat.h"
#include "client/core/ResManager.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/items/PopupItemInfoNormal.h"
#include "client/player/Global.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "tables/characters/DesignCharacter.h"

namespace {

using Use = DesignItemData::UseFunctionType;

const SpriteData plainGround{"Common/", "Prefab_Common", "icon_base_01"};

constexpr float smallPlace = 0.75f;  // below this scale, the card gets larger digits

int64_t Held(int itemId) {
    return Global::Instance()._inventory.GetCount(itemId);
}

// Plain red is hard to read on the pale band, so it gets a thin outline in a deeper red.
void Paint(UILabel& label, bool isShort, Color red = Util::GetColor(255, 60, 60)) {
    TextStyle style = label.Style();
    style.outline = isShort ? 0.1f : 0.22f;
    style.outlineColor = Color::Hex(isShort ? 0xc42a36 : 0x2a1740);
    label.SetStyle(style);
    label.SetColor(isShort ? red : Color{});
    Fill::Show(label.Object(), "Short", isShort);
}

// Shrinks the picture to make room for the band with the count. Without the band, a portrait is enlarged, so that its
// flat lower edge rests on the frame.
void ShowCount(SceneObject& face, UILabel& count, bool isShown) {
    count.Object().SetActive(isShown);
    SceneObject& picture = face.Child("Image");
    const bool isPortrait = face.Child("Attribute").IsActiveSelf();
    picture.SetPosition({0, isShown ? 9.0f : isPortrait ? -1.0f : 1.0f});
    picture.SetScale(isShown ? 0.9f : isPortrait ? 1.14f : 1.0f);
}

}  // namespace

ItemCard& ItemCard::Add(SceneObject& parent, Shared<Item> data, bool baseTouch, bool isCondtion) {
    auto& card = ResManager::GetObject_Inst("Prefab/Card/", "Prefab_ItemCard", parent).Need<ItemCard>();
    if (baseTouch) card.InitBaseTouch();
    card._isCondition = isCondtion;
    card.SetCard(std::move(data));
    return card;
}

ItemCard& ItemCard::Add(SceneObject& parent, const ItemReward& reward) {
    return Add(parent, reward.GetItem());
}

ItemCard* ItemCard::Add(SceneObject& parent, int itemId) {
    auto row = TableManager::Get<DesignItem>().GetData(itemId);
    return row ? &Add(parent, row->MakeItem()) : nullptr;
}

void ItemCard::Remove(SceneObject& parent) {
    RemoveAll<ItemCard>(parent);
}

void ItemCard::InitData() {
    _designItem = GetState() ? GetItem()->GetDesignItem() : nullptr;
}

void ItemCard::UpdateInfo() {
    if (!ShowState()) return;
    UpdatePicture();
    UpdateCount();
}

void ItemCard::UpdatePicture() {
    static const DesignItemData unknown;
    const DesignItemData& item = _designItem ? *_designItem : unknown;
    Fill::Sprite(On(), "Background", item._background.IsActive() ? item._background : plainGround);
    Fill::Sprite(On(), "Image", item._sprite);
    Mark("Skin", item._useFunctionType == Use::Skin);
    Mark("Mark", item._mark.IsActive());
    if (item._mark.IsActive()) Fill::Sprite(On(), "Mark/Icon", item._mark);

    const bool isStone = item._useFunctionType == Use::Character_Summon;
    SceneObject& attributes = Fill::Show(On(), "Attribute", isStone);
    if (!isStone) return;
    auto character = TableManager::Get<DesignCharacter>().GetData(item._useFunctionValue);
    const std::string shown = character ? std::to_string(character->_attribute) : "";
    Util::ShowOnly(attributes, shown);
}

void ItemCard::UpdateCount() {
    const int64_t count = _data->_count;
    UILabel& label = CountLabel();
    ShowCount(On(), label, count != 0);
    Paint(label, false);

    const bool isCollected = _isCondition && _designItem && _designItem->_useFunctionType == Use::Character_Summon &&
                             !Global::Instance()._inventory._char.FindCharacter(_designItem->_useFunctionValue);
    const bool isEnough = isCollected && count > 0 && count >= _designItem->_useFunctionCondition;
    NewSummon(isEnough);
    if (count <= 0) return;
    if (!isCollected) return SetCount(count);
    label.SetText(
        FormatText(isEnough ? "{0:N0}/{1:N0}" : "[F48A8A]{0:N0}/{1:N0}[-]", count, _designItem->_useFunctionCondition));
}

UILabel& ItemCard::CountLabel() {
    if (!_addInfo) {
        const SceneObject* place = Object().Parent();
        const bool isSmall = place && place->Scale().y < smallPlace;
        const auto info = isSmall ? "Prefab_ItemCardSmall" : "Prefab_ItemCardNormal";
        _addInfo = ResManager::GetObject_Inst("Prefab/Card/Info/", info, On());
    }
    return _addInfo->Child("Count").Need<UILabel>();
}

void ItemCard::SetCount(int64_t a, int64_t b) {
    UILabel& label = CountLabel();
    label.SetText(FormatText("{0}/{1}", a, b));
    Paint(label, a < b, {1, 0, 0, 1});
}

void ItemCard::SetCount(int64_t a) {
    CountLabel().SetText(FormatText("{0:N0}", a));
}

void ItemCard::HideCount() {
    ShowCount(On(), CountLabel(), false);
}

void ItemCard::NeedCount() {
    if (!_designItem) return;
    if (_designItem->_type == DesignItemData::Type::Currency) return NeedCountType2();
    ShowNeed(FormatText("{0} / {1}", Held(_data->_designId), _data->_count));
}

void ItemCard::NeedCountType2() {
    if (_designItem) ShowNeed(FormatText("{0:N0}", _data->_count));
}

void ItemCard::ShowNeed(std::string_view text) {
    UILabel& label = CountLabel();
    label.SetText(text);
    Paint(label, Held(_data->_designId) < _data->_count);
}

void ItemCard::SetHaveCount() {
    if (!_designItem) return;
    ShowCount(On(), CountLabel(), true);
    SetCount(Held(_data->_designId));
}

UISprite& ItemCard::GetRenderTarget() const {
    return Object().Child(GetState() ? "On/Image" : "Off").Need<UISprite>();
}

void ItemCard::Touch() {
    if (!_isTouchLock) ToolTip();
}

bool ItemCard::LongTouch() {
    if (!_isTouchLock && !BaseCard::LongTouch()) ToolTip();
    return true;
}

void ItemCard::ToolTip() {
    if (!_designItem) return;
    PopupManager::Instance().Show<PopupItemInfoNormal>()->InitPopup(GetItem());
}

void ItemCard::New() {
    if (GetState()) Mark("New", _data->_isNew);
}

void ItemCard::Select(bool isShow) {
    Fill::Show(On(), "Select", isShow);
}

void ItemCard::HighSelect(bool isShow) {
    Fill::Show(On(), "High_Select", isShow);
}

bool ItemCard::IsProhibition() const {
    return !GetState() || On().Child("Prohibition").IsActive();
}

bool ItemCard::IsSoldOut() const {
    return GetState() && On().Child("SoldOut").IsActive();
}

void ItemCard::Sell() {
    Prohibition(!_designItem || _designItem->_sellItemType == 0);
}

void ItemCard::SellInfo(bool isSell, int64_t count) {
    if (!GetState()) return;
    const bool isWhole = count == _data->_count;
    Check(isSell && isWhole);
    Mark("PartSell", isSell && !isWhole);
    if (isSell && !isWhole) Fill::Text(On(), "PartSell/Label", FormatText("- {0:N0}", count));
}

void ItemCard::EnchantCharacter(bool isShow, int count) {
    Mark(isShow ? "EnchantCharacter" : "EnchantCharacter_Off", true);
    EnchantCharacterItem(count);
}

void ItemCard::EnchantCharacterItem(int count) {
    if (!GetState()) return;
    ShowCount(On(), CountLabel(), count > 0);
    if (count > 0) SetCount(count);
}

// Turns the image into a black silhouette, on a pale background.
void ItemCard::SetImageBlind(bool isBlind) {
    Fill::Show(On(), "Blind", isBlind);
    On().Child("Image").Need<UISprite>().SetColor(isBlind ? Color{0, 0, 0, 1} : Color{});
}

void ItemCard::SetRandomBox(int index, const SpriteData& image) {
    Fill::Face(Object(), true);
    Object().SetName(std::to_string(index));
    if (!image._folder.empty()) Fill::Sprite(On(), "Image", image);
}
