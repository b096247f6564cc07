#include "phone/CrashReports.h"

#include "phone/PhoneCalls.h"

void CrashReports::SetUserId(std::string_view) {
    PhoneCalls::Note("crash reports know the user");
}
