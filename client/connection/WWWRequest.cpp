#include "client/connection/WWWRequest.h"

#include "base/Log.h"
#include "base/time/Clock.h"
#include "client/account/AccountRequests.h"
#include "client/connection/ConnectionHooks.h"
#include "client/connection/WWWData.h"
#include "client/frame/developer/NetSimulator.h"
#include "engine/web/Web.h"
#include "protocol/wire/Envelope.h"
#include "protocol/wire/Json.h"
#include "protocol/wire/MessageHelper.h"
#include "tables/TableManager.h"

namespace {

enum Text { diskIsFull = 46055 };
constexpr int insufficientStorage = 507;  // the server cannot save anything
constexpr size_t maxValues = 100'000;     // limit for a response; a few compressed kilobytes can contain millions

// Returns whether a developer's simulator delays and measures this request. Its own reports are excluded.
bool IsSimulated(const WWWData& www) {
    return NetSimulator::HasInstance() && !dynamic_cast<const WWWAddMonitHistory*>(&www);
}

// Returns whether something in front of the server has turned the request away, because it couldn't reach the server or
// got too many requests at once. If the server itself responds with such a status, the body is a frame, which always
// begins with 0 or 1.
bool IsRejectedByProxy(const WebRequest& request) {
    const int status = request.Status();
    const bool isFrame = request.Body().starts_with('\0') || request.Body().starts_with('\1');
    return !isFrame && (status == 429 || (502 <= status && status <= 504));
}

}  // namespace

Routine WWWRequest::Request(Ref<WWWData> www, std::string url, std::string record) {
    const Seconds delay{IsSimulated(*www) ? static_cast<float>(NetSimulator::Instance().GetDelaySeconds()) : 0};
    if (delay.seconds > 0) co_await delay;
    const int begin = Clock::TickCount();
    for (int tryCount = 1;; ++tryCount) {
        const int tryBegin = Clock::TickCount();
        const WebOptions options{.headers = {"Content-Type: application/octet-stream"}, .timeout = _timeOut};
        auto request = www->_isPost ? Web::Post(url, Frame(record), options) : Web::Get(url, options);
        co_await request;
        if (request->Error().empty() && !IsRejectedByProxy(*request)) {
            Answer(*www, *request, begin);
            co_return;
        }
        Log::Warning(fmt::format("www Request Error - {}, {}", request->Failure(), url));
        if (tryCount == _tryMaxCount) break;
        Guarded(www.Get(), "a report", [&] { ConnectionHooks::Get().logTimeOut(www->Name() + "Req", tryCount); });
        const RealSeconds pause{_pauses[tryCount - 1] - static_cast<float>(Clock::TickCount() - tryBegin) / 1000};
        if (pause.seconds > 0) co_await pause;
    }
    WebConnector::callBack(*www, false);
}

std::string WWWRequest::Frame(const std::string& record) {
    const Envelope envelope{record, WebConnector::_requestKey};
    return Vorlith::MessageHelper::MakeMessage(Json::Write(envelope), WebConnector::_doCompress, true);
}

void WWWRequest::Answer(WWWData& www, const WebRequest& request, int begin) {
    if (request.Status() == insufficientStorage) return WebConnector::OnError(TableManager::String(diskIsFull));
    try {
        auto message =
            Vorlith::MessageHelper::GetMessage(request.Body(), true, Vorlith::Zstd::maxContentSize, maxValues);
        WebConnector::_doCompress = message.enableCompression;
        www.ReadAnswer(message.data);
    } catch (const std::exception& error) {
        Log::Error(fmt::format("The answer to {} cannot be read: {}", www.Name(), error.what()));
        return WebConnector::OnNetworkError();
    }
    if (IsSimulated(www)) ReportTime(www, begin);
    WebConnector::callBack(www, true);
}

void WWWRequest::ReportTime(WWWData& www, int begin) {
    const int end = Clock::TickCount();
    auto& simulator = NetSimulator::Instance();
    const std::string className(www.GetTraits().name);
    simulator.SetElapseValue(className, end - begin);
    auto& report = WebConnector::Instance().Add<WWWAddMonitHistory>();
    report.GetReq()._className = className;
    report.GetReq()._clientDelayMS = simulator.GetDelayValue();
    report.GetReq()._clientValue = {begin, end};
    report.GetReq()._serverValue = www.Answer()._WWWAddMonitHistoryValue;
    report.Req();
}

void WWWRequest::Check(std::string url, Callback<void(bool isResult)> callBack) {
    if (callBack) callBack.Owner()->Run(WWWCheck(std::move(url), callBack));
}

Routine WWWRequest::WWWCheck(std::string url, Callback<void(bool isResult)> callBack) {
    auto request = Web::Get(url);
    co_await request;
    callBack(request->Error().empty());
}
