#include "phone/Notifications.h"

#include <fmt/format.h>

#include "phone/PhoneCalls.h"

void Notifications::Initialize() {
    PhoneCalls::Note("reminders are ready");
}

void Notifications::Send(std::string_view title, std::string_view, Delay delay) {
    PhoneCalls::Note(
        fmt::format("reminder \"{}\" in {}:{:02}:{:02}", title, delay.hours, delay.minutes, delay.seconds));
}

void Notifications::CancelAll() {
    PhoneCalls::Note("reminders cancelled");
}

void Notifications::RequestPermission(const Callback<void(bool, const std::string&)>& answer) {
    answer(true, "");
}
