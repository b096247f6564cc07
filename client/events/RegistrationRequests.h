#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/RegistrationRecords.h"

// What has started for this player alone.

class WWWGetRegistration : public RequestOf<WWWGetRegistration, GetRegistrationReq, GetRegistrationAck> {
protected:
    void Ack() override;
};

class WWWRegistration : public RequestOf<WWWRegistration, RegistrationReq, RegistrationAck> {
protected:
    bool isIndicator() const override { return false; }  // it leaves unasked, and must cost no tap
    void Ack() override;
};
