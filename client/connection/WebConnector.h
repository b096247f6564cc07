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

// The connection to the game server. It has four channels, and each sends one request after the other:
//
//     auto& request = WebConnector::Instance().Add<WWWBuyItem>();
//     request.GetReq()._buyCount = 1;
//     request.Req(button);
//
// If a request fails, all channels stop and the player has to go back to the title.
class WebConnector : public Component {
public:
    NESTED_ENUM(eType, normal, mission, achievement, monitor, size);
    using enum eType;

    static WebConnector& GetInstance(eType type);
    static WebConnector& Instance() { return GetInstance(normal); }

    // Creates a request, whatever its channel is. The caller fills it in and sends it. The request exists until its
    // response has been handled.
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

    // Opens the channels and logs in with Global::LoginID(). The response leads to the scene "Main".
    static void Login();
    static void Connect();  // the second step of the login, once there is a session

    static void Start() { SetState(true); }
    static void Stop() { SetState(false); }  // ends all open requests without a response
    static bool GetClearState();             // true if no request is under way

    // Stop all requests and show an error box, whose button leads to the title.
    static void OnError(std::string_view msg, std::string_view strErrCode = {});
    static void OnNetworkError(std::string_view strErrCode = {});
    static bool IsErrorShown() { return bool(_errorBox); }

    // Set the address of the server. {0} in an address is replaced with the port.
    static void setConnectInfo(bool https, std::string_view IP, int port);
    static void setConnectPingInfo(std::string_view IP, int port);
    static const std::string& PingURL() { return _pingURL; }
    // Returns the URL for a request. The connection settings can name another server for a single kind of request.
    static std::string getConnectURL(const std::string& requestRecord, std::string_view path);

    // Calls back with whether the server responds. If it doesn't, the player is asked to try again.
    static void Check(Callback<void(bool isAvailable)> callBack, bool bIndicator);
    static void AttachPingChecker();  // uses the connection settings; only the first call has an effect
    static bool IsConnectionGood();   // according to the ping checker; if true, no other check is needed

    // Received at the last login.
    static inline std::string _requestKey;  // whoever knows this key can act as the player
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
    static inline bool _doCompress = false;  // whether to compress requests; true if the last response was compressed
    static inline Ref<pingChecker> _pingChecker;
    static inline Ref<SceneObject> _errorBox;

    bool _isActive = false;
    std::deque<Ref<WWWData>> _requestQueue;
    Ref<WWWData> _current;
    std::vector<Ref<WWWData>> _async;  // requests under way outside the queue
};
