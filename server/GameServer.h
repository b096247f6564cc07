#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>

#include "base/TypeName.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/accountPermission.h"
#include "protocol/wire/Json.h"
#include "server/CompletedRequests.h"
#include "server/Faults.h"
#include "server/state/Database.h"
#include "server/state/Visit.h"

class HttpServer;
struct Envelope;
struct HttpAnswer;
struct HttpRequest;

// The part of the server that handles the game's requests: unpacks them, identifies the sender and calls the right
// handler.
class GameServer {
public:
    // Who may send a request.
    enum class Access { Anyone, Player, Tester };

    static constexpr size_t maxEntries = 1000;  // per list in a request; the mailbox may claim as many at once

    struct Options {
        bool isCompressing = false;  // compresses answers, which makes the client compress its next requests
        bool isClientTime = false;   // sets the clock to the time at which the client sent the request
        accountPermission::eType permission = accountPermission::ACCOUNT_USER;  // the least that every player has
        uint64_t seed = 0;                                                      // for all random draws
    };

    GameServer(const std::filesystem::path& database, Options options);  // has no handlers yet; see Requests.h

    // Adds a handler. It fills in the answer, which is a success by default. The request is named after its records:
    //     void ChangeName(Visit& visit, const ChangeNameReq& request, ChangeNameAck& answer);
    template <class Req, class Ack>
    void Add(void (*handler)(Visit&, const Req&, Ack&), Access access = Access::Player);

    // This object must exist as long as the server runs.
    void Serve(HttpServer& server);

    // For tests: returns the answer that the sender of the envelope would get as a tester.
    std::string AnswerAsTester(const std::string& name, const Envelope& envelope);

    Database& GetDatabase() { return _database; }
    void SetSeed(uint64_t seed) { _options.seed = seed; }
    void SetTablesChecksum(uint32_t checksum) { _tablesChecksum = checksum; }  // of the pack that contains them
    // For tests: from the first call on, requests are counted and can be made to fail.
    Faults& GetFaults() { return _faults ? *_faults : _faults.emplace(); }

private:
    struct Request {
        Access access;
        std::function<std::string(Visit&, const Json& record)> handle;
    };

    HttpAnswer Send(const std::string& name, const std::function<std::string(const Fault&)>& answer);
    // Returns an empty string if the request was already carried out and its response is lost.
    std::string Answer(const std::string& name, const std::string& body, const Fault& fault);
    std::string CarryOut(const Request& request, const Json& record, const std::string& requestKey,
                         const std::function<void()>& beforeCommit);
    template <class Req>
    static Req Read(const Json& record);                 // refuses fields of a wrong type and lists that are too long
    static void FillIn(Visit& visit, AckParam& answer);  // sets the fields that every answer has

    Options _options;
    uint32_t _tablesChecksum = 0;
    Database _database;
    CompletedRequests _memory{_database};
    std::optional<Faults> _faults;
    std::map<std::string, Request> _requests;
};

template <class Req, class Ack>
void GameServer::Add(void (*handler)(Visit&, const Req&, Ack&), Access access) {
    std::string_view name = TypeName<Req>();
    name.remove_suffix(std::string_view("Req").size());
    _requests[std::string(name)] = {access, [this, handler](Visit& visit, const Json& record) {
                                        Ack answer;
                                        answer._result = AckParam::STATE_SUCCESS;
                                        handler(visit, Read<Req>(record), answer);
                                        FillIn(visit, answer);
                                        return Json::Write(answer);
                                    }};
}

template <class Req>
Req GameServer::Read(const Json& record) try {
    return record.As<Req>(maxEntries);
} catch (const std::exception&) {
    throw Refusal{AckParam::STATE_ERROR};
}
