#pragma once

#include <httplib.h>

#include <string>

#include "base/TypeName.h"
#include "base/time/GameClock.h"
#include "protocol/requests/SessionRecords.h"
#include "protocol/wire/Envelope.h"
#include "protocol/wire/MessageHelper.h"
#include "server/Faults.h"

// A player's device, as the server sees it.
class GameClient {
public:
    explicit GameClient(const std::string& url, DateTime clock = Util::GetCurrentTime()) : _clock(clock), _http(url) {
        _http.set_keep_alive(true);
        _http.set_tcp_nodelay(true);
        _http.set_read_timeout(60);  // in seconds; the machine may be busy
    }

    // Sends a request up to `tries` times, each time with the same timestamp. The result is STATE_SIZE if no readable
    // response came.
    template <class Ack, class Req>
    Ack Ask(Req request) {
        if (request._time == DateTime::MinValue) request._time = _clock = _clock.AddMilliseconds(1);
        std::string name(TypeName<Req>());
        name.resize(name.size() - 3);
        const std::string envelope = Json::Write(Envelope{Json::Write(request), requestKey});
        Ack ack;
        ack._result = AckParam::STATE_SIZE;
        for (int i = 0; i < tries && ack._result == AckParam::STATE_SIZE; ++i)
            Read(Post("/api/" + name + "/", Vorlith::MessageHelper::MakeMessage(envelope, isCompressing, true)), ack);
        return ack;
    }

    std::string Post(const std::string& path, const std::string& body) {
        auto answer = _http.Post(path, body, "application/octet-stream");
        status = answer ? answer->status : 0;
        return status == 200 ? answer->body : "";
    }

    void Fail(const std::string& request, const Fault& fault) {
        Post("/control/request/" + request, Json::Write(fault));
    }

    ConnectAck Login(const std::string& loginId) {
        ConnectReq request;
        request._userKey = loginId;
        auto answer = Ask<ConnectAck>(request);
        if (answer._result == AckParam::STATE_SUCCESS) requestKey = answer._requestKey;
        return answer;
    }

    AckParam::STATE Rename(const std::string& name) {
        ChangeNameReq request;
        request._userName = name;
        return Ask<ChangeNameAck>(request)._result;
    }

    AckParam::STATE Save(int type, const std::string& value) {
        ClientSaveReq request;
        request._clientSaves = {{._type = type, ._value = value}};
        return Ask<ClientSaveAck>(request)._result;
    }

    // Returns the client saves as text, by type: "1=1 2=1". Leaves out ContentReset, which a login may write.
    std::string Saves() {
        std::string all;
        for (auto& save : Ask<ClientSaveGetAck>(ClientSaveGetReq())._clientSaves)
            if (save._type != ClientSave::ContentReset)
                all += (all.empty() ? "" : " ") + std::to_string(save._type) + "=" + save._value;
        return all;
    }

    std::string requestKey;
    bool isCompressing = false;
    int tries = 1;
    int status = 0;  // HTTP status of the last response, 0 if there was none

private:
    template <class Ack>
    void Read(const std::string& body, Ack& ack) {
        try {
            auto message = Vorlith::MessageHelper::GetMessage(body, true);
            isCompressing = message.enableCompression;
            ack = message.data.As<Ack>();
        } catch (const std::exception&) {}
    }

    DateTime _clock;  // moves on by a millisecond with each request
    httplib::Client _http;
};
