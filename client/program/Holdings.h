#pragma once

class Steps;
class StepsLine;

// Two steps that show whether the game and its server agree on what the player has: currencies, items, heroes, the
// party in use, tower, upgrades, stages, missions, achievements and mail. Each first sends what waits and fetches the
// mailbox. "note holdings" writes it all down among the player's data; "expect holdings", after a restart, names what
// differs.
void NoteHoldings(Steps& steps, StepsLine& line);
void ExpectHoldings(Steps& steps, StepsLine& line);

// The step "expect payments", after a login: holds the store's till against the server's books.
void ExpectPayments(Steps& steps, StepsLine& line);
