#include "client/core/SystemLanguageHelper.h"

#include "base/Log.h"
#include "engine/device/Device.h"

std::string SystemLanguageHelper::GetLocale() {
    Log::Normal("System Locale: " + Device::Language());
    return Device::Language();
}
