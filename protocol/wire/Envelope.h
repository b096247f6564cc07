#pragma once

#include <string>
#include <type_traits>

// The outer object in which a request is sent.
struct Envelope {
    std::string inputParam;  // the request's record as a JSON text
    std::string requestKey;  // key of the session; omitted until there is one

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("inputParam", self.inputParam);
        if (!std::is_const_v<Self> || !self.requestKey.empty()) f("requestKey", self.requestKey);
    }
};
