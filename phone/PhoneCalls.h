#pragma once

#include <string>
#include <vector>

// The latest calls from the game to the phone's services, one line each. They contain no login id, token or address.
class PhoneCalls {
public:
    static void Note(std::string call);
    static std::vector<std::string> Take();  // the calls since the last Take

private:
    static inline std::vector<std::string> _calls;
};
