#include "client/cards/CheckConsume.h"

#include "base/text/TextFormat.h"
#include "client/cards/ItemCard.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/player/Global.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"

namespace {

enum Text { notEnough = 46003 };

}  // namespace

CheckConsume& CheckConsume::Add(SceneObject& target) {
    auto& consume = target.GetOrAdd<CheckConsume>();
    consume.Init(nullptr);
    return consume;
}

CheckConsume& CheckConsume::Add(SceneObject& target, const Cost& checkItem, NeedItemDisplayType needItemDisplayType) {
    auto& consume = target.GetOrAdd<CheckConsume>();
    consume.Init(checkItem, needItemDisplayType);
    return consume;
}

void CheckConsume::Init(std::nullptr_t) {
    _items.clear();
    _itemCardList.clear();
}

void CheckConsume::Init(const Cost& checkItem, NeedItemDisplayType needItemDisplayType) {
    Init(nullptr);
    for (auto& [itemId, count] : checkItem)
        if (TableManager::Get<DesignItem>().GetData(itemId)) _items[itemId] = count;

    auto* grid = Object().Get<UIGrid>();
    if (!grid) return;
    Object().DestroyChildren();
    for (auto& [itemId, count] : _items) {
        ItemCard& card = ItemCard::Add(Object(), ItemReward{itemId, count});
        if (needItemDisplayType == NeedItemDisplayType::Normal) card.NeedCount();
        if (needItemDisplayType == NeedItemDisplayType::NeedCount) card.NeedCountType2();
        _itemCardList[itemId] = card;
    }
    grid->Reposition();
}

CheckConsume::ConsumeResult CheckConsume::GetResult(bool isMsg) const {
    if (CheckConsumeResult(_items)) return Complete;
    if (isMsg) TellShortage(_items);
    return Fail;
}

bool CheckConsume::CheckConsumeResult(const Cost& needItem) {
    const Inventory& inventory = Global::Instance()._inventory;
    return std::ranges::all_of(needItem, [&](auto& line) { return inventory.GetCount(line.first) >= line.second; });
}

void CheckConsume::TellShortage(const Cost& needItem) {
    for (auto& [itemId, count] : needItem) {
        const int64_t missing = count - Global::Instance()._inventory.GetCount(itemId);
        if (missing <= 0) continue;
        const auto name = TableManager::String(TableManager::Get<DesignItem>().GetData(itemId)->_name);
        return InstanceMsg::AddMsg(FormatText(TableManager::String(notEnough), name, missing));
    }
}

void CheckConsume::EnableTouchLock(bool isLock) {
    for (auto& [itemId, card] : _itemCardList)
        if (card) card->EnableTouchLock(isLock);
}
