#pragma once

struct Visit;

// Corrects stored times after the computer's clock has been ahead.
namespace StoredTimes {

// If a player plays while the computer's clock is ahead, even by some hours, they would afterwards have to wait until
// that time has come: for candles, draws, gold or stamps. So all times of past events that lie in the future are set to
// now. But perhaps it's today's clock that is behind. So the times at which things end aren't changed, and whatever
// began in the future only lasts longer. Festival items and passes that were removed too early are given back.
void Correct(Visit& visit);

}  // namespace StoredTimes
