#pragma once

#include <string>
#include <type_traits>

// What a request travels in.
struct Envelope {
    std::string inputParam;  // its record, written as JSON
    std::string requestKey;  // the session; left out before there is one

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("inputParam", self.inputParam);
        if (!std::is_const_v<Self> || !self.requestKey.empty()) f("requestKey", self.requestKey);
    }
};
