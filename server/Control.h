#pragma once

class Configuration;
class GameServer;
class HttpServer;

// Lets tests decide what the game meets. Only a server that was started for it listens to them:
//     POST /control/request/ClientSave  {"answer": {"_result": 9}}       what goes wrong next time; see Fault
//     POST /control/environment         {"CLIENT_FORCED_VERSION": "2"}   what the configuration says from now on
//     POST /control/notice              {"_msg": "Good evening"}         what all players read from now on
//     POST /control/as/TestGold         an Envelope, not enciphered      done with a tester's rights; gives the code
//     POST /control/count/BuyItem                                        gives how often it was sent
//     POST /control/seed                7                                of all draws from now on
//     POST /control/banner              a PNG file                       what GET /banner.png gives from now on
// The session's request goes by the name GetSession. What is to go wrong with Any strikes one request in three.
namespace Control {

void Serve(HttpServer& http, GameServer& game, Configuration& configuration);

}  // namespace Control
