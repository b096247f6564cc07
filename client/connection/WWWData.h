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

// A request to the game server and its response. Each request has a class of its own, named after it:
//
//     class WWWBuyItem : public RequestOf<WWWBuyItem, BuyItemReq, BuyItemAck> {
//         void Ack() override;  // the server has carried it out; GetAck() returns the result
//     };
//
// The .cpp file with the related requests includes RequestRecords.h and instantiates the code for the records:
//
//     template class RequestOf<WWWBuyItem, BuyItemReq, BuyItemAck>;
class WWWData : public Component {
public:
    using STATE = AckParam::STATE;
    using enum AckParam::STATE;

    // Request classes can redefine Channel and DropsDoubleTaps.
    static constexpr auto Channel = WebConnector::normal;
    // If no button is locked, a second request of the same class within 400 ms counts as an accidental tap and is
    // dropped.
    static constexpr bool DropsDoubleTaps = true;

    // Sends the request; further calls do nothing. The button is disabled until the response has arrived.
    void Req(UIButton& btn);
    virtual void Req();
    void BtnLock(UIButton& btn);

    // Returns whether Ack has run. If it hasn't, the server has refused the request or sent only a message, and the
    // callback has nothing to show or to count.
    bool IsAcked() const { return _isAcked; }

    // Ends the request, with or without a response.
    void Dispose();

    // Show and hide the two waiting indicators: one shared by all requests and the sign-in, and one for the shop.
    static void createStaticIndicator();
    static void removeStaticIndicator();
    static void createShopIndicator();
    static void removeShopIndicator();
    static bool HasIndicator();  // whether an indicator is shown; both block touches, except on message boxes

    void Destroyed() override;

    Ref<WWWLoader> _loader;  // the loader that needs the response
    bool _async = false;     // sent at once, bypassing the queue

protected:
    // Handles the result of the response and returns whether to call Ack. If the result needs no further handling, set
    // it to STATE_SUCCESS, because any other result leads back to the title.
    virtual bool GetAckState(AckParam& ack);
    // Called for a response that isn't a plain success, such as one that brings a message. Returns whether it also
    // contains something for Ack.
    virtual bool HasRecords() { return true; }
    virtual void Ack() = 0;
    // Called just before a queued request is sent. Return false to drop the request.
    virtual bool Correction() { return true; }
    virtual bool isIndicator() const;  // whether the waiting indicator is shown for this request

    void ReadUser();  // updates the player's account from the response, at the first access to it

    std::string _path;  // path below the server's address; by default, it follows from the name
    bool _isPost = true;

    struct Traits {
        std::string_view name;  // class name
        WebConnector::eType channel;
        bool dropsDoubleTaps;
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

    std::string Name() const;  // name of the request, such as "BuyItem"
    void FillRequest();
    void Send();
    void Drop();     // ends a request that hasn't been sent
    void Abandon();  // ends the request, whatever the server does with it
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

    AckCallBack _callBack;  // called after every response, whatever the result

protected:
    void Ack() override { GetAck(); }

private:
    Traits GetTraits() const override { return {TypeName<Self>(), Self::Channel, Self::DropsDoubleTaps}; }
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
