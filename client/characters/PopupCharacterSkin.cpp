#include "client/characters/PopupCharacterSkin.h"

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/cards/CheckConsume.h"
#include "client/cards/PriceTag.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/characters/CharacterRequests.h"
#include "client/characters/lists/CharacterList.h"
#include "client/core/Percentage.h"
#include "client/core/ResManager.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "client/shop/purchase/BuyComponent.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIWidget.h"
#include "rules/CharacterPrices.h"
#include "tables/characters/DesignSkin.h"
#include "tables/shop/DesignShop.h"

namespace {

using Function = DesignContentsFunctionData::FunctionType;

enum Text { buyWithoutHero = 54035, heroMissing = 54036 };

constexpr std::pair<const char*, Function> statRows[] = {{"HP", Function::character_hp},
                                                         {"Attack", Function::character_attack},
                                                         {"Defence", Function::character_defence},
                                                         {"AttackSpeed", Function::character_attackSpeed},
                                                         {"MoveSpeed", Function::character_moveSpeed}};

}  // namespace

int PopupCharacterSkin::GetSkinValue(Function functionType, const DesignSkinData& designSkin, int level) {
    const auto step =
        level > 0 ? TableManager::Get<DesignSkinLevelup>().GetLevelData(designSkin._levelupType, level) : nullptr;
    Decimal sum;
    for (auto& modifier : designSkin._contentsFunctionData) {
        const auto row = TableManager::Get<DesignContentsFunction>().GetData(modifier._designId);
        if (!row || row->_functionType != functionType) continue;
        if (row->_formatType != DesignContentsFunctionData::FormatType::Multiply) continue;
        sum += Decimal(modifier._value) + Decimal(modifier._valuePlus) * Decimal(step ? step->_plusStat : 0);
    }
    return (sum * Decimal(100)).Truncate<int>();
}

void PopupCharacterSkin::InitPopup() {
    _characterList = CharacterList::AddSkin(Object().Child("PositionList"), {this, &PopupCharacterSkin::SelectItem});
    _checkConsume = CheckConsume::Add(Object().Child("Buttons/LvUp/Resource/Grid"));
    Invoke(&PopupCharacterSkin::FirstSelect, 0.1f);
}

void PopupCharacterSkin::FirstSelect() {
    _characterList->FirstSelect();
    if (!_skin) UpdateDetail();
}

void PopupCharacterSkin::SelectItem(UIButton*, Shared<Character> entry) {
    _skin = entry ? TableManager::Get<DesignSkin>().GetData(static_cast<int>(entry->_idx)) : nullptr;
    UpdateDetail();
}

void PopupCharacterSkin::UpdateCharacter() {
    UpdateDetail();
    _characterList->UpdateSortView();
}

void PopupCharacterSkin::PopupCloseCall() {
    SkinManager::UpdateNew();
}

Shared<Character> PopupCharacterSkin::GetSelectedCharacter() const {
    return _skin ? Global::Instance()._inventory._char.FindCharacter(_skin->_characterId) : nullptr;
}

int PopupCharacterSkin::SkinLevel() const {
    const Skin* owned = Global::Instance()._skinManager.GetSkin(_skin->_characterId, _skin->_id);
    return owned ? owned->level : 0;
}

void PopupCharacterSkin::UpdateDetail() {
    SceneObject& buttons = Object().Child("Buttons");
    Util::ActiveChild(buttons, false);
    Fill::Show(Object(), "LimitLabel", false);
    Fill::Show(Object(), "NoSkin", !_skin);
    SceneObject& info = Fill::Show(Object(), "CharacterInfo", bool(_skin));
    if (!_skin) return;
    UpdateInfo(info);
    if (Global::Instance()._skinManager.IsBought(_skin->_id))
        UpdateOwned(buttons);
    else
        UpdateSale(buttons);
}

void PopupCharacterSkin::UpdateInfo(SceneObject& info) {
    const int level = SkinLevel();
    Fill::Text(info, "Name", _skin->_name);
    Fill::Text(info, "Name/EnchantInfo", FormatText("+{0}", level));
    Fill::Show(info, "Name/EnchantInfo", level > 0);
    UIObjectCharacter::AddSkin(info.Child("SpinePosition"), _skin, info.Child("Stage/Light").Get<UIWidget>(), 2,
                               "victory");
    SceneObject& stats = info.Child("Info/BattleState");
    for (auto& [name, function] : statRows) {
        const int value = GetSkinValue(function, *_skin, level);
        Fill::Show(stats, name, value > 0);
        Fill::Text(stats, std::string(name) + "/PlusStat", value > 0 ? "+" + Percentage(value) : "");
    }
    stats.Need<UIGrid>().Reposition();
}

void PopupCharacterSkin::UpdateOwned(SceneObject& buttons) {
    const auto wearer = GetSelectedCharacter();
    Fill::Show(buttons, wearer && wearer->_skinId == _skin->_id ? "Unequip" : "Equip", true);
    const auto cost = CharacterPrices::SkinLevel(*_skin, SkinLevel() + 1);
    Fill::Show(buttons, cost ? "LvUp" : "Max", true);
    _checkConsume->Init(cost.value_or(CheckConsume::Cost{}));
}

void PopupCharacterSkin::UpdateSale(SceneObject& buttons) {
    const bool isOnSale = _skin->_shopId > 0 && _skin->IsActive(Util::GetCurrentTime());
    const auto product = isOnSale ? TableManager::Get<DesignShop>().GetData(_skin->_shopId) : nullptr;
    if (!product || product->GetBuyType() != DesignShopData::BuyType::Item) {
        Fill::Show(Object(), "LimitLabel", true);
        return;
    }
    _buyComp = Object().GetOrAdd<BuyComponent>();
    _buyComp->init(product);
    ShowPrice(Fill::Show(buttons, "Buy", true), product->_sellType, product->_price);
}

SceneObject& PopupCharacterSkin::AddFx(std::string_view folder, std::string_view name) {
    SceneObject& effect = ResManager::GetObject_Inst(folder, name, Object().Child("EquipFx"));
    DrawAbove::Attach(effect, Object().Child("CharacterInfo/Name").Need<UIWidget>(), 1);
    return effect;
}

void PopupCharacterSkin::ShowEquipFx() {
    AnimationSequence::Add(AddFx("FxData/", "Prefab_Fx_CharacterSkinEquipFx")).PlaySequence({"Ani_FxLevelUpEffect"});
}

void PopupCharacterSkin::ShowEnchantFx() {
    UpdateDetail();
    AnimationSequence::Add(AddFx("FxData/UIFX/", "Prefab_FX_Levelup_1")).PlaySequence({"Ani_FxLevelUpEffect"});
}

void PopupCharacterSkin::Message(UIButton& button) {
    const std::string& name = button.Name();
    if (name == "Close") return PopupManager::Instance().Close(Object());
    if (!_skin) return;
    if (name == "Buy") return AskOrBuy();
    if (name == "Equip") return Wear(button, _skin->_id);
    if (name == "Unequip") return Wear(button, 0);
    if (name == "LvUp") return LevelUp(button);
}

void PopupCharacterSkin::AskOrBuy() {
    if (GetSelectedCharacter()) return _buyComp->Select();
    MsgBox::Instance().Show(MsgBox::MsgBox_Two, buyWithoutHero, {this, &PopupCharacterSkin::AskBuy});
}

void PopupCharacterSkin::AskBuy(SceneObject& box, UIButton& button) {
    if (MsgBox::Instance().CloseAndCheckYes(box, button)) _buyComp->Select();
}

void PopupCharacterSkin::Wear(UIButton& button, int skinId) {
    const auto wearer = GetSelectedCharacter();
    if (!wearer) return InstanceMsg::AddMsg(heroMissing);
    WWWChangeSkin::Add(*wearer, skinId).Req(button);
}

void PopupCharacterSkin::LevelUp(UIButton& button) {
    if (_checkConsume->GetResult(true) == CheckConsume::Fail) return;
    auto& request = WebConnector::Instance().Add<WWWLevelUpSkin>();
    request.GetReq().designSkinID = _skin->_id;
    request.Req(button);
}
