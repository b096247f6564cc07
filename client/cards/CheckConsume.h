#pragma once

#include <cstdint>

#include "base/OrderedMap.h"
#include "engine/objects/Component.h"

class ItemCard;

// Knows what something costs, and whether the player can pay it. On an object with a grid, it also shows a card for
// each item, with red numbers for what is missing.
class CheckConsume : public Component {
public:
    using Cost = OrderedMap<int, int64_t>;  // amount by item id
    enum ConsumeResult { Complete, Fail };
    // Normal shows the held and the needed amount, for a currency only the needed one. NeedCount shows only the needed
    // one for every item. Max keeps the card's own count, which is never red.
    enum class NeedItemDisplayType { Normal, NeedCount, Max };

    // Reuses the component if the object already has one. Without checkItem, the old cost is forgotten but its cards
    // stay; pass an empty cost to remove them, too.
    static CheckConsume& Add(SceneObject& target);
    static CheckConsume& Add(SceneObject& target, const Cost& checkItem,
                             NeedItemDisplayType needItemDisplayType = NeedItemDisplayType::Normal);
    void Init(std::nullptr_t);
    void Init(const Cost& checkItem, NeedItemDisplayType needItemDisplayType = NeedItemDisplayType::Normal);

    // Checks what the player has now. The colours of the cards don't change until the next Init.
    ConsumeResult GetResult(bool isMsg) const;
    static bool CheckConsumeResult(const Cost& needItem);
    static void TellShortage(const Cost& needItem);  // shows the first missing item, and how many, in a toast

    const OrderedMap<int, Ref<ItemCard>>& GetItemCardList() const { return _itemCardList; }
    void EnableTouchLock(bool isLock);

private:
    Cost _items;
    OrderedMap<int, Ref<ItemCard>> _itemCardList;
};
