#include "server/GameServer.h"

#include <cmath>

#include <csignal>

#include "base/Log.h"
#include "base/codes/TextCode.h"
#include "base/time/GameClock.h"
#include "protocol/requests/ReqParam.h"
#include "protocol/wire/Envelope.h"
#include "protocol/wire/MessageHelper.h"
#include "server/HttpServer.h"
#include "server/state/Accounts.h"
#include "server/state/Schema.h"

namespace {

constexpr std::string_view apiPath = "/api/";
constexpr const char* garbage = "What nobody can read";
constexpr size_t maxRequestBytes = 256 << 10;  // unpacked; taking a full mailbox needs 200 KB
constexpr size_t maxValues = 20'000;           // in a request; a full mailbox has 10,000
// How far a device's clock may be off. With half the time span of CompletedRequests, a repeated request that the server
// has already forgotten is always refused, whatever the device's clock says.
constexpr int maxMinutesOff = CompletedRequests::span.count() / 2;

// Stops the game clock at this time.
void HoldGameClock(DateTime time) {
    Clock::Hold(time);
    Clock::Hold(time - (Util::GetCurrentTime() - time));  // the game clock is some hours ahead of Clock
}

std::string Write(AckParam answer) {
    answer._time = Util::GetCurrentTime();
    return Json::Write(answer);
}

std::string Write(AckParam::STATE state) {
    AckParam answer;
    answer._result = state;
    return Write(answer);
}

std::string WriteBlock(BlockInfo::eType type) {
    AckParam answer;
    answer._result = AckParam::STATE_CHECK_BLOCK;
    answer._blockInfo._type = type;
    return Write(answer);
}

// Writes everything committed so far to the disk, so that it survives a power cut. If another program is reading the
// file in a transaction of its own, the system may write some of it later.
void WriteThrough(Database& database) try {
    database.Run("PRAGMA wal_checkpoint");
} catch (const std::exception& error) {
    Log::Error(error.what());
}

}  // namespace

GameServer::GameServer(const std::filesystem::path& database, Options options)
    : _options(options), _database(database) {
    Schema::Prepare(_database);
}

void GameServer::Serve(HttpServer& server) {
    server.Route(std::string(apiPath), [this](auto& request) {
        auto name = request.path.substr(apiPath.size());
        if (name.ends_with('/')) name.pop_back();
        return Send(name, [&](auto& fault) { return Answer(name, request.body, fault); });
    });
    server.Route("/getSession/get",
                 [this](auto&) { return Send("GetSession", [](auto&) { return Write(AckParam::STATE_SUCCESS); }); });
}

HttpAnswer GameServer::Send(const std::string& name, const std::function<std::string(const Fault&)>& answer) {
    const Fault fault = _faults ? _faults->Take(name) : Fault();
    std::string text = fault.answer ? Write(*fault.answer) : answer(fault);
    if (fault.diesAfter) std::raise(SIGKILL);
    if (text.empty()) return {.isLost = true};
    if (!fault.more.empty()) text.insert(text.size() - 1, "," + fault.more);  // a repeated name overrides the first one
    return {.body = fault.isGarbage ? garbage : Vorlith::MessageHelper::MakeMessage(text, _options.isCompressing, true),
            .delay = std::chrono::milliseconds(fault.delay),
            .isLost = fault.isLost};
}

std::string GameServer::Answer(const std::string& name, const std::string& body, const Fault& fault) {
    const auto envelope =
        Vorlith::MessageHelper::GetMessage(body, true, maxRequestBytes, maxValues).data.As<Envelope>();
    auto request = _requests.find(name);
    if (request == _requests.end()) {
        Log::Warning(fmt::format("unknown request {:.{}}", name, HttpServer::maxLoggedLetters));
        return Write(AckParam::STATE_ERROR);
    }
    // A repeated request is identical to the first one, including its time.
    const auto requestHash =
        Util::sha256_hash(fmt::format("{}\n{}\n{}", name, envelope.requestKey, envelope.inputParam));
    if (auto answer = _memory.Find(requestHash)) return *answer;
    const int64_t changesBefore = _database.Changes();
    bool hasChanged = false;
    const Json record(envelope.inputParam, maxValues);
    auto answer = CarryOut(request->second, record, envelope.requestKey, [&] {
        const TimeSpan late = Util::GetCurrentTime() - Read<WWWParam>(record)._time;
        Require(std::abs(late.TotalMinutes()) <= maxMinutesOff, AckParam::STATE_REQUIRED_TIME_SYNC);
        hasChanged = _database.Changes() != changesBefore;
        // Only the login has Access::Anyone, and a second login does no harm.
        if (hasChanged && request->second.access != Access::Anyone) _memory.Record(requestHash);
        if (fault.diesMidway) std::raise(SIGKILL);
    });
    if (hasChanged) _memory.Keep(requestHash, answer);
    return answer;
}

std::string GameServer::AnswerAsTester(const std::string& name, const Envelope& envelope) {
    auto found = _requests.find(name);
    if (found == _requests.end()) throw std::invalid_argument("unknown request " + name);
    return CarryOut({std::min(found->second.access, Access::Player), found->second.handle}, Json(envelope.inputParam),
                    envelope.requestKey, [] {});
}

std::string GameServer::CarryOut(const Request& request, const Json& record, const std::string& requestKey,
                                 const std::function<void()>& beforeCommit) try {
    if (_options.isClientTime) HoldGameClock(record.As<WWWParam>()._time);
    Database::Transaction transaction(_database);
    Visit visit{
        .database = _database, .now = Util::GetCurrentTime(), .seed = _options.seed, .permission = _options.permission};
    Accounts::Identify(visit, requestKey);
    if (request.access != Access::Anyone && visit.userId == 0) {
        if (requestKey.empty()) throw Refusal{AckParam::STATE_INVALID_REQUEST_KEY};
        return WriteBlock(BlockInfo::USER_KICK_DEVICE);  // usually because the player has logged in elsewhere
    }
    if (request.access == Access::Tester && visit.permission < accountPermission::ACCOUNT_TESTER)
        throw Refusal{AckParam::STATE_NOT_HAVE_PERMISSION};
    auto answer = request.handle(visit, record);
    // A game that was started before an update still shows the old prices, so its purchases are refused.
    const uint32_t clientChecksum = visit.usesShownPrice ? Read<ReqParam>(record)._version.XML_CRC : 0;
    if (clientChecksum != 0 && _tablesChecksum != 0 && clientChecksum != _tablesChecksum)
        return WriteBlock(BlockInfo::INVALID_XML_VERSION);
    beforeCommit();
    transaction.Commit();
    if (visit.isStorePurchase) WriteThrough(_database);
    return answer;
} catch (const Refusal& refusal) {
    return Write(refusal.state);
}

void GameServer::FillIn(Visit& visit, AckParam& answer) {
    answer._time = visit.now;
    answer._User = Accounts::UserOf(visit.database, visit.userId);
}
