#pragma once

#include <deque>
#include <map>
#include <optional>
#include <string>

#include "protocol/requests/AckParam.h"

// What goes wrong with a request. Unless an answer is given, the request is carried out all the same.
struct Fault {
    std::optional<AckParam> answer = {};  // in place of what its handler would do: {"_result": 9}
    int delay = 0;                        // milliseconds; a client waits 7 seconds
    bool isLost = false;                  // the connection breaks before the answer is there
    bool isGarbage = false;               // nobody can read the answer
    bool diesMidway = false;              // the server is killed when all is written, but nothing committed
    bool diesAfter = false;               // the server is killed when it is committed, but not answered
    int times = 1;                        // so many requests in a row
    std::string more = {};                // members that go into the answer, in place of its own: "\"_chars\": []"

    FIELDS(answer, delay, isLost, isGarbage, diesMidway, diesAfter, times, more)
};

// Failures that were asked for, so that a test can see what the game makes of them. Each waits for the next request of
// its name.
class Faults {
public:
    void Add(const std::string& request, Fault fault) { _waiting[request].push_back(std::move(fault)); }
    Fault Take(const std::string& request);                               // one without effect when none is waiting
    int CountOf(const std::string& request) { return _counts[request]; }  // how often it has come by here

private:
    std::map<std::string, int> _counts;
    std::map<std::string, std::deque<Fault>> _waiting;
};
