#pragma once

#include "client/connection/WWWData.h"
#include "protocol/SessionRecords.h"

// The login: first the session, then the player.

class WWWGetSession : public RequestOf<WWWGetSession, GetSesionParamReq, GetSesionParamAck> {
public:
    WWWGetSession();

protected:
    void Ack() override;
};

// Its answer decides where the player goes next.
class WWWConnect : public RequestOf<WWWConnect, ConnectReq, ConnectAck> {
public:
    void Req() override;

    static inline bool _bDailyLogin = false;  // the first login of the day; the main scene has yet to say so

protected:
    void Ack() override;

private:
    static void TakeLinks(const ConnectAck& ack);
};
