#pragma once

#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Routine.h"

class WWWData;
class WebRequest;

// Sends requests over HTTP. Posted records and the server's responses are in encrypted frames.
class WWWRequest {
public:
    // Has to run as a routine of the request itself, so that it stops when the request is destroyed. A failed attempt
    // is repeated: at once if it took long enough, otherwise after a pause in which the connection may recover.
    static Routine Request(Ref<WWWData> www, std::string url, std::string record);

    // Calls back with whether anything responds at the URL, whatever the response says.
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
