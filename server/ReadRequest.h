#pragma once

#include <vector>

#include "protocol/owned/Storage.h"
#include "protocol/wire/Json.h"
#include "server/state/Refusal.h"

// Visits a request's fields, and refuses a list that is longer than any window makes it.
struct ListLimit {
    static constexpr size_t mostEntries = 1000;

    template <class T>
    void operator()(std::string_view, const std::vector<T>& list) const {
        constexpr bool isMail = std::is_same_v<T, Storage> || std::is_same_v<T, Shared<Storage>>;  // a box has no limit
        RequireValid(isMail || list.size() <= mostEntries);
    }
    void operator()(std::string_view, const auto&) const {}
};

// The record of a request. One with a field of the wrong type, or with too long a list, is refused.
template <class Req>
Req ReadRequest(const Json& record) try {
    Req request = record.As<Req>();
    ListLimit limit;
    Req::Fields(request, limit);
    return request;
} catch (const std::exception&) {
    throw Refusal{AckParam::STATE_ERROR};
}
