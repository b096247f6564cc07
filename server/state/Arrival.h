#pragma once

struct Visit;

// What happens to a player when he logs in.
namespace Arrival {

void GiveStartKit(Visit& visit);    // unless he has had it
void RemoveDueItems(Visit& visit);  // of festivals that have ended since his last login

}  // namespace Arrival
