#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/TypeName.h"
#include "client/connection/WebConnector.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"

class Json;
class UIButton;
class WWWLoader;

// A request to the game server and its answer. Each has a class of its own, which goes by the name of the request:
//
//     class WWWBuyItem : public RequestOf<WWWBuyItem, BuyItemReq, BuyItemAck> {
//         void Ack() override;  // the server has done it: GetAck() tells what came of it
//     };
//
// The .cpp of its family includes RequestRecords.h and makes the code for the records there:
//
//     template class RequestOf<WWWBuyItem, BuyItemReq, BuyItemAck>;
class WWWData : public Component {
public:
    using STATE = AckParam::STATE;
    using enum AckParam::STATE;

    // What a request class may say differently.
    static constexpr auto Channel = WebConnector::normal;
    // Without a locked button, a second request within 400 ms is taken for a slip of the finger and dropped.
    static constexpr bool IsCheckRequestSpanTime = true;

    // Sends it, once. The button is off until the answer is in.
    void Req(UIButton& btn);
    virtual void Req();
    void BtnLock(UIButton& btn);

    // Whether the answer handler ran. When it did not, the server refused or the request was overtaken, and who is
    // called back has nothing to show or to count.
    bool IsAcked() const { return _isAcked; }

    // Ends it, with or without an answer.
    void Dispose();

    // The sign that the player has to wait. One is shared by the requests and the sign-in, the other is the shop's.
    static void createStaticIndicator();
    static void removeStaticIndicator();
    static void createShopIndicator();
    static void removeShopIndicator();
    static bool HasIndicator();  // which takes all touches

    void Destroyed() override;

    Ref<WWWLoader> _loader;  // that needs the answer
    bool _async = false;     // goes out at once, past the queue

protected:
    // Deals with the answer's result, and returns whether Ack is to run. A result that needs no more is set to
    // STATE_SUCCESS: any other leads back to the title.
    virtual bool GetAckState(AckParam& ack);
    // Asked of all but a plain success, as of an answer that brings a message: whether it also has something for Ack.
    virtual bool HasRecords() { return true; }
    virtual void Ack() = 0;
    // A last look before the request leaves the queue. False drops it.
    virtual bool Correction() { return true; }
    virtual bool isIndicator() const;  // shown while the server is asked

    void ReadUser();  // the first look at an answer also takes over the player's account

    std::string _path;  // below the server's address; the name decides when it is empty
    bool _isPost = true;

    struct Traits {
        std::string_view name;  // of the class
        WebConnector::eType channel;
        bool isCheckRequestSpanTime;
    };

private:
    friend WebConnector;
    friend class WWWRequest;

    virtual Traits GetTraits() const = 0;
    virtual ReqParam& Request() = 0;
    virtual AckParam& Answer() = 0;
    virtual std::string WriteRequest() const = 0;
    virtual void ReadAnswer(const Json& json) = 0;
    virtual void CallBack() = 0;

    std::string Name() const;  // of the request: "BuyItem"
    void FillRequest();
    void Send();
    void Drop();     // before it was sent
    void Abandon();  // whatever the server makes of it
    bool Result(bool wwwResult);
    bool Refuse(AckParam& ack);
    void createIndicator() const;

    std::vector<Ref<UIButton>> _reqButton;
    bool _IsReq = false;
    bool _isAcked = false;
    bool _isUserRead = true;
};

// A request with its records. Self is the class that derives from it.
template <class Self, class ReqRecord, class AckRecord>
class RequestOf : public WWWData {
public:
    using AckCallBack = Callback<void(Self&)>;

    ReqRecord& GetReq() { return _reqParam; }
    const ReqRecord& GetReq() const { return _reqParam; }
    AckRecord& GetAck() {
        ReadUser();
        return _ackParam;
    }

    AckCallBack _callBack;  // once an answer is in, whatever it says

protected:
    void Ack() override { GetAck(); }

private:
    Traits GetTraits() const override { return {TypeName<Self>(), Self::Channel, Self::IsCheckRequestSpanTime}; }
    ReqParam& Request() override { return _reqParam; }
    AckParam& Answer() override { return _ackParam; }
    std::string WriteRequest() const override;
    void ReadAnswer(const Json& json) override;
    void CallBack() override {
        if (_callBack) _callBack(static_cast<Self&>(*this));
    }

    ReqRecord _reqParam;
    AckRecord _ackParam;
};
