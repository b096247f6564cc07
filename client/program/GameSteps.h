#pragma once

// Adds the steps that know the game and its server to those of engine/steps/Steps.h:
//
//   wait idle                 no request is under way, no scene changes, no popup opens or closes
//   close popups              as the game does at times, also where no finger or key can reach them
//   seed 7                    of the game's and the server's chances; it is 1 at every start
//   skip 2 hours              on the game's clock, which the server follows; also seconds, minutes, days
//   date 2024-03-08 04:59     the same, to that moment
//   server request/Connect {"delay": 9000}     what goes wrong there next time; server/Control.h lists it all
//   server as/TestAddItem {"_itemId": 1, "_itemCount": 500}      any request, for this player, with a tester's rights;
//                                                                 the game learns of it at the next login
//   server dies               it is killed, and the game goes on
//   server starts again       at the same address and with the same accounts; it has forgotten what was to go wrong
//   server keeps starting     whenever it has died, until the game ends; how soon is up to the machine
//   to the title              as after an error: the player logs in again, but the game is not started again
//   phone store {"purchase": "declined"}       how a service answers until the game ends; phone/PhoneAnswers.cpp
//   iphone                    the device is one, until the game ends
//   expect sent BuyItem 1     how often the server has been asked since the start
//   note holdings             all that the player has; after a restart, "expect holdings" finds the same: Holdings.h
//   expect payments           the server has booked each product of the store as often as the store has charged for it
//   note memory               "expect memory 200 64" finds at most 200 MB, and 64 KB more than then: MemorySteps.h
//   battle 10 51 52           straight into the stage of that id, with these items
//   party 101 105 107         these of the player's heroes are the party, until the next login
//   no tutorials              the player has seen them all, from the next login on
//   offer repeats             shows the switch for repeated runs, which the open stage's window keeps hidden
//   windows                   prints how often each popup was opened since the start, and those that were not
//
// A walk also has "restart" and "kill": see Walk.h.
void AddGameSteps();
