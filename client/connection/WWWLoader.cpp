#include "client/connection/WWWLoader.h"

void WWWLoader::Init() {
    AddData();
    AddAsyncData();
    WebConnector::Check({this, &WWWLoader::EndCheckNet}, false);
}

void WWWLoader::EndCheckNet(bool isResult) {
    if (!isResult) return WebConnector::OnNetworkError("N");
    Run(Load());
}

Routine WWWLoader::Load() {
    // A request is destroyed when its response has been handled.
    for (auto& request : _LoadDataList) {
        Send(*request, false);
        while (request) co_await NextFrame{};
        if (_bFailed) co_return;
    }
    for (auto& request : _asyncLoadDataList) Send(*request, true);
    while (!WebConnector::GetClearState()) co_await NextFrame{};
    if (!_bFailed) Object().Destroy();
}

void WWWLoader::Send(WWWData& www, bool isAsync) {
    www._loader = *this;
    www._async = isAsync;
    www.Req();
}
