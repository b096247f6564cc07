#pragma once

class Configuration;
class GameServer;
class HttpServer;

// Lets tests control what the game gets from the server. Only available if the server was started with --control:
//     POST /control/request/ClientSave  {"answer": {"_result": 9}}       makes the next such request fail; see Fault
//     POST /control/environment         {"CLIENT_FORCED_VERSION": "2"}   changes the configuration
//     POST /control/notice              {"_msg": "Good evening"}         shows a notice to all players
//     POST /control/as/TestGold         an Envelope, not encrypted       runs it as a tester; returns the result code
//     POST /control/count/BuyItem                                        returns how often the request was sent
//     POST /control/seed                7                                sets the seed of all random draws
//     POST /control/banner              a PNG file                       sets the picture for GET /banner.png
// The request for a session is called GetSession. A fault for the name Any affects one request in three.
namespace Control {

void Serve(HttpServer& http, GameServer& game, Configuration& configuration);

}  // namespace Control
