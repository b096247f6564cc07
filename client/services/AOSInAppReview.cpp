#include "client/services/AOSInAppReview.h"

#include "engine/device/Device.h"
#include "phone/AppReview.h"

void AOSInAppReview::Request(std::string_view URL) {
    Instance()._URL = URL;
    AppReview::Instance().RequestFlow({&Instance(), &AOSInAppReview::Requested});
}

void AOSInAppReview::Requested(bool isWithoutError) {
    if (isWithoutError)
        AppReview::Instance().LaunchFlow({this, &AOSInAppReview::Launched});
    else
        Device::OpenUrl(_URL);
}

void AOSInAppReview::Launched(bool isWithoutError) {
    if (!isWithoutError) Device::OpenUrl(_URL);
}
