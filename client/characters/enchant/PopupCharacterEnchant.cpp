#include "client/characters/enchant/PopupCharacterEnchant.h"

#include "base/text/TextFormat.h"
#include "client/cards/ItemCard.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/characters/CharacterRequests.h"
#include "client/characters/enchant/PopupCharacterEnchant_EngraveAll_Ing.h"
#include "client/characters/enchant/PopupCharacterEnchant_EngraveConfirm.h"
#include "client/characters/growth/PopupFxCharacterEnchant.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "rules/CharacterPrices.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/CharacterGrowth.h"

namespace {

using CharacterPrices::EnchantSlot;

enum Text {
    onlyThisHero = 38999,
    allHeroes = 39000,
    notYet = 46016,
    noFurtherStep = 46082,
    fillAllFirst = 46083,
    stepDone = 46084,
    oneAfterTheOther = 46085,
    askEngraveAll = 54162
};

constexpr Color missingColor = Util::GetColor(200, 59, 66), doneColor = Util::GetColor(40, 108, 50);
constexpr float secondsBetweenSlots = 0.2f;  // while "engrave all" is running

int64_t Held(int itemId) {
    return std::max<int64_t>(0, Global::Instance()._inventory.GetCount(itemId));
}

std::string BonusText(int target, const ContentsFunctionData& modifier) {
    const bool isOwn = target == static_cast<int>(DesignCharacterEnchantData::ContentsFunctionTarget::My);
    return std::string(TableManager::String(isOwn ? onlyThisHero : allHeroes)) +
           TableManager::GetContentsFunctionDesc(modifier);
}

// Shows the text either lit or dimmed.
void ShowBonus(SceneObject& root, const std::string& label, const std::string& text, bool isOn) {
    Fill::Text(root, label + "_On", text).Object().SetActive(isOn);
    Fill::Text(root, label + "_Off", text).Object().SetActive(!isOn);
}

}  // namespace

void PopupCharacterEnchant::InitPopup(const Character& character) {
    Load(character.Copy());
    UpdateInformation();
}

void PopupCharacterEnchant::Load(Shared<Character> character) {
    _character = std::move(character);
    const int top = TableManager::Get<DesignCharacterEnchant>().GetMax(_character->GetDesignCharacter()->_enchantType);
    _level = std::min(NextLevel(), top);
}

int PopupCharacterEnchant::NextLevel() const {
    return _character->_enchantLevel + 1;
}

Row<DesignCharacterEnchantData> PopupCharacterEnchant::Step(int level) const {
    return TableManager::Get<DesignCharacterEnchant>().GetData(_character->GetDesignCharacter()->_enchantType, level);
}

bool PopupCharacterEnchant::IsEngraved(int slot) const {
    return _level < NextLevel() || (_level == NextLevel() && _character->IsEquip(slot));
}

// The inventory may change while the window is open. Only the button is updated, because redrawing everything would cut
// the sparks of a slot short.
void PopupCharacterEnchant::UpdateItem() {
    Fill::Face(Object().Child("EngraveAll"), IsEngraveAll() > 0);
}

void PopupCharacterEnchant::UpdateInformation() {
    SceneObject& hero = Object().Child("CharacterInfo");
    Fill::Text(hero, "Name", _character->GetName());
    UISprite& fame = Fill::Sprite(hero, "Fame", _character->GetDesignCharacterFame()->_textSprite);
    fame.FitPicture();
    UIObjectCharacter::Add(hero.Child("SpinePosition"), *_character, true, &fame, 2, "victory");

    Fill::Face(Object().Child("Enchant"), CheckEnchant(false));
    UpdateItem();
    const auto step = Step(_level);
    SceneObject& info = Fill::Show(Object(), "EnchantInfo", bool(step));
    if (!step) return;
    Fill::Show(info, "Lock", _level > NextLevel());
    Fill::Text(info, "Level/NowLevel", FormatText("+{0}", _level - 1));
    Fill::Text(info, "Level/AfterLevel", FormatText("+{0}", _level));
    const ContentsFunctionData bonus{step->_contentsFunctionType, step->_contentsFunctionCondition,
                                     step->_contentsFunctionValue};
    ShowBonus(info, "Resource/EffectLabel", BonusText(step->_contentsFunctionTarget, bonus), _level < NextLevel());
    UpdateSlots(*step);
}

void PopupCharacterEnchant::UpdateSlots(const DesignCharacterEnchantData& step) {
    SceneObject& condition = Object().Child("EnchantInfo/Condition");
    SceneObject& grid = condition.Child("Grid");
    grid.DestroyChildren();
    int total = 0, done = 0;
    for (int slot = 1; EnchantSlot(step, slot); ++slot) {
        ++total;
        if (IsEngraved(slot)) ++done;
        AddSlot(grid, step, slot);
    }
    grid.Need<UIGrid>().Reposition();
    SceneDirector::BuildButtonMessage(grid, {this, &PopupCharacterEnchant::SelectItem});
    Fill::Text(condition, "Condition_Num", FormatText("{0} / {1}", done, total))
        .SetColor(done < total ? missingColor : doneColor);
}

void PopupCharacterEnchant::AddSlot(SceneObject& grid, const DesignCharacterEnchantData& step, int slot) {
    const auto price = *EnchantSlot(step, slot);
    SceneObject& view = grid.Parent()->Child("CharacterEnchant_Item").Copy(grid);
    view.SetName(std::to_string(slot));
    view.SetActive(true);
    ItemCard* card = ItemCard::Add(view.Child("ItemPotion"), price.material);
    if (!card) return view.Destroy();

    const bool isEngraved = IsEngraved(slot), isNext = _level == NextLevel();
    const int64_t held = Held(price.material);
    if (!isNext)
        card->EnchantCharacterItem(price.need);
    else if (!isEngraved)
        card->EnchantCharacter(held >= price.need, price.need);
    if (isNext && !isEngraved && held < price.need) card->SetCount(held, price.need);
    card->SetImageBlind(!isEngraved && !isNext);

    const size_t at = slot - 1;
    const ContentsFunctionData bonus{step._needItemContentsFunctionType.at(at),
                                     step._needItemContentsFunctionCondition.at(at),
                                     step._needItemContentsFunctionValue.at(at)};
    ShowBonus(view, "Label", BonusText(step._needItemContentsFunctionTarget.at(at), bonus), isEngraved);
    Fill::Show(view, "Lit", isEngraved);
    Fill::Show(view, "SuccessEffect", isEngraved && slot == selectEquipSlot);
}

void PopupCharacterEnchant::Message(UIButton& button) {
    const std::string& name = button.Name();
    if (name == "Close") return PopupManager::Instance().Close(Object());
    if (name == "LeftButton") return Browse(-1);
    if (name == "RightButton") return Browse(1);
    if (name == "Enchant") return Enchant(button);
    if (name == "EngraveAll") return OfferEngraveAll();
}

void PopupCharacterEnchant::Browse(int step) {
    selectEquipSlot = 0;
    if (!Step(_level + step)) return InstanceMsg::AddMsg(noFurtherStep);
    _level += step;
    UpdateInformation();
}

void PopupCharacterEnchant::SelectItem(UIButton& button) {
    SceneObject* view = &button.Object();
    while (view->Parent()->Name() != "Grid") view = view->Parent();
    const int slot = std::stoi(view->Name());
    if (_level != NextLevel() || IsEngraved(slot)) return;
    selectEquipSlot = slot;
    PopupManager::Instance().Show<PopupCharacterEnchant_EngraveConfirm>()->InitPopup(Step(_level), slot);
}

void PopupCharacterEnchant::OnSelectItemConfirm() {
    const auto price = EnchantSlot(*Step(_level), selectEquipSlot);
    if (!price) return;
    const int64_t material = std::min<int64_t>(Held(price->material), price->need), rest = price->need - material;
    if (rest > 0 && (price->substitute == 0 || Held(price->substitute) < rest)) return;

    auto& request = WebConnector::Instance().Add<WWWEquipItemCharacter>();
    auto& record = request.GetReq();
    record._char = _character;
    record._equipSlot = selectEquipSlot;
    record._needItems = {{price->material, material}};
    if (rest > 0) record._needItems.push_back({price->substitute, rest});
    request._callBack = {this, &PopupCharacterEnchant::OnEngraveResponse};
    request.Req();
}

void PopupCharacterEnchant::OnEquip() {
    Load(Global::Instance()._inventory._char.Get(_character->_idx)->Copy());
    UpdateInformation();
    selectEquipSlot = 0;
    if (_isEngraveAll) Invoke(&PopupCharacterEnchant::NextEngraveAll, secondsBetweenSlots);
}

bool PopupCharacterEnchant::CheckEnchant(bool isMsg) const {
    auto refuse = [isMsg](Text reason) {
        if (isMsg) InstanceMsg::AddMsg(reason);
        return false;
    };
    if (_level > NextLevel()) return refuse(oneAfterTheOther);
    if (_level < NextLevel()) return refuse(stepDone);
    if (!Step(_level)) return refuse(notYet);
    return _character->IsEnchant() || refuse(fillAllFirst);
}

void PopupCharacterEnchant::Enchant(UIButton& button) {
    if (!CheckEnchant(true)) return;
    auto& request = WebConnector::Instance().Add<WWWUpEnchantCharacter>();
    request.GetReq()._char = _character;
    request.Req(button);
}

void PopupCharacterEnchant::OnEnchant() {
    Load(Global::Instance()._inventory._char.Get(_character->_idx)->Copy());
    selectEquipSlot = 0;
    UpdateInformation();
    PopupManager::Instance().Show<PopupFxCharacterEnchant>()->InitPopup(*_character);
}

int PopupCharacterEnchant::IsEngraveAll() const {
    const auto step = Step(_level);
    if (!step || _level != NextLevel()) return 0;
    for (int slot = 1; const auto price = EnchantSlot(*step, slot); ++slot)
        if (!IsEngraved(slot) && Held(price->material) >= price->need) return slot;
    return 0;
}

void PopupCharacterEnchant::OfferEngraveAll() {
    if (IsEngraveAll() == 0) return;
    MsgBox::Instance().Show(MsgBox::MsgBox_Two, askEngraveAll, {this, &PopupCharacterEnchant::AskEngraveAll});
}

void PopupCharacterEnchant::AskEngraveAll(SceneObject& box, UIButton& button) {
    if (!MsgBox::Instance().CloseAndCheckYes(box, button) || IsEngraveAll() == 0) return;
    _isEngraveAll = true;
    PopupCharacterEnchant_EngraveAll_Ing::Show();
    NextEngraveAll();
}

void PopupCharacterEnchant::NextEngraveAll() {
    selectEquipSlot = IsEngraveAll();
    if (selectEquipSlot == 0) return EndEngraveAll();
    OnSelectItemConfirm();
}

// Ends the series if the slot is still empty, whatever the response says. Otherwise the same slot would be requested
// again and again.
void PopupCharacterEnchant::OnEngraveResponse(WWWEquipItemCharacter& request) {
    const auto held = Global::Instance()._inventory._char.Get(_character->_idx);
    if (!held || !held->IsEquip(request.GetReq()._equipSlot)) EndEngraveAll();
}

void PopupCharacterEnchant::EndEngraveAll() {
    _isEngraveAll = false;
    CancelInvoke(&PopupCharacterEnchant::NextEngraveAll);
    PopupCharacterEnchant_EngraveAll_Ing::Close();
}
