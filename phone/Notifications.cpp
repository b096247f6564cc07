#include "phone/Notifications.h"

#include "phone/PhoneCalls.h"

void Notifications::CancelAll() {
    PhoneCalls::Note("reminders cancelled");
}
