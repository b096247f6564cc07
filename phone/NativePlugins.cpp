#include "phone/NativePlugins.h"

#include <fmt/format.h>

#include "engine/device/Device.h"
#include "phone/PhoneAnswers.h"
#include "phone/PhoneCalls.h"
#include "phone/PlatformSignIn.h"

bool NativePlugins::Load(std::string_view className) {
    PhoneCalls::Note(fmt::format("plug-in {} loads", className));
    return Device::IsAndroid() && PhoneAnswers::Get("plugins", "load") != "fails";
}

void NativePlugins::Call(std::string_view method, const EventParameters& arguments) {
    PhoneCalls::Note(fmt::format("plug-in {}{}", method, Describe(arguments)));
    auto text = [&](size_t index) { return std::get<std::string>(arguments.at(index).value); };
    if (method == "InAppInit_U") return Send("AndroidPluginManager", "InAppInitResult_J", "");
    if (method == "connect") return Send("OneStoreBillingCallBack", "ServiceAvailable", "");
    if (method == "signIn") return SignInWithCredentials(text(0));
    if (method == "cancel") return PlatformSignIn::Instance().Cancel();
    if (method == "setEngineCallback")
        std::tie(_signInObject, _tokenMethod, _errorMethod) = std::tuple(text(0), text(1), text(2));
}

void NativePlugins::SignInWithCredentials(const std::string& webClientId) {
    Send(_signInObject, _tokenMethod, R"({"event": "started"})");
    auto tell = [this](const PlatformSignIn::Result& result) {
        if (result.status == PlatformSignIn::Status::Success) return Send(_signInObject, _tokenMethod, result.idToken);
        Send(_signInObject, _errorMethod,
             result.status == PlatformSignIn::Status::Cancelled ? "cancelled" : result.error);
    };
    PlatformSignIn::Instance().Start(PlatformSignIn::Method::Google, webClientId, {this, tell});
}

void NativePlugins::Listen(const std::string& method, Receiver receiver) {
    _receivers[{receiver.Owner()->Name(), method}] = receiver;
}

void NativePlugins::Send(const std::string& objectName, const std::string& method, const std::string& text) {
    Later([=, this] { _receivers[{objectName, method}](text); });
}
