#pragma once

#include <cstdint>

#include "client/core/CheckNetObj.h"
#include "engine/objects/SingleComponent.h"

// Makes sure that the server responds before something is sent to it. If it doesn't, the player decides when to try
// again.
class CheckNet : public Persistent<CheckNet> {
public:
    using AvailableCallBack = CheckNetObj::AvailableCallBack;

    // Calls back once: with true when the server responds, or with false after `count` attempts or if there is no
    // address to check. If the owner of the callback is destroyed, the check simply ends.
    void StartPing(bool bIndicator, bool bMsgBox, uint8_t count, AvailableCallBack callBack);

private:
    void pingCallBack(bool isResult, CheckNetObj& obj);
};
