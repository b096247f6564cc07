#pragma once

#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Routine.h"

class WWWData;
class WebRequest;

// Takes requests over HTTP, each in an encrypted frame.
class WWWRequest {
public:
    // For the request itself to run, so that its end calls the exchange off. An exchange that breaks down is tried
    // again: at once when it has taken its time, else after a pause in which the connection may come back.
    static Routine Request(Ref<WWWData> www, std::string url, std::string record);

    // Whether anything answers at an address, whatever it says.
    static void Check(std::string url, Callback<void(bool isResult)> callBack);

private:
    static constexpr int _tryMaxCount = 3;
    static constexpr float _pauses[_tryMaxCount - 1] = {2, 5};  // in seconds, from the beginning of one try to the next
    static constexpr double _timeOut = 7;

    static Routine WWWCheck(std::string url, Callback<void(bool isResult)> callBack);
    static std::string Frame(const std::string& record);
    static void Answer(WWWData& www, const WebRequest& request, int begin);
    static void ReportTime(WWWData& www, int begin);
};
