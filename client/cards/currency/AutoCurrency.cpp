#include "client/cards/currency/AutoCurrency.h"

#include "base/text/TextFormat.h"
#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/LevelText.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "engine/objects/FieldReader.h"
#include "engine/widgets/UILabel.h"

void AutoCurrency::Fields(FieldReader& fields) {
    fields("type", _type);
    fields("designId", _designId);
    Vec2 size{static_cast<float>(_labelSizeX), static_cast<float>(_labelSizeY)};
    fields("labelSize", size);
    _labelSizeX = static_cast<int>(size.x);
    _labelSizeY = static_cast<int>(size.y);
}

void AutoCurrency::Created() {
    Object().DestroyChildren();
    if (_designId > 0) SetCurrency(0, 0);
}

SceneObject& AutoCurrency::Money() {
    if (!_currencyObj) _currencyObj = ResManager::GetObject_Inst("Prefab/Object/", "Prefab_Money", Object());
    return *_currencyObj;
}

SceneObject& AutoCurrency::Part() {
    return Money().Child(EnumName(_type));
}

void AutoCurrency::SetCurrency(int designId, int64_t count) {
    if (designId > 0) _designId = designId;
    auto* items = TableManager::Find<DesignItem>();
    auto item = items ? items->GetData(_designId) : nullptr;
    if (!item) return;

    SceneObject& part = Part();
    for (auto* child : Money().Children()) child->SetActive(child == &part);
    Fill::Sprite(part, "Icon", *item);
    _count = part.Child("Count").Need<UILabel>();
    // If the label were lower than one line of text, the number would shrink until it is unreadable.
    const float line = _count->FontSize() * 1.4f;
    _count->SetSize({static_cast<float>(_labelSizeX), std::max(static_cast<float>(_labelSizeY), line)});
    _count->SetColor(item->_textColor);
    _apTime = _type == Type::AP || _type == Type::APNoPlus ? &part.Child("Time").Need<UILabel>() : nullptr;
    _isLinkButton = false;

    if (count > 0) {
        _isValueCount = true;
        Change(count);
    }
    UpdateCurrency();
}

void AutoCurrency::UpdateCurrency() {
    if (_isValueCount || !_count) return;
    const Inventory& inventory = Global::Instance()._inventory;
    Change(Inventory::IsApType(_designId) ? inventory.GetApCur(_designId) : inventory.GetCount(_designId));
}

void AutoCurrency::Change(int64_t value) {
    if (!_count) return;
    _count->SetText(Inventory::IsApType(_designId) ? FormatText("{0:N0}/{1:N0}", value, Inventory::ApMax(_designId))
                                                   : FormatText("{0:N0}", value));
}

void AutoCurrency::Update() {
    if (!_count) return;
    // Wait for the first frame, because a popup binds all its buttons to itself when it opens.
    if (!_isLinkButton) LinkButton();
    if (_apTime) UpdateTime();
}

void AutoCurrency::UpdateTime() {
    if (!Inventory::IsApType(_designId)) return _apTime->SetText("");
    const ApState state = Global::Instance()._inventory.GetAp(_designId);
    UpdateCurrency();
    _apTime->SetText(state.ap >= Inventory::ApMax(_designId) ? LevelText("Max")
                                                             : Global::ConvertTimeStringShort(state.apTimeSpan));
}

void AutoCurrency::LinkButton() {
    SceneDirector::BuildButtonMessage(Part(), {this, &AutoCurrency::Buy});
    _isLinkButton = true;
}

void AutoCurrency::Buy(UIButton&) {
    if (_designId > 0 && !_isButtonLock) MoveShop(_designId);
}

void AutoCurrency::HotTime(bool isShow) {
    Fill::Show(Money(), "HotTime", isShow);
}

SceneObject& AutoCurrency::GetImageObj() {
    return Part().Child("Icon");
}
