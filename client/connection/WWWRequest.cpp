#include "client/connection/WWWRequest.h"

#include "base/Log.h"
#include "client/connection/ConnectionHooks.h"
#include "client/connection/WWWData.h"
#include "engine/web/Web.h"
#include "protocol/wire/Envelope.h"
#include "protocol/wire/Json.h"
#include "protocol/wire/MessageHelper.h"
#include "tables/TableManager.h"

namespace {

enum Text { diskIsFull = 46055 };
constexpr int insufficientStorage = 507;  // the server cannot save anything

}  // namespace

Routine WWWRequest::Request(Ref<WWWData> www, std::string url, std::string record) {
    for (int tryCount = 1;; ++tryCount) {
        const WebOptions options{.headers = {"Content-Type: application/octet-stream"}, .timeout = _timeOut};
        auto request = www->_isPost ? Web::Post(url, Frame(record), options) : Web::Get(url, options);
        co_await request;
        if (request->Error().empty()) {
            Answer(*www, *request);
            co_return;
        }
        Log::Warning(fmt::format("www Request Error - {}, {}", request->Error(), url));
        if (tryCount == _tryMaxCount) break;
        Guarded(www.Get(), "a report", [&] { ConnectionHooks::Get().logTimeOut(www->Name() + "Req", tryCount); });
    }
    WebConnector::callBack(*www, false);
}

std::string WWWRequest::Frame(const std::string& record) {
    const Envelope envelope{record, WebConnector::_requestKey};
    return Vorlith::MessageHelper::MakeMessage(Json::Write(envelope), WebConnector::_doCompress, true);
}

void WWWRequest::Answer(WWWData& www, const WebRequest& request) {
    if (request.Status() == insufficientStorage) return WebConnector::OnError(TableManager::String(diskIsFull));
    try {
        auto message = Vorlith::MessageHelper::GetMessage(request.Body(), true);
        WebConnector::_doCompress = message.enableCompression;
        www.ReadAnswer(message.data);
    } catch (const std::exception& error) {
        Log::Error(fmt::format("The answer to {} cannot be read: {}", www.Name(), error.what()));
        return WebConnector::OnNetworkError();
    }
    WebConnector::callBack(www, true);
}

void WWWRequest::Check(std::string url, Callback<void(bool isResult)> callBack) {
    if (callBack) callBack.Owner()->Run(WWWCheck(std::move(url), callBack));
}

Routine WWWRequest::WWWCheck(std::string url, Callback<void(bool isResult)> callBack) {
    auto request = Web::Get(url);
    co_await request;
    callBack(request->Error().empty());
}
