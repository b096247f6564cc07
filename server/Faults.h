#pragma once

#include <deque>
#include <map>
#include <optional>
#include <string>

#include "protocol/requests/AckParam.h"

// Something that goes wrong with a request. The request is still carried out, unless `answer` or `diesMidway` is set.
struct Fault {
    std::optional<AckParam> answer = {};  // sent instead of calling the handler: {"_result": 9}
    int delay = 0;                        // in milliseconds; a client waits 7 seconds
    bool isLost = false;                  // the connection breaks before the answer is sent
    bool isGarbage = false;               // the answer is unreadable
    bool diesMidway = false;              // the server is killed after all writes, but before the commit
    bool diesAfter = false;               // the server is killed after the commit, but before the answer
    int times = 1;                        // the number of requests in a row that this applies to
    std::string more = {};                // members to add or replace in the answer: "\"_chars\": []"

    FIELDS(answer, delay, isLost, isGarbage, diesMidway, diesAfter, times, more)
};

// Failures that tests ask for, to see how the game handles them. Each one is kept until the next request of its name.
class Faults {
public:
    void Add(const std::string& request, Fault fault) { _waiting[request].push_back(std::move(fault)); }
    Fault Take(const std::string& request);                               // a fault without effect if none is waiting
    int CountOf(const std::string& request) { return _counts[request]; }  // how often the request has arrived

private:
    std::map<std::string, int> _counts;
    std::map<std::string, std::deque<Fault>> _waiting;
};
