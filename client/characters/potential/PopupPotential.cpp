#include "client/characters/potential/PopupPotential.h"

#include "base/numbers/Random.h"
#include "client/cards/CheckConsume.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/characters/CharacterRequests.h"
#include "client/characters/potential/PotentialItems.h"
#include "client/core/Option.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/AttachGuide.h"
#include "client/frame/windows/PlayerViews.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "engine/device/Device.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIWidget.h"
#include "rules/CharacterPrices.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignCharacterMagic.h"

namespace {

enum Text { tooManyLocks = 46105 };

// Option adds another "Option_" in front. Devices have stored the setting under that doubled name, so leave it.
constexpr std::string_view skipOption = "Option_PotentialEffectSkip";
constexpr float openInterval = 0.3f, statDelay = 0.5f;
constexpr double readSeconds = 0.6;

bool IsSkip() {
    return Option::GetOption(skipOption, std::string_view("0")) == "1";
}

}  // namespace

SceneObject& PopupPotential::Root() const {
    return Object().Child("AniRoot");
}

void PopupPotential::InitPopup(Shared<Character> character) {
    if (!character) return;
    _character = std::move(character);
    SceneObject& root = Root();
    Fill::Text(root, "Name/NameLabel", _character->GetName());
    UIObjectCharacter::Add(root.Child("Stage/Figure"), *_character, true, root.Child("Stage/Light").Get<UIWidget>(), 2,
                           "idle");
    for (int position = 1; position <= CharacterPrices::magicPositions; ++position) {
        const std::string name = std::to_string(position);
        const Place place{root.Child("Location").Child(name).Add<PotentialLocationItem>(),
                          root.Child("Stat").Child(name).Add<PotentialStatItem>(),
                          root.Child("StatList/Grid").Child(name).Add<PotentialStatListItem>()};
        place.location->Init(_character->_designId, position);
        place.stat->Init(_character->_designId, position);
        place.line->Init(_character->_designId, position);
        _places.push_back(place);
    }
    _checkConsume = CheckConsume::Add(root.Child("Resource/Grid"));
    Fill::Show(root, "EffectSkip/Check", IsSkip());
    Fill::Show(root, "Test", Device::IsEditor());
    InitCurrency();
    UpdateConsume(false);
}

// Shows how many the player has of each item that a draw can cost. The most expensive draw lists all of these items.
void PopupPotential::InitCurrency() {
    const auto highestPrice = TableManager::Get<DesignCharacterMagicPrice>().GetMagicTypeDataMaxHold(
        _character->GetDesignCharacter()->_magicType);
    size_t next = 0;
    for (auto* counter : Root().Child("MoneyPosition").AllBelow<AutoCurrency>())
        if (highestPrice && next < highestPrice->_needItemType.size())
            counter->SetCurrency(highestPrice->_needItemType[next++]);
}

int PopupPotential::LockCount() const {
    return Global::Instance()._characterMagicManager.GetLockCount(_character->_designId);
}

void PopupPotential::UpdateConsume(bool isUpdateEffect) {
    PlayerViews::ShowCounters(Object());
    const auto cost = CharacterPrices::MagicDraw(*_character, LockCount());
    _checkConsume->Init(cost.value_or(CheckConsume::Cost{}), CheckConsume::NeedItemDisplayType::NeedCount);
    Fill::Show(Root(), "Resource/AllLocked", !cost);
    if (!isUpdateEffect) return;
    for (auto* card : _checkConsume->Object().Children())
        ResManager::GetObject_Inst("FxData/", "Prefab_Fx_ItemIconFlash", *card);
}

// While the effect of a draw is playing, the price is already up to date. Updating it again would replace the cost
// cards, which are locked until the effect ends, with unlocked ones.
void PopupPotential::UpdateCurrency() {
    if (!_isPlayingEffect) UpdateConsume(false);
}

void PopupPotential::Message(UIButton& button) {
    if (_isPlayingEffect && _waitingCount == 0) UnlockTouch();
    if (_isPlayingEffect || _isLeaving) return;
    const std::string& name = button.Name();
    if (name == "Close") return Leave();
    if (name == "OK") return Draw(button);
    if (name == "EffectSkip") return ToggleSkip();
    if (name == "On" || name == "Lock") return DoLock(button);
    if (name == "Test") return TestCallback();
}

void PopupPotential::Leave() {
    _isLeaving = true;
    auto close = [this](SceneObject&) { PopupManager::Instance().Close(Object()); };
    AnimationSequence::Add(Root()).PlaySequence({"Ani_Popup_Potential_Close"}, {this, close});
}

void PopupPotential::ToggleSkip() {
    Option::SetOption(skipOption, std::string_view(IsSkip() ? "0" : "1"));
    Fill::Show(Root(), "EffectSkip/Check", IsSkip());
}

void PopupPotential::Draw(UIButton& button) {
    if (Time::Now() < _nextDraw) return;
    if (!CharacterPrices::MagicDraw(*_character, LockCount())) return InstanceMsg::AddMsg(tooManyLocks);
    if (_checkConsume->GetResult(true) == CheckConsume::Fail) return;
    auto& request = WebConnector::Instance().Add<WWWAssignCharacterMagic>();
    request.GetReq().characterID = _character->_designId;
    request.Req(button);
}

void PopupPotential::DoLock(UIButton& button) {
    const auto* place = button.Object().GetInParents<PotentialItem>();
    if (!place || !place->Magic()) return;
    auto& request = WebConnector::Instance().Add<WWWLockUnlockCharacterMagic>();
    request.GetReq().characterID = _character->_designId;
    request.GetReq().positionNo = static_cast<uint8_t>(place->Position());
    request.Req(button);
}

void PopupPotential::UpdatePotential(int idx) {
    LockPoint(_character->_designId, static_cast<uint8_t>(idx));
    _places.at(idx - 1).line->UpdatePoint();
    UpdateConsume(true);
}

void PopupPotential::LockPoint(int designId, uint8_t positionNo) {
    if (designId == _character->_designId) _places.at(positionNo - 1).location->UpdatePoint();
}

void PopupPotential::TestCallback() {
    std::vector<CharacterMagic> drawn;
    auto& magics = TableManager::Get<DesignCharacterMagic>()._data;
    for (uint8_t position = 1; position <= _places.size(); ++position)
        drawn.push_back({magics.at(Util::Next(static_cast<int>(magics.size())))->_id, _character->_designId, position});
    Global::Instance()._characterMagicManager.SetMagicList(drawn);
    ChangePoint(drawn);
}

void PopupPotential::ChangePotential(int characterId) {
    if (characterId != _character->_designId) return;
    UpdateConsume(false);
    std::vector<CharacterMagic> drawn;
    for (auto& place : _places)
        if (auto* magic = place.location->Magic(); magic && !magic->isLocked) drawn.push_back(*magic);
    ChangePoint(drawn);
}

void PopupPotential::ChangePoint(const std::vector<CharacterMagic>& magics) {
    const bool isSkip = IsSkip();
    _nextDraw = Time::Now() + readSeconds;
    CancelInvoke(&PopupPotential::UnlockTouch);
    for (auto& magic : magics) {
        const Place& place = _places.at(magic.positionNo - 1);
        place.stat->HideStat();
        place.line->HideStat();
        if (isSkip)
            place.location->SetEffect(true, 0, {this, &PopupPotential::ShowStat});
        else
            place.location->SetEffect(false, openInterval * static_cast<float>(++_waitingCount),
                                      {this, &PopupPotential::CallbackEffect});
    }
    LockTouch(_waitingCount > 0);
}

void PopupPotential::CallbackEffect(int position) {
    Invoke([this, position] { ShowStat(position); }, statDelay);
    if (--_waitingCount == 0) Invoke(&PopupPotential::UnlockTouch, statDelay);
}

void PopupPotential::ShowStat(int position) {
    const Place& place = _places.at(position - 1);
    place.stat->UpdatePoint();
    place.line->ShowEffect();
}

void PopupPotential::LockTouch(bool isLock) {
    _isPlayingEffect = isLock;
    _checkConsume->EnableTouchLock(isLock);
    for (auto* counter : Root().AllBelow<AutoCurrency>()) counter->EnableButtonLock(isLock);
    Root().Child("Help").Need<AttachGuide>()._isLock = isLock;
}
