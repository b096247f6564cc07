#pragma once

struct Visit;

// What happens to a player at login.
namespace LoginSetup {

void GiveStartKit(Visit& visit);  // unless the player has already had it
// Removes the items of festivals that have ended since the last call. Called at login, and before the player is granted
// anything, so that newly granted items aren't removed. In between, the player can still pay with the old ones, because
// the game still shows them.
void RemoveDueItems(Visit& visit);

}  // namespace LoginSetup
