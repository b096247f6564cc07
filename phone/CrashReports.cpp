#include "phone/CrashReports.h"

#include "phone/PhoneCalls.h"

void CrashReports::SetUserId(std::string_view) {
    PhoneCalls::Note("crash reports know the user");
}

void CrashReports::SetUserPermission(std::string_view permission) {
    PhoneCalls::Note(fmt::format("crash reports know the permission {}", permission));
}
