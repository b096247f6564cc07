#pragma once

#include "server/state/Player.h"
#include "server/state/Refusal.h"

namespace Prices {

// Pays for something that the game offers only if the player can afford it. If they can't, the game is out of
// sync, and the request is refused with STATE_NOT_SYNC. After that code, most windows only show a message, while the
// code from Player::Pay would send the player to the title screen.
inline void PayAsOffered(Player& player, const ItemReward& price) {
    Require(player.Count(price._itemId) >= price._count, AckParam::STATE_NOT_SYNC);
    player.Pay(price);
}

}  // namespace Prices
