#pragma once

#include <cstdint>

#include "base/OrderedMap.h"
#include "engine/objects/Component.h"

class ItemCard;

// What something costs, and whether the player has it. On a grid it shows a card for each item, red where it is short.
class CheckConsume : public Component {
public:
    using Cost = OrderedMap<int, int64_t>;  // by item
    enum ConsumeResult { Complete, Fail };
    // Held against needed; what is needed alone; the card's own count, never red.
    enum class NeedItemDisplayType { Normal, NeedCount, Max };

    // Or the one that the object has. Without a cost the old cost is forgotten, but the cards stay: an empty cost
    // clears them.
    static CheckConsume& Add(SceneObject& target);
    static CheckConsume& Add(SceneObject& target, const Cost& checkItem,
                             NeedItemDisplayType needItemDisplayType = NeedItemDisplayType::Normal);
    void Init(std::nullptr_t);
    void Init(const Cost& checkItem, NeedItemDisplayType needItemDisplayType = NeedItemDisplayType::Normal);

    // By what the player has now; the cards keep their colours until the next Init.
    ConsumeResult GetResult(bool isMsg) const;
    static bool CheckConsumeResult(const Cost& needItem);
    static void TellShortage(const Cost& needItem);  // a toast with the first thing that is short, and how much of it

    const OrderedMap<int, Ref<ItemCard>>& GetItemCardList() const { return _itemCardList; }
    void EnableTouchLock(bool isLock);

private:
    Cost _items;
    OrderedMap<int, Ref<ItemCard>> _itemCardList;
};
