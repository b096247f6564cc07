#pragma once

struct Visit;

// When things have happened to the player.
namespace StoredTimes {

// Whoever plays while the computer's clock is ahead, be it by some hours, would afterwards wait until that time has
// come: for candles, draws, gold, stamps. What is stored as past, and lies ahead, becomes now. But it may be the clock
// of today that is behind, so whatever runs out keeps its time, and what has begun ahead merely lasts longer. Festival
// items and passes that went too early come back.
void BringBack(Visit& visit);

}  // namespace StoredTimes
