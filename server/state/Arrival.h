#pragma once

struct Visit;

// What happens to a player when he logs in.
namespace Arrival {

void GiveStartKit(Visit& visit);  // unless he has had it
// Takes the items of festivals that have ended since the player was last looked at. Also before he is granted
// something, so that what he gets afterwards stays; until then, whoever plays on can pay with what his windows show.
void RemoveDueItems(Visit& visit);

}  // namespace Arrival
