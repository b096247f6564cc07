#pragma once

#include <map>
#include <string>

#include "phone/EventParameters.h"
#include "phone/PhoneService.h"

// The phone's native plug-ins. The game calls their methods by name, and they reply by sending a string to a named
// method of a named object. This stand-in notes each call, confirms startup and signs players in, but sells nothing.
class NativePlugins : public Persistent<NativePlugins, PhoneService> {
public:
    using Receiver = Callback<void(const std::string& text)>;

    static bool Load(std::string_view className);
    void Call(std::string_view method, const EventParameters& arguments = {});

    void Listen(const std::string& method, Receiver receiver);  // handles texts sent to the object that owns `receiver`
    void Send(const std::string& objectName, const std::string& method, const std::string& text);

private:
    void SignInWithCredentials(const std::string& webClientId);

    std::map<std::pair<std::string, std::string>, Receiver> _receivers;
    std::string _signInObject, _tokenMethod, _errorMethod;
};
