#include "client/stages/entry/StageEntryWindow.h"

#include <cmath>

#include "base/text/TextFormat.h"
#include "client/battle/Battle.h"
#include "client/cards/RelicItemCard.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/characters/party/PopupPartySetting.h"
#include "client/core/Percentage.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/BattleInfo.h"
#include "client/player/Global.h"
#include "client/player/belongings/PartyManager.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/StageViews.h"
#include "client/stages/entry/InGameItemChoice.h"
#include "client/stages/entry/PopupStageInfo.h"
#include "client/stages/entry/PopupStageInfo_EventTower.h"
#include "client/stages/entry/PopupStageItemUse.h"
#include "client/stages/entry/PopupStageRepeatSelect.h"
#include "client/stages/entry/StageEntry.h"
#include "client/stages/relics/PopupRelic.h"
#include "client/stages/sweep/PopupStageInfo_Sweep.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignRelicItem.h"

namespace {

enum Text { runsToday = 50181, runsThisWeek = 50182 };

constexpr float cardsPerRow = 3.2f;  // how many cards fit at the template's size

EventBuffManager::Party CurrentParty() {
    return PartyManager::Instance().GetCurrentPartyBattleCharacter();
}

// Shrinks the cards if there are too many for one row. The cards are new at each update, whereas a scale set on the
// grid would stay and add up.
void FitIntoRow(const SceneObject& grid) {
    const float scale = cardsPerRow / std::max(cardsPerRow, float(grid.ChildCount()));
    for (auto* card : grid.Children()) {
        card->SetScale(card->Scale() * scale);
        card->SetPosition(card->Position() * scale);
    }
}

void ToggleCheck(SceneObject& box) {
    Fill::Show(box, "Check", !box.Child("Check").IsActiveSelf());
}

}  // namespace

void StageEntryWindow::RefreshOpen() {
    auto& popups = PopupManager::Instance();
    if (auto relics = popups.GetPopupScript<PopupRelic>()) relics->UpdateRelic();
    if (auto stage = popups.GetPopupScript<PopupStageInfo>()) stage->UpdateUI();
    if (auto tower = popups.GetPopupScript<PopupStageInfo_EventTower>()) tower->UpdateStageInfo();
}

void StageEntryWindow::InitEntry(Row<DesignWorldData> designWorld, SceneObject& mainForm) {
    _designWorld = designWorld;
    _mainForm = mainForm;
    _items = mainForm.Child("FunctionItem").GetOrAdd<InGameItemChoice>();
    _buffGroupList = StageEntry::HotTimes();
    Fill::Show(Object(), "StageRepeat", false);  // not offered; the battle has its own switch for the next stage
}

void StageEntryWindow::UpdateEventBuff() {
    auto before = std::exchange(_buffGroupList, StageEntry::HotTimes());
    if (!std::ranges::equal(before, _buffGroupList, {}, &EventBuffGroup::_groupId, &EventBuffGroup::_groupId))
        UpdateUI();
}

void StageEntryWindow::UpdateItem() {
    if (!_designStage || !_items) return;
    _items->UpdateItem();
    if (!_designWorld->IsTrial()) UpdateSweep();
}

bool StageEntryWindow::IsHotTime(EventBuff::type type) const {
    return EventBuffManager::IsBattleBuff_RewardUp(_buffGroupList, type, _designStage, CurrentParty());
}

void StageEntryWindow::UpdateMainReward() {
    SceneObject& reward = Fill::Show(*_mainForm, "RewardInfo/Reward", true);
    SceneObject& grid = reward.Child("ItemIconGrid");
    Fill::Show(reward, "HotTime", false);
    if (!StageManager::Instance().IsClear(*_designStage) && _designStage->_firstRewardItemType > 0) {
        Util::ShowOnly(reward.Child("Labels"), "FirstLabel");
        StageViews::ShowCards(grid, {{_designStage->_firstRewardItemType, _designStage->_firstRewardItemValue}});
    } else if (_designStage->IsRelicReward()) {
        Util::ShowOnly(reward.Child("Labels"), "RelicLabel");
        ShowRelicGrades(reward);
    } else if (_designStage->IsSpecificReward()) {
        Util::ShowOnly(reward.Child("Labels"), "SpecialLabel");
        StageViews::ShowCards(grid, _designStage->GetSpeicificRewardList());
        FitIntoRow(grid);
        Fill::Show(reward, "HotTime", IsHotTime(EventBuff::type::specific_reward_up));
    } else {
        reward.SetActive(false);
    }
}

void StageEntryWindow::ShowRelicGrades(SceneObject& reward) {
    auto item = TableManager::Get<DesignRelicItem>().GetData(_designStage->_rewardRelicItem);
    const int owned = StageManager::Instance().GetRelicGrade(*_designStage);
    SceneObject& grid = reward.Child("ItemIconGrid");
    grid.DestroyChildren();
    const int top = std::min(item->GetMaxGrade(), static_cast<int>(item->_grades.size()));
    for (int grade = 1; grade <= top; ++grade) RelicItemCard::Add(grid, item->_id, grade, true).Get(grade <= owned);
    grid.Need<UIGrid>().Reposition();

    if (owned >= item->GetMaxGrade()) return;
    auto seeds = EventBuffManager::GetBattleBuff_RelicRatioUp(_buffGroupList, item, _designStage, CurrentParty());
    Fill::Show(reward, "HotTime", std::ranges::any_of(seeds, [](int seed) { return seed > 0; }));
}

void StageEntryWindow::UpdateEntry() {
    Util::ShowOnly(Object().Child("StageBG"), std::to_string(_designStage->_battleBG));
    _items->InitForBattle(_designStage);
    if (_designWorld->IsTrial()) return;  // trials are free and are never swept
    UpdateCost();
    UpdateSweep();
    UpdateClearLimit();
}

void StageEntryWindow::UpdateCost() {
    const StageEntryCost cost = StageEntry::Cost(*_designStage, _buffGroupList);
    _needItemValue = cost.value;
    SceneObject& start = _mainForm->Child("BattleStart");
    Fill::Show(start, "HotTime", cost.isHotTime);
    const long percentOff = cost.isClearDiscount ? std::lround((1 - _designStage->_clearDiscount) * 100) : 0;
    Fill::Text(Fill::Show(start, "ClearDiscount", percentOff > 0), "DiscountLabel", Percentage(-percentOff));

    const int itemId = _designStage->_needItemType;
    auto item = itemId > 0 ? TableManager::Get<DesignItem>().GetData(itemId) : nullptr;
    Fill::Show(start, "MoneyLabel/MoneyIcon", bool(item));
    if (item) Fill::Sprite(start, "MoneyLabel/MoneyIcon", *item);
    const int64_t saved = cost.beforeModifiers - cost.value;
    const char* format = !item ? "" : saved == 0 ? "{0:N0}" : "{0:N0} [3CD159]- {1:N0}";
    Fill::Text(start, "MoneyLabel", FormatText(format, cost.beforeModifiers, saved));
}

void StageEntryWindow::UpdateSweep() {
    SceneObject& sweep = Fill::Show(*_mainForm, "BattleSweep", StageEntry::IsSweepOffered(*_designStage));
    const int left = StageEntry::SweepsLeftToday(*_designStage);
    Fill::Face(sweep, left > 0 && StageEntry::HasRunsLeft(*_designStage, _needItemValue));
    for (const char* label : {"On/DailySweepCount", "Off/DailySweepCount"})
        Fill::Text(sweep, label, FormatText("{0} / {1}", left, _designStage->_dailySweepCount));
}

void StageEntryWindow::UpdateClearLimit() {
    using Limit = DesignWorldData::ClearLimit;
    const bool isDaily = _designWorld->_clearLimit == Limit::Daily;
    SceneObject& limit =
        Fill::Show(*_mainForm, "ClearLimitCount", isDaily || _designWorld->_clearLimit == Limit::Weekly);
    const char* label = isDaily ? "DailyLabel" : "WeeklyLabel";
    const int64_t left = StageManager::Instance().GetPlayCount(_designWorld->_id, _designStage->Number());
    Util::ShowOnly(limit, label);
    Fill::Text(
        limit, label,
        FormatText(TableManager::String(isDaily ? runsToday : runsThisWeek), left, _designWorld->_clearLimitCount));
}

void StageEntryWindow::Message(UIButton& button) {
    auto& popups = PopupManager::Instance();
    const std::string &name = button.Name(), &parent = button.Object().Parent()->Name();
    if (name == "Close") return popups.Close(Object());
    if (name == "BattleStart") return TryToStart();
    if (name == "PartySetting") return popups.Show<PopupPartySetting>()->InitPopup();
    if (parent == "BattleSweep") return popups.Show<PopupStageInfo_Sweep>()->InitPopup(_designStage);
    if (parent == "FunctionItemSetting") return ToggleAutoSetting();
    if (parent == "StageRepeat") return ToggleCheck(button.Object());
}

void StageEntryWindow::ToggleAutoSetting() {
    _items->SetAutoSetting(!_items->IsAutoSetting());
}

void StageEntryWindow::TryToStart() {
    if (_items->IsAutoSetting()) _items->SetAutoSetting(false);

    auto& boxes = MsgBox::Instance();
    if (!StageManager::Instance().IsActive(_designWorld->_id, true)) {
        auto leave = [this](SceneObject& box, UIButton&) {
            MsgBox::Instance().Close(box);
            MoveWorldMap();
        };
        boxes.Show(MsgBox::MsgBox_One, StageEntry::worldClosed, {this, leave});
        return;
    }
    if (!StageEntry::CanPay(*_designStage, _needItemValue)) {
        boxes.Show(MsgBox::MsgBox_Two, StageEntry::costIsShort, {this, &StageEntryWindow::NeedItemShop});
        return;
    }
    if (!StageEntry::HasRunsLeft(*_designStage, _needItemValue)) return InstanceMsg::AddMsg(StageEntry::noRunsLeft);
    if (!CheckParty()) return;
    // The player is only asked once. The next press starts the battle without the item.
    if (const int missing = _items->DeselectMissing()) return PopupStageItemUse::Open(missing);

    if (Object().Child("StageRepeat/ButtonImg/Check").IsActive())
        return PopupManager::Instance().Show<PopupStageRepeatSelect>()->InitPopup(*this, _designStage, _needItemValue);
    BattleStart(1, false, false);
}

void StageEntryWindow::NeedItemShop(SceneObject& box, UIButton& button) {
    if (MsgBox::Instance().CloseAndCheckYes(box, button)) AutoCurrency::MoveShop(_designStage->_needItemType);
}

void StageEntryWindow::BattleStart(int repeatCount, bool relicSilverStop, bool relicGoldStop) {
    auto& info = BattleInfo::Instance();
    info.SetStage(_designStage->_id, _items->Selected());
    info._repeatCount = info._maxRepeatCount = repeatCount;
    info._isRelicSilverStop = relicSilverStop;
    info._isRelicGoldStop = relicGoldStop;
    Battle::Begin();
}
