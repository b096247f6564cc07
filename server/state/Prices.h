#pragma once

#include "server/state/Player.h"
#include "server/state/Refusal.h"

namespace Prices {

// For the windows that offer nothing that cannot be paid: whoever is short all the same is out of step. The game takes
// that code mildly, where Player::Pay's would send him to the title.
inline void PayAsOffered(Player& player, const ItemReward& price) {
    Require(player.Count(price._itemId) >= price._count, AckParam::STATE_NOT_SYNC);
    player.Pay(price);
}

}  // namespace Prices
