#include "client/characters/party/PopupPartySetting.h"

#include "client/cards/CharacterCard.h"
#include "client/cards/ItemCharacterCard.h"
#include "client/characters/lists/CharacterList.h"
#include "client/characters/party/PopupPartyCharacterInfo.h"
#include "client/characters/party/PopupPartyInput.h"
#include "client/core/Option.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/RadioGroup.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/Global.h"
#include "client/player/PlayerRequests.h"
#include "client/player/belongings/PartyManager.h"
#include "client/scenes/MainScene.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/Touches.h"
#include "engine/widgets/UIPanel.h"

namespace {

enum Text { partyFull = 46024, partyEmpty = 46026 };

constexpr auto summonInfo = Option::OptionType::SummonInfoSwitch;

}  // namespace

void PopupPartySetting::InitPopup() {
    for (int party = 1; party <= Party::_maxPartySlot; ++party) _partyList[party - 1] = StoredSlots(party);
    _curPartySlot = std::clamp(PartyManager::Instance().GetCurrentPartySlot(), 1, Party::_maxPartySlot);

    InitSlots();
    InitDragCard();
    ShowSummonInfoSwitch();
    _characterList = CharacterList::Add(
        Object().Child("CharacterList"), {this, &PopupPartySetting::SelectItem},
        {.listTemplate = "Prefab_PartySettingList", .sortTemplate = "Prefab_PartySettingSort", .isInfoBtn = true});
    _characterList->SetLongTouch({this, &PopupPartySetting::LongTouchCallBack});
    Object().Child("Filter").Need<RadioGroup>().Init(_curPartySlot - 1, {this, &PopupPartySetting::SelectParty});
    Tutorial::AddTutorialTemplate(Tutorial::First_PartySettingEnter);
}

PopupPartySetting::Slots PopupPartySetting::StoredSlots(int partySlot) {
    Slots slots{};
    if (const Party* party = PartyManager::Instance().GetParty(partySlot))
        std::copy_n(party->_charIdxList.begin(), std::min(slots.size(), party->_charIdxList.size()), slots.begin());
    for (int64_t& idx : slots)
        if (!Global::Instance()._inventory._char.Get(idx)) idx = 0;  // an update may have removed the character
    return slots;
}

void PopupPartySetting::InitSlots() {
    for (int slot = 0; slot < slotCount; ++slot) {
        SceneObject& place = Object().Child("PartyInfo/CharacterCard_Group").ChildAt(slot);
        auto& card = ItemCharacterCard::Add(place, nullptr);
        card.SetLongTouch({this, &PopupPartySetting::LongTouchCallBack});
        card.BoxColliderNormalize();
        SceneDirector::BuildButtonMessage(place, {this, [this, slot](UIButton&) { SelectPartyCharacter(slot); }});
        _characterCardList[slot] = card;
    }
}

void PopupPartySetting::InitDragCard() {
    constexpr float liftedScale = 1.2f;
    constexpr Vec2 dropArea{80, 80};  // the middle part of the card, which must touch a place
    constexpr int aboveLists = 20;

    _selectCard = CharacterCard::Add(Object(), nullptr);
    SceneObject& card = _selectCard->Object();
    card.SetName("DragCard");
    card.SetActive(false);
    card.SetScale(liftedScale);
    card.Need<BoxCollider>().SetSize(dropArea);
    card.Add<UIPanel>().SetDepth(Object().Need<UIPanel>().Depth() + aboveLists);
}

void PopupPartySetting::SelectParty(const std::string& select) {
    _curPartySlot = std::stoi(select);
    ShowParty();
}

void PopupPartySetting::ShowParty() {
    for (int slot = 0; slot < slotCount; ++slot) {
        const auto character = Global::Instance()._inventory._char.Get(Shown()[slot]);
        ItemCharacterCard& card = *_characterCardList[slot];
        card.SetCard(character);
        card.ShowGrade();
        SceneObject& stat = Fill::Show(*card.Object().Parent(), "Stat", bool(character));
        if (!character) continue;
        Fill::Text(stat, "Cost/Label", std::to_string(character->GetSummonPriceBase()));
        Fill::Text(stat, "Time/Label", std::to_string(character->GetSummonCoolTimeBase()));
    }
    _characterList->UpdateViewList();
}

int PopupPartySetting::FIndPartySlot(int64_t idx) const {
    const Slots& slots = _partyList.at(_curPartySlot - 1);
    const auto found = std::ranges::find(slots, idx);
    return found == slots.end() ? -1 : static_cast<int>(found - slots.begin());
}

void PopupPartySetting::Message(UIButton& button) {
    if (button.Name() == "SummonInfoSwitch") return ChangeSummonInfoSwitch();
    if (button.Name() == "Close") return Leave();
}

void PopupPartySetting::Leave() {
    PartyChangeMode(0);
    PopupManager::Instance().Close(Object());
}

void PopupPartySetting::ChangeSummonInfoSwitch() {
    Option::SetOption(summonInfo, !Option::GetOption(summonInfo, false));
    ShowSummonInfoSwitch();
    _characterList->UpdateViewList();
}

void PopupPartySetting::ShowSummonInfoSwitch() {
    Fill::Face(Object().Child("Button/SummonInfoSwitch"), Option::GetOption(summonInfo, false));
}

void PopupPartySetting::SelectItem(UIButton* button, Shared<Character> data) {
    if (button->Name() == "InfoBtn") return PopupManager::Instance().Show<PopupPartyCharacterInfo>()->InitPopup(data);
    const int own = FIndPartySlot(data->_idx), slot = own >= 0 ? own : FIndPartySlot(0);
    if (slot < 0) return InstanceMsg::AddMsg(partyFull);
    Shown()[slot] = own >= 0 ? 0 : data->_idx;
    ShowParty();
}

void PopupPartySetting::SelectPartyCharacter(int slot) {
    if (_partyChangeIdx > 0) {
        Place(_partyChangeIdx, slot);
        PartyChangeMode(0);
    } else {
        Shown()[slot] = 0;
    }
    ShowParty();
}

void PopupPartySetting::Place(int64_t idx, int slot) {
    if (const int from = FIndPartySlot(idx); from >= 0) Shown()[from] = Shown()[slot];
    Shown()[slot] = idx;
}

void PopupPartySetting::PartyChangeMode(int64_t idx) {
    _partyChangeIdx = idx;
    for (auto& card : _characterCardList) Fill::Show(*card->Object().Parent(), "PartyChangeOn", idx != 0);
    if (idx != 0)
        PopupManager::Instance().Show<PopupPartyInput>(PopupAnimation::None);
    else
        PopupManager::Instance().Close<PopupPartyInput>();
}

void PopupPartySetting::LongTouchCallBack(BaseCard& card) {
    if (!card.GetState()) return;
    _selectCard->SetCard(card.GetData());
    _selectCard->Object().SetWorldPosition(card.Object().WorldPosition());
    _selectCard->Object().SetActive(true);
    _characterList->DisableScrollView();
}

void PopupPartySetting::Update() {
    if (!_selectCard || !_selectCard->GetState()) return;
    if (Touches::All().empty()) return CardDrop();
    _selectCard->Object().SetWorldPosition(Touches::All().front().point);
}

void PopupPartySetting::CardDrop() {
    const int64_t idx = _selectCard->GetData()->_idx;
    const auto& dragged = _selectCard->Object().Need<BoxCollider>();
    const auto target = std::ranges::find_if(_characterCardList, [&](const Ref<ItemCharacterCard>& card) {
        return dragged.Overlaps(card->Object().Need<BoxCollider>());
    });
    if (target != _characterCardList.end())
        Place(idx, static_cast<int>(target - _characterCardList.begin()));
    else if (const int from = FIndPartySlot(idx); from >= 0)
        Shown()[from] = 0;
    _selectCard->SetCard(nullptr);
    _selectCard->Object().SetActive(false);
    ShowParty();
}

void PopupPartySetting::PopupCloseCall() {
    PartyChangeMode(0);
    ReqPartyChange();
    Global::Instance()._inventory._char.ClearNew();
    MainScene::InvokeUpdateNew();
}

bool PopupPartySetting::IsChanged() const {
    const PartyManager& parties = PartyManager::Instance();
    for (int party = 1; party <= Party::_maxPartySlot; ++party)
        if (!parties.GetParty(party) || StoredSlots(party) != _partyList[party - 1]) return true;
    return _curPartySlot != parties.GetCurrentPartySlot();
}

void PopupPartySetting::ReqPartyChange() {
    if (Shown() == Slots{}) return InstanceMsg::AddMsg(partyEmpty);
    if (!IsChanged()) return;
    auto& request = WebConnector::Instance().Add<WWWSetParty>();
    request.GetReq()._curSlot = _curPartySlot;
    int party = 0;
    for (const Slots& slots : _partyList)
        request.GetReq()._partyList.push_back({._slot = ++party, ._charIdxList = {slots.begin(), slots.end()}});
    request.Req();
}
