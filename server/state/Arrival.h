#pragma once

struct Visit;

// What happens to a player when he logs in.
namespace Arrival {

void GiveStartKit(Visit& visit);  // unless he has had it
// Those of festivals that have ended since he was last looked at. Also with each request, so that what he gets
// afterwards stays.
void RemoveDueItems(Visit& visit);

}  // namespace Arrival
