#include "client/connection/CheckNet.h"

#include "client/connection/ConnectionBox.h"
#include "client/connection/WWWData.h"
#include "client/core/pingChecker.h"
#include "tables/TableManager.h"

namespace {

constexpr int checkNetText = 46050;

// One check under way.
class Probe : public CheckNetObj {
public:
    void ShowIndicator() const {
        if (_bIndicator) WWWData::createStaticIndicator();
    }
    void HideIndicator() const {
        if (_bIndicator) WWWData::removeStaticIndicator();
    }
    void Retry() {
        if (!_availableCallBack) return Remove();
        ShowIndicator();
        OnRetry();
    }

    bool _bIndicator = false;
    bool _bMsgBox = false;
};

// On a box: once that is closed, or its scene has ended, the probe tries again. Without anybody who waits for the
// answer there is nothing left to ask.
class RetryAfterwards : public Component {
public:
    void Update() override {
        if (!_probe || !_probe->_availableCallBack) MsgBox::Instance().Close(Object());
    }
    void Destroyed() override {
        if (_probe) _probe->Invoke(&Probe::Retry, 0);
    }

    Ref<Probe> _probe;
};

}  // namespace

void CheckNet::StartPing(bool bIndicator, bool bMsgBox, uint8_t count, AvailableCallBack callBack) {
    if (WebConnector::PingURL().empty()) return callBack(false);
    if (WebConnector::IsConnectionGood()) return callBack(true);

    auto& probe = Object().Add<Probe>();
    probe._bIndicator = bIndicator;
    probe._bMsgBox = bMsgBox;
    probe.ShowIndicator();
    probe.initPing(WebConnector::PingURL(), count, {this, &CheckNet::pingCallBack}, std::move(callBack));
}

void CheckNet::pingCallBack(bool isResult, CheckNetObj& obj) {
    auto& probe = static_cast<Probe&>(obj);
    // The request that has asked goes on showing it. A new one would begin unseen, in the midst of a long wait.
    if (!isResult || !probe._availableCallBack) probe.HideIndicator();
    if (isResult || !probe.IsRetry() || !probe._availableCallBack) {
        probe.Remove();
        return probe._availableCallBack(isResult);
    }
    if (!probe._bMsgBox) return probe.Retry();
    ConnectionBox::Show(TableManager::String(checkNetText))->Add<RetryAfterwards>()._probe = probe;
}
