#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/SessionRecords.h"

// The login: first the session, then the player. A second login ends the first, so that its requests must go through
// however soon they follow.

class WWWGetSession : public RequestOf<WWWGetSession, GetSesionParamReq, GetSesionParamAck> {
public:
    static constexpr bool IsCheckRequestSpanTime = false;

    WWWGetSession();

protected:
    void Ack() override;
};

// Its answer decides where the player goes next.
class WWWConnect : public RequestOf<WWWConnect, ConnectReq, ConnectAck> {
public:
    static constexpr bool IsCheckRequestSpanTime = false;

    void Req() override;

    static inline bool _bDailyLogin = false;  // the first login of the day; the main scene has yet to say so

protected:
    void Ack() override;

private:
    static void TakeLinks(const ConnectAck& ack);
};
