#include "protocol/requests/ItemRecords.h"
#include "rules/SaleLine.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/HotTimes.h"
#include "server/state/Lists.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

namespace {

const DesignItemData& ItemOf(int itemId) {
    return *RequireValid(TableManager::Get<DesignItem>()._dicData.Find(itemId));
}

// Items that can't be sold stay with the player.
void SellItem(Visit& visit, const SellItemReq& request, SellItemAck& answer) {
    Player& player = visit.player;
    const auto goods = Lists::Pairs(request._itemIds, request._itemCounts);
    RequireValid(goods.size() == request._itemIds.size());
    const auto hotTimes = HotTimes::Of(request, visit.now);

    Player::Rewards gain;
    for (auto [itemId, count] : goods) {
        const DesignItemData& item = ItemOf(itemId);
        RequireValid(item._type == DesignItemData::Type::Normal && count > 0);
        if (item._sellItemType == 0) continue;
        player.Pay(ItemReward{itemId, count});
        gain.push_back({item._sellItemType, SaleLine::Of(item, count, hotTimes).value});
    }
    player.TakeChanges(answer);
    player.Grant(gain);
    player.TakeChanges(answer._addItems, answer._addItemMoneys);
}

void UseItem(Visit& visit, const UseItemReq& request, UseItemAck& answer) {
    Player& player = visit.player;
    const DesignItemData& stone = ItemOf(request._itemId);
    RequireValid(stone._useFunctionType == DesignItemData::UseFunctionType::Character_Summon);
    Require(!player.Has<Character>(stone._useFunctionValue));

    player.Pay(ItemReward{stone._id, stone._useFunctionCondition});
    answer._chars = {player.GrantCharacter(stone._useFunctionValue)};
    player.TakeChanges(answer);
}

}  // namespace

void AddItemRequests(GameServer& server) {
    server.Add(SellItem);
    server.Add(UseItem);
}
