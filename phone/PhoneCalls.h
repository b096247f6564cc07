#pragma once

#include <string>
#include <vector>

// What the game has asked of the phone's services lately, one line a call. No login id, token or address is in it.
class PhoneCalls {
public:
    static void Note(std::string call);
    static std::vector<std::string> Take();  // since the last time

private:
    static inline std::vector<std::string> _calls;
};
