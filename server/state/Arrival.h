#pragma once

struct Visit;

// What happens to a player when he logs in.
namespace Arrival {

void GiveStartKit(Visit& visit);  // unless he has had it
// Takes the items of festivals that have ended since the last call. It is called at the login, and before the player is
// granted anything, which then stays. In between he can still pay with such items, for his windows show them.
void RemoveDueItems(Visit& visit);

}  // namespace Arrival
