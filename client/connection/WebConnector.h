#pragma once

#include <deque>
#include <string>
#include <string_view>

#include "base/EnumNames.h"
#include "engine/objects/Callback.h"
#include "engine/objects/SceneObject.h"
#include "protocol/requests/accountPermission.h"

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
    static void OnError(std::string_view msg, std::string_view strErrCode = {});
    static void OnNetworkError(std::string_view strErrCode = {});
    static bool IsErrorShown() { return bool(_errorBox); }

    // Where the server is. In an address {0} stands for the port.
    static void setConnectInfo(bool https, std::string_view IP, int port);
    static void setConnectPingInfo(std::string_view IP, int port);
    static const std::string& PingURL() { return _pingURL; }
    // The settings can name an address for a single request.
    static std::string getConnectURL(const std::string& requestRecord, std::string_view path);

    // Whether the server answers. When it does not, the player is asked to try again.
    static void Check(Callback<void(bool isAvailable)> callBack, bool bIndicator);
    static void AttachPingChecker();  // as the connection settings say; once
    static bool IsConnectionGood();   // the ping checker says so: there is no need to ask the server

    // From the last login
    static inline std::string _requestKey;  // whoever has it speaks for the player
    static inline accountPermission::eType _accountPermission = accountPermission::ACCOUNT_USER;

    void Update() override;

private:
    friend WWWData;
    friend class WWWRequest;

    static void SetState(bool bState);
    void Clear();

    void Request(WWWData& data);
    static void EndCheckNet(WWWData& data, bool isResult);
    static void callBack(WWWData& data, bool wwwResult);

    static inline std::string _scheme = "http://", _defaultURL, _pingURL;
    static inline bool _doCompress = false;  // as the last answer was
    static inline Ref<pingChecker> _pingChecker;
    static inline Ref<SceneObject> _errorBox;

    bool _isActive = false;
    std::deque<Ref<WWWData>> _requestQueue;
    Ref<WWWData> _current;
    std::vector<Ref<WWWData>> _async;  // under way past the queue
};
