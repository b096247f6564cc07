#include "client/services/PushHandler.h"

#include <fmt/format.h>

#include "base/Log.h"
#include "client/core/Option.h"
#include "engine/device/Device.h"
#include "phone/Notifications.h"

void PushHandler::Initialize() {
    if (!std::exchange(_initialize, true)) Notifications::Initialize();
}

void PushHandler::AddLocalPush(int, std::string_view title, std::string_view msg, int64_t second) {
    if (!_initialize || !Option::GetOptionEnablePush()) return;
    const Notifications::Delay delay{second / 3600, second % 3600 / 60, second % 60};
    Log::Normal(fmt::format("SendNotification second:{}, hour:{}, min:{}, sec:{}", second, delay.hours, delay.minutes,
                            delay.seconds));
    Notifications::Send(title, msg, delay);
}

void PushHandler::CancelAllLocalPush() {
    Notifications::CancelAll();
}

void PushHandler::RequestPermission() {
    Notifications::RequestPermission({this, &PushHandler::PermissionGranted});
}

void PushHandler::PermissionGranted(bool, const std::string&) {
    CancelAllLocalPush();
}

void PushHandler::RegisterPush(GameHandlerDelegate handler) {
    _delegate = std::move(handler);
    _delegate();
}

void PushHandler::RegisterEnd() {
    if (!Device::IsEditor()) CancelAllLocalPush();
}
