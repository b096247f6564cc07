#include "phone/CrashReports.h"

#include <fmt/format.h>

#include "phone/EventParameters.h"
#include "phone/PhoneCalls.h"

void CrashReports::SetUserMetadata(std::string_view key, std::string_view value) {
    PhoneCalls::Note("crash metadata" + Describe({{std::string(key), std::string(value)}}));
}

void CrashReports::SetUserId(std::string_view) {
    PhoneCalls::Note("crash reports know the user");
}

void CrashReports::SetCustomKey(std::string_view key, std::string_view) {
    PhoneCalls::Note(fmt::format("crash reports have the key {}", key));
}
