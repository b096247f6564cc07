#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/connection/WebConnector.h"
#include "engine/Callback.h"
#include "engine/Component.h"
#include "protocol/AckParam.h"
#include "protocol/Json.h"
#include "protocol/ReqParam.h"

class UIButton;
class WWWLoader;

// A request to the game server and its answer. Each has a class of its own:
//
//     class WWWBuyItem : public RequestOf<WWWBuyItem, BuyItemReq, BuyItemAck> {
//         void Ack() override;  // the server has done it: GetAck() tells what came of it
//     };
class WWWData : public Component {
public:
    using STATE = AckParam::STATE;
    using enum AckParam::STATE;

    // What a request class can say differently.
    static constexpr auto Channel = WebConnector::normal;
    // Without a locked button, a second one within 400 ms is taken for a slip of the finger and dropped.
    static constexpr bool IsCheckRequestSpanTime = true;

    // Sends it, once. The button is off until the answer is in.
    void Req(UIButton& btn);
    virtual void Req();
    void BtnLock(UIButton& btn);

    // Whether its answer handler ran. When it did not, the server refused or the request was overtaken, and whoever is
    // called back has nothing to show or count.
    bool IsAcked() const { return _isAcked; }

    // Ends it, with or without an answer.
    void Dispose();

    // The sign that the player has to wait. One is shared by all requests and the sign-in, the other is the shop's.
    static void createStaticIndicator();
    static void removeStaticIndicator();
    static void createShopIndicator();
    static void removeShopIndicator();

    Ref<WWWLoader> _loader;  // that needs the answer
    bool _async = false;     // goes out at once, past the queue

protected:
    // Sees the answer first. True when it is one for the handler; what it takes care of itself it marks as a success.
    virtual bool GetAckState(AckParam& ack);
    virtual void Ack() = 0;
    virtual bool isIndicator() const;  // shown while the server is asked

private:
    bool _isAcked = false;
};

// A request with its records. Self is the class that derives from it.
template <class Self, class ReqRecord, class AckRecord>
class RequestOf : public WWWData {
public:
    using AckCallBack = Callback<void(Self&)>;

    ReqRecord& GetReq() { return _reqParam; }  // changes count until it is sent
    AckRecord& GetAck() { return _ackParam; }  // the first read also takes over the player's account

    AckCallBack _callBack;  // once it was answered, whatever the answer

protected:
    void Ack() override { GetAck(); }

private:
    ReqRecord _reqParam;
    AckRecord _ackParam;
};
