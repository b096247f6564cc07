#pragma once

// Adds the steps that know the game and its server to those of engine/steps/Steps.h:
//
//   wait idle                 until no request is under way, no scene changes and no popup opens or closes
//   close popups              as the game sometimes does, even if no tap or key can close them
//   seed 7                    for the random numbers of the game and the server; every start begins with 1
//   skip 2 hours              on the game's clock, which the server follows; also seconds, minutes, days
//   date 2024-03-08 04:59     sets the same clock
//   server request/Connect {"delay": 9000}     what goes wrong at the next such request; see server/Control.h
//   server as/TestAddItem {"_itemId": 1, "_itemCount": 500}      sends any request for this player, with a tester's
//                                                                 rights; the game sees the result at the next login
//   server dies               kills the server, while the game goes on
//   server starts again       at the same address and with the same accounts; faults set before are forgotten
//   server keeps starting     whenever it has died, until the game ends; how soon depends on the machine
//   to the title              as after an error: the player logs in again, but the game isn't restarted
//   phone store {"purchase": "declined"}       how a service responds until the game ends; see phone/PhoneAnswers.cpp
//   iphone                    turns the device into an iPhone until the game ends
//   expect sent BuyItem 1     how often the server has received this request since it started
//   note holdings             all that the player has; after a restart, "expect holdings" compares it: Holdings.h
//   expect payments           the server has recorded each product as often as the store has charged for it
//   note memory               "expect memory 200 64" allows 200 MB, and 64 KB more than noted: MemorySteps.h
//   battle 10 51 52           goes straight into the stage with this id, with these items
//   party 101 105 107         makes these heroes the player's party until the next login
//   no tutorials              marks all tutorials as seen, from the next login on
//   offer repeats             shows the switch for repeated battles, which the open stage's window keeps hidden
//   windows                   prints how often each popup has been opened since the start, and which never were
//
// A walk also has "restart" and "kill": see Walk.h.
void AddGameSteps();
