#include "client/stages/entry/InGameItemChoice.h"

#include "base/Contains.h"
#include "client/cards/FunctionCard.h"
#include "client/core/Option.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/LanguageApply.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/stages/entry/PopupStageItemUse.h"
#include "client/stages/entry/StageEntry.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

namespace {

using Use = DesignItemData::UseFunctionType;

enum Text { topLevelReached = 46081, banned = 46106 };

constexpr size_t cardsInFirstGrid = 3;

int64_t Held(int itemId) {
    return Global::Instance()._inventory.GetCount(itemId);
}

// The option is set when the player was asked to buy the item, and cleared when they have some again.
std::string DeclinedOption(int itemId) {
    return fmt::format("InGameItemDeclined_{}", itemId);
}

bool IsDeclined(int itemId) {
    return Option::GetOption(DeclinedOption(itemId), 0) == 1;
}

}  // namespace

void InGameItemChoice::InitForBattle(Row<DesignStageData> designStage) {
    const bool isRedrawn = std::exchange(_designStage, designStage) == designStage;
    const std::vector<int> chosen = Selected();
    const bool isTrial = designStage->GetDesignWorld()->IsTrial();
    _inGameItemObj.clear();
    if (!isRedrawn) {
        _missing.clear();
        ShowTitle();
    }
    SceneObject* grids[] = {&Object().Child("FunctionIcon1Grid"), &Object().Child("FunctionIcon2Grid")};
    for (auto* grid : grids) grid->DestroyChildren();

    for (auto& [id, item] : TableManager::Get<DesignItem>()._dicDataInGameUse)
        if (!isTrial || item->IsBattleSwitch())
            AddCard(*item, *grids[_inGameItemObj.size() < cardsInFirstGrid ? 0 : 1]);
    SetAutoSetting(_isInGameItemUseAutoSetting);
    if (isRedrawn && !_isInGameItemUseAutoSetting) Choose(chosen);
    UpdateItem();
}

void InGameItemChoice::InitForSweep(Row<DesignStageData> designStage) {
    _designStage = designStage;
    for (auto& [id, item] : TableManager::Get<DesignItem>()._dicDataInGameUse)
        if (item->_useFunctionType >= Use::SpecialItemReward_Up && item->_useFunctionType <= Use::ExpReward_Up)
            AddCard(*item, Object().Child("Grid"));
    UpdateItem();
}

void InGameItemChoice::AddCard(const DesignItemData& item, SceneObject& grid) {
    SceneObject& card = FunctionCard::Add(grid, item);
    FunctionCard::ShowCount(card, true);
    Fill::Show(card, "Prohibition", Util::Contains(_designStage->_banItem, item._id));
    SceneDirector::BuildButtonMessage(card, {this, [this, &item](UIButton&) { SelectInGameUse(item); }});
    grid.Need<UIGrid>().Reposition();
    _inGameItemObj[item._id] = card;
}

std::vector<int> InGameItemChoice::Selected() const {
    std::vector<int> items;
    for (auto& [itemId, card] : _inGameItemObj)
        if (FunctionCard::IsSelected(*card)) items.push_back(itemId);
    return items;
}

int InGameItemChoice::DeselectMissing() {
    auto missing = Selected();
    std::erase_if(missing, [](int itemId) { return Held(itemId) > 0; });
    if (missing.empty()) return 0;
    for (int itemId : missing) FunctionCard::Select(*_inGameItemObj[itemId], false);
    _missing.insert(_missing.end(), missing.begin(), missing.end());
    Option::SetOption(DeclinedOption(missing.front()), 1);
    return missing.front();
}

void InGameItemChoice::UpdateItem() {
    for (auto& [itemId, card] : _inGameItemObj) {
        FunctionCard::SetCount(*card, Held(itemId));
        if (Held(itemId) < 1) continue;
        if (IsDeclined(itemId)) Option::SetOption(DeclinedOption(itemId), 0);
        if (std::erase(_missing, itemId) > 0 && !FunctionCard::IsSelected(*card))
            InGameUse(*TableManager::Get<DesignItem>().GetData(itemId), true);
    }
}

void InGameItemChoice::ShowTitle() {
    Object().Child("Label").Need<LanguageApply>().Apply();
}

void InGameItemChoice::SetAutoSetting(bool isOn) {
    if (std::exchange(_isInGameItemUseAutoSetting, isOn) != isOn) {
        ShowTitle();
        _missing.clear();
    }
    Fill::Face(Object().Child("FunctionItemSetting"), !isOn);
    std::vector<int> always;
    for (auto& [itemId, card] : _inGameItemObj) {
        FunctionCard::ShowCount(*card, !isOn);
        Fill::Show(*card, "UseSetting", isOn);
        UpdateFunctionItemAutoSetting(itemId);
        if (!Option::GetOptionInGameItem(itemId)) continue;
        (Held(itemId) > 0 || !IsDeclined(itemId) ? always : _missing).push_back(itemId);
    }
    if (!isOn) Choose(always);
}

void InGameItemChoice::Choose(const std::vector<int>& items) {
    for (auto& [itemId, card] : _inGameItemObj) {
        FunctionCard::Select(*card, false);
        if (Util::Contains(items, itemId)) InGameUse(*TableManager::Get<DesignItem>().GetData(itemId), true);
    }
}

void InGameItemChoice::UpdateFunctionItemAutoSetting(int itemId) {
    Fill::Face(_inGameItemObj[itemId]->Child("UseSetting"), Option::GetOptionInGameItem(itemId));
}

void InGameItemChoice::SelectInGameUse(const DesignItemData& item) {
    const bool isPutBack = _isInGameItemUseAutoSetting ? Option::GetOptionInGameItem(item._id)
                                                       : FunctionCard::IsSelected(*_inGameItemObj[item._id]);
    if (isPutBack)
        ShowTitle();
    else
        Fill::Text(Object(), "Label", item.GetEffect());  // stays visible, unlike the toast
    if (!_isInGameItemUseAutoSetting) return InGameUse(item, false);
    Option::SetOptionInGameItem(item._id, !isPutBack);
    UpdateFunctionItemAutoSetting(item._id);
}

// Messages are only shown for the player's own taps, not for automatic selection.
void InGameItemChoice::InGameUse(const DesignItemData& item, bool isAutoOn) {
    auto say = [isAutoOn](int text) {
        if (!isAutoOn) InstanceMsg::AddMsg(text);
    };
    SceneObject& card = *_inGameItemObj[item._id];
    const bool isSelected = FunctionCard::IsSelected(card);
    if (Util::Contains(_designStage->_banItem, item._id)) return say(banned);
    if (!isAutoOn && !isSelected && Held(item._id) < 1) return PopupStageItemUse::Open(item._id);
    if (item._useFunctionType == Use::ExpReward_Up && Global::Instance()._User.GetTeamLevel()->IsMaxLevel()) {
        Option::SetOptionInGameItem(item._id, false);
        return say(topLevelReached);
    }
    if (isSelected) return FunctionCard::Select(card, false);
    if (int reason = StageEntry::WhyItemIsUseless(item, *_designStage)) return say(reason);
    FunctionCard::Select(card, true);
    if (isAutoOn) return;
    InstanceMsg::AddMsg(
        fmt::format("{}\n{}", TableManager::String(item._name), TableManager::String(item._description)),
        InstanceMsg::Position::Center);
}
