#include "client/connection/CheckNet.h"

#include "client/connection/ConnectionBox.h"
#include "client/connection/WWWData.h"
#include "client/core/pingChecker.h"
#include "tables/TableManager.h"

namespace {

constexpr int checkNetText = 46050;

// A check that is under way.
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

// Added to a message box. When the box is closed or its scene ends, the probe tries again. If nothing is waiting for
// the result any more, the box closes by itself.
class RetryOnClose : public Component {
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
    // After a success, the indicator stays for the request that needed this check. A new indicator would be invisible
    // at first, in the middle of a long wait.
    if (!isResult || !probe._availableCallBack) probe.HideIndicator();
    if (isResult || !probe.IsRetry() || !probe._availableCallBack) {
        probe.Remove();
        return probe._availableCallBack(isResult);
    }
    if (!probe._bMsgBox) return probe.Retry();
    ConnectionBox::Show(TableManager::String(checkNetText))->Add<RetryOnClose>()._probe = probe;
}
