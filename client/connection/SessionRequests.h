#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/SessionRecords.h"

// The login: first the session, then the player. A second login ends the first one, so its requests must not be dropped
// as accidental taps, however soon they follow.

class WWWGetSession : public RequestOf<WWWGetSession, GetSesionParamReq, GetSesionParamAck> {
public:
    static constexpr bool DropsDoubleTaps = false;

    WWWGetSession();

protected:
    void Ack() override;
};

// Logs the player in. The response leads to the scene "Main", perhaps after the offer to link a platform account.
class WWWConnect : public RequestOf<WWWConnect, ConnectReq, ConnectAck> {
public:
    static constexpr bool DropsDoubleTaps = false;

    void Req() override;

    static inline bool _bDailyLogin = false;  // true from the day's first login until the main scene has reported it

protected:
    void Ack() override;

private:
    static void TakeLinks(const ConnectAck& ack);
};
