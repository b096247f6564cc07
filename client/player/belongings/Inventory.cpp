#include "client/player/belongings/Inventory.h"

#include <algorithm>

#include "base/time/GameClock.h"
#include "client/player/Global.h"
#include "client/player/progress/MissionProgress.h"
#include "rules/Currencies.h"
#include "tables/TableManager.h"
#include "tables/common/DesignCriteria.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/shop/DesignItem.h"

namespace {

Row<DesignItemData> FindItem(int itemId) {
    auto* table = TableManager::Find<DesignItem>();
    return table ? table->GetData(itemId) : nullptr;
}

bool IsRecharged(Row<DesignItemData> item) {
    return item && Currencies::Recharges(*item);
}

// The criteria under which missions count a currency. Two kinds of the same currency count as one.
struct Money {
    int itemId;
    DesignCriteriaData::TYPE spent, received;
};
constexpr Money moneys[] = {
    {DesignItem::_moneyId, DesignCriteriaData::Use_Gold_Count, DesignCriteriaData::Total_Reward_Gold},
    {DesignItem::_cashId, DesignCriteriaData::Use_Cash_Count, DesignCriteriaData::Get_Cash_Count},
    {DesignItem::_rubyId, DesignCriteriaData::Use_Ruby, DesignCriteriaData::Get_Ruby},
    {DesignItem::_redStoneId, DesignCriteriaData::Use_Ap_Count, DesignCriteriaData::Get_Ap_Count},
};

const Money* FindMoney(int itemId) {
    auto found = std::ranges::find(moneys, Currencies::VariantsOf(itemId).back(), &Money::itemId);
    return found == std::end(moneys) ? nullptr : found;
}

template <class T>
int64_t CountOf(const Inven<T>& things, int itemId) {
    auto thing = things.Get(itemId);
    return thing ? thing->_count : 0;
}

}  // namespace

void Inventory::Init() {
    _char.Clear();
    _item.Clear();
    _itemMoney.Clear();
    _missionItems.clear();
}

void Inventory::LoadItemMissionList() {
    const DateTime now = Util::GetCurrentTime();
    const auto& tasks = TableManager::Get<DesignMissionList>();
    for (auto& mission : TableManager::Get<DesignMission>()._data) {
        if (mission->_endDate <= now) continue;
        for (auto& task : tasks.GetMissionListFromCriteria(mission->_id, DesignCriteriaData::Use_Item_Target))
            _missionItems.insert(task->_criteriaData._condition1());
    }
}

void Inventory::Add(const std::vector<Shared<Character>>& characters) {
    for (auto& character : characters) Add(character);
}

void Inventory::Add(Shared<Character> character) {
    if (!character || character->_level < 0 || !_char.IsLoaded()) return;
    // Talents belong to the kind of character, and the server's character records don't include them.
    character->SetMagicList(Global::Instance()._characterMagicManager.GetMagicIdList(character->_designId));
    const int64_t idx = character->_idx;
    _char.Add(idx, std::move(character));
}

void Inventory::Add(const std::vector<Shared<Item>>& items) {
    for (auto& item : items) {
        if (!item) continue;
        Add(item);
        CountChange(*item);
    }
}

void Inventory::Add(Shared<Item> item) {
    if (Shared<ItemMoney> money = std::dynamic_pointer_cast<ItemMoney>(item)) return Add(std::move(money));
    if (!item || !_item.IsLoaded()) return;
    const int designId = item->_designId;
    // An item that is still marked as new stays so when more of it arrives, until the player has looked.
    if (auto held = _item.Get(designId)) item->_isNew |= held->_isNew;
    _item.Add(designId, std::move(item));
}

void Inventory::Add(const std::vector<Shared<ItemMoney>>& itemMoneys) {
    for (auto& money : itemMoneys) {
        if (!money) continue;
        Add(money);
        CountChange(*money);
    }
}

void Inventory::Add(Shared<ItemMoney> money) {
    if (!money) return;
    const int designId = money->_designId;
    _itemMoney.Add(designId, std::move(money));
}

void Inventory::CountChange(const BaseObject& object) const {
    const int64_t change = object._count - object._prevCount;
    if (change == 0) return;

    auto& missions = MissionProgress::Get();
    if (auto* money = FindMoney(object._designId)) {
        missions.AddMissionProgress(change < 0 ? money->spent : money->received, std::abs(change));
    } else if (change < 0 && _missionItems.contains(object._designId)) {
        missions.AddMissionProgress(DesignCriteriaData::Use_Item_Target, -change, object._designId);
    }
}

int64_t Inventory::GetCount(int itemId) const {
    auto row = FindItem(itemId);
    if (!row) return 0;
    if (IsRecharged(row)) return GetApCur(itemId);
    if (row->_type == DesignItemData::Type::Normal) return _item.IsLoaded() ? CountOf(_item, itemId) : -1;

    int64_t count = 0;
    for (int variant : Currencies::VariantsOf(itemId)) count += CountOf(_itemMoney, variant);
    return count;
}

bool Inventory::IsApType(int itemId) {
    return IsRecharged(FindItem(itemId));
}

int64_t Inventory::ApMax(int itemId) {
    auto row = FindItem(itemId);
    return IsRecharged(row) ? Currencies::ApMax(*row, Global::Instance()._accountFunctions) : 0;
}

ApState Inventory::GetAp(int itemId) const {
    auto row = FindItem(itemId);
    if (!IsRecharged(row)) return {};
    return Currencies::GetAp(*row, _itemMoney.Get(itemId).get(), Global::Instance()._accountFunctions);
}
