#pragma once

class Steps;
class StepsLine;

// Two steps that check whether the game and its server agree on what the player has: currencies, items, heroes, the
// party in use, tower, upgrades, stages, missions, achievements and mail. Each step first sends all pending progress
// and fetches the mailbox. "note holdings" saves a list in the player's data folder, and "expect holdings", after a
// restart, reports what differs.
void NoteHoldings(Steps& steps, StepsLine& line);
void ExpectHoldings(Steps& steps, StepsLine& line);

// The step "expect payments", for use after a login. It compares what the store has charged with what the server has
// recorded.
void ExpectPayments(Steps& steps, StepsLine& line);
