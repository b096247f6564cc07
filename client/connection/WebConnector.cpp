#include "client/connection/WebConnector.h"

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "base/text/SplitList.h"
#include "base/text/TextFormat.h"
#include "client/connection/CheckNet.h"
#include "client/connection/ConnectionBox.h"
#include "client/connection/SessionRequests.h"
#include "client/connection/WWWLoader.h"
#include "client/connection/WWWRequest.h"
#include "client/core/Config.h"
#include "client/core/pingChecker.h"
#include "client/frame/widgets/LanguageApply.h"
#include "client/frame/windows/SceneDirector.h"
#include "tables/TableManager.h"

namespace {

constexpr int failedNetText = 46051, errorWithCode = 100134;
constexpr uint8_t checkCount = 255;

std::array<Ref<WebConnector>, static_cast<size_t>(WebConnector::size)> instances;

}  // namespace

WebConnector& WebConnector::GetInstance(eType type) {
    auto& instance = instances.at(static_cast<size_t>(type));
    if (!instance) instance = Scenes::Kept().Create(fmt::format("WebConnector{}", EnumName(type))).Add<WebConnector>();
    return *instance;
}

void WebConnector::Login() {
    Start();
    Instance().Add<WWWGetSession>().Req();
}

void WebConnector::Connect() {
    Instance().Add<WWWConnect>().Req();
}

void WebConnector::SetState(bool bState) {
    for (int type = 0; type < static_cast<int>(size); ++type) {
        auto& connector = GetInstance(static_cast<eType>(type));
        connector._isActive = bState;
        connector.Clear();
    }
}

void WebConnector::Clear() {
    auto underWay = std::exchange(_async, {});
    underWay.push_back(std::exchange(_current, {}));
    for (auto& data : std::exchange(_requestQueue, {})) underWay.push_back(data);
    for (auto& data : underWay)
        if (data) data->Abandon();
}

bool WebConnector::GetClearState() {
    auto isGone = [](auto& data) { return !data; };
    return std::ranges::all_of(instances, [&](auto& connector) {
        return !connector || (!connector->_current && std::ranges::all_of(connector->_requestQueue, isGone) &&
                              std::ranges::all_of(connector->_async, isGone));
    });
}

void WebConnector::OnNetworkError(std::string_view strErrCode) {
    OnError(TableManager::String(failedNetText), strErrCode);
}

void WebConnector::OnError(std::string_view msg, std::string_view strErrCode) {
    Stop();
    SceneDirector::Instance().CallOffChange();
    WWWData::removeStaticIndicator();  // a scene that was being left may have shown it
    _errorBox = ConnectionBox::ShowReturnToTitle(
        strErrCode.empty() ? std::string(msg) : FormatText(LanguageApply::TextOf(errorWithCode), msg, strErrCode));
}

void WebConnector::setConnectInfo(bool https, std::string_view IP, int port) {
    _scheme = https ? "https://" : "http://";
    _defaultURL = FormatText(IP, port);
}

void WebConnector::setConnectPingInfo(std::string_view IP, int port) {
    _pingURL = FormatText(IP, port);
}

std::string WebConnector::getConnectURL(const std::string& requestRecord, std::string_view path) {
    const std::string ip = Config::GetConnectConfig(requestRecord + "_IP");
    const std::string port = Config::GetConnectConfig(requestRecord + "_PORT");
    const bool hasOwn = !ip.empty() && !port.empty();
    const std::string address = hasOwn ? FormatText(ip, port) : _defaultURL;
    // After one of these characters, the path wouldn't count any more. With such an address, a host could turn any
    // request into another one, such as the deletion of the player's account on another server.
    if (address.find_first_of("?#") != address.npos)
        throw std::invalid_argument(address + " is not a server's address");
    return fmt::format("{}{}{}", _scheme, address, path);
}

void WebConnector::Check(Callback<void(bool isAvailable)> callBack, bool bIndicator) {
    CheckNet::Instance().StartPing(bIndicator, true, checkCount, std::move(callBack));
}

void WebConnector::AttachPingChecker() {
    if (_pingChecker) return;
    auto& checker = Instance().Object().Create("pingChecker").Add<pingChecker>();
    _pingChecker = checker;
    const auto values = Util::GetSplitList<std::string>(Config::GetConnectConfig("PING_CHECKER"));
    if (values.empty()) return;
    try {
        auto number = [&](size_t index) { return ParseNumber<int>(values.at(index)); };
        checker.init(number(0) != 0, values.at(1), number(2), number(3), number(4), number(5), number(6));
    } catch (const std::exception&) {
        Log::Error("The connection setting PING_CHECKER cannot be read");
    }
}

bool WebConnector::IsConnectionGood() {
    return _pingChecker && _pingChecker->GetLevel() == pingChecker::eLevel::good;
}

void WebConnector::Request(WWWData& data) {
    if (!_isActive) return data.Drop();
    if (!data._async) {
        // Show the indicator at once. The current request may have none, and until the new one is done, the windows
        // show old numbers.
        if (_current) data.createIndicator();
        return _requestQueue.push_back(data);
    }
    std::erase_if(_async, [](auto& sent) { return !sent; });
    _async.push_back(data);
    data.Send();
}

void WebConnector::Update() {
    while (_isActive && !_current && !_requestQueue.empty()) {
        _current = _requestQueue.front();
        _requestQueue.pop_front();
        if (!_current) continue;
        WWWData& data = *_current;
        Check({&data, [&data](bool isResult) { EndCheckNet(data, isResult); }}, data.isIndicator());
    }
}

void WebConnector::EndCheckNet(WWWData& data, bool isResult) {
    if (!isResult) return OnNetworkError("N");
    if (!data.Correction()) return data.Dispose();
    data.createIndicator();
    data.Send();
}

void WebConnector::callBack(WWWData& data, bool wwwResult) {
    const auto loader = data._loader;
    bool isResult = false;
    Guarded(&data, "an answer", [&] { isResult = data.Result(wwwResult); });
    if (!isResult && loader) loader->OnFailed();
    if (!isResult && (loader || !data._async)) OnNetworkError(wwwResult ? "C" : "N");
    data.Dispose();
}
