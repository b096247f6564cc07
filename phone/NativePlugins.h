#pragma once

#include <map>
#include <string>

#include "phone/EventParameters.h"
#include "phone/PhoneService.h"

// Plug-ins of the phone's own kind: they are called by the names of their methods, and answer with a text to a named
// method of a named object. Here they note each call, start when they are asked to, and sign in; they sell nothing.
class NativePlugins : public Persistent<NativePlugins, PhoneService> {
public:
    using Receiver = Callback<void(const std::string& text)>;

    static bool Load(std::string_view className);
    void Call(std::string_view method, const EventParameters& arguments = {});

    void Listen(const std::string& method, Receiver receiver);  // at the object of the receiver's owner
    void Send(const std::string& objectName, const std::string& method, const std::string& text);

private:
    void SignInWithCredentials(const std::string& webClientId);

    std::map<std::pair<std::string, std::string>, Receiver> _receivers;
    std::string _signInObject, _tokenMethod, _errorMethod;
};
