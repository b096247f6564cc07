#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <vector>

#include "base/EnumNames.h"
#include "engine/Callback.h"
#include "engine/SceneObject.h"
#include "protocol/accountPermission.h"

class CheckNet;
class Json;
class WWWData;
class pingChecker;

// The way to the game server. It has four channels, and each sends one request after the other:
//
//     auto& request = WebConnector::Instance().Add<WWWBuyItem>();
//     request.GetReq()._count = 1;
//     request.Req(button);
//
// A request that fails stops them all and leads back to the title.
class WebConnector : public Component {
public:
    NESTED_ENUM(eType, normal, mission, achievement, monitor, size);
    using enum eType;

    static WebConnector& GetInstance(eType type);
    static WebConnector& Instance() { return GetInstance(normal); }

    // Whatever its channel is, a request is made here, to be filled in and sent. It lives until its answer was handled.
    template <class T>
    T& Add() {
        return Object().Add<T>();
    }
    template <class T>
    T* Get() const {
        return Object().Get<T>();
    }
    template <class T>
    bool IsReq() const {
        return Get<T>() != nullptr;
    }

    // Opens the channels and logs in with Global::LoginID(). The answer leads to the scene "Main".
    static void Login();
    static void Connect();  // the second step, once there is a session

    static void Start() { SetState(true); }
    static void Stop() { SetState(false); }  // what is under way ends without an answer
    static bool GetClearState();             // nothing is under way

    // Stops everything and shows the text; its button leads to the title.
    static void OnError(const std::string& msg, std::string_view strErrCode = {});

    // Where the server is. In an address {0} stands for the port.
    static void setConnectInfo(bool https, std::string_view IP, int port);
    static void setConnectPingInfo(std::string_view IP, int port);
    static void AttachPingChecker();  // as the connection settings say; once

    // Whether the server can be reached. Where it cannot, the player is asked to try again.
    static void Check(Callback<void(bool isAvailable)> callBack, bool bIndicator, bool bMsgBox, uint8_t retryCount);

    // From the last login
    static inline std::string _requestKey;  // stands in every request; whoever has it speaks for the player
    static inline accountPermission::eType _accountPermission = accountPermission::ACCOUNT_USER;

    void Update() override;

private:
    static void SetState(bool bState);

    bool _isActive = false;
    std::deque<Ref<WWWData>> _requestQueue;
    Ref<WWWData> _current;
};
