#pragma once

#include <cstdint>

#include "client/core/CheckNetObj.h"
#include "engine/objects/SingleComponent.h"

// Makes sure that the server answers before something is sent there. Where it does not, the player decides when to try
// again.
class CheckNet : public Persistent<CheckNet> {
public:
    using AvailableCallBack = CheckNetObj::AvailableCallBack;

    // Calls back once: reachable, or not after so many attempts. A check whose caller is gone ends in silence.
    void StartPing(bool bIndicator, bool bMsgBox, uint8_t count, AvailableCallBack callBack);

private:
    void pingCallBack(bool isResult, CheckNetObj& obj);
};
