#pragma once

struct Visit;

// When things have happened to the player.
namespace StoredTimes {

// Whoever plays while the computer's clock is ahead, be it by some hours, would afterwards wait until that time has
// come: for candles, draws, gold, stamps. What is stored as past, and lies ahead, becomes now. The ends of boards,
// passes and packages do lie ahead, and only move back where they were reckoned from a start that has yet to come.
void BringBack(Visit& visit);

}  // namespace StoredTimes
