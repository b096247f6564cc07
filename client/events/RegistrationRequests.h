#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/RegistrationRecords.h"

// Requests for everything that starts on a per-player schedule.

class WWWGetRegistration : public RequestOf<WWWGetRegistration, GetRegistrationReq, GetRegistrationAck> {
protected:
    void Ack() override;
};

class WWWRegistration : public RequestOf<WWWRegistration, RegistrationReq, RegistrationAck> {
protected:
    bool isIndicator() const override { return false; }  // sent in the background, so it must not block taps
    void Ack() override;
};
