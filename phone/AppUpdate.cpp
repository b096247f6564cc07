#include "phone/AppUpdate.h"

#include <fmt/format.h>

#include "phone/PhoneAnswers.h"
#include "phone/PhoneCalls.h"

AppUpdate::Request AppUpdate::GetAppUpdateInfo() {
    using enum Availability;
    const std::string told = PhoneAnswers::Get("update", "info");
    if (told.empty()) return Answer(true, UpdateNotAvailable, {});
    if (told == "fails") return Answer(false, Unknown, {});
    return Answer(true, told == "available" ? UpdateAvailable : DeveloperTriggeredUpdateInProgress, {});
}

AppUpdate::Request AppUpdate::StartUpdate(bool isImmediate, bool allowsAssetPackDeletion) {
    PhoneCalls::Note(fmt::format("{} update starts{}", isImmediate ? "immediate" : "flexible",
                                 allowsAssetPackDeletion ? " and may delete packs" : ""));
    const std::string told = PhoneAnswers::Get("update", "start");
    _isDownloaded = told.empty();
    if (_isDownloaded) return Answer(true, {}, Status::Downloaded);
    return Answer(false, {}, told == "fails" ? Status::Failed : Status::Canceled);
}

AppUpdate::Request AppUpdate::CompleteUpdate() {
    PhoneCalls::Note("update completes");
    return Answer(std::exchange(_isDownloaded, false), {}, {});
}

AppUpdate::Request AppUpdate::Answer(bool isSuccessful, Availability availability, Status status) {
    auto operation = std::make_shared<Operation>();
    operation->isSuccessful = isSuccessful;
    operation->availability = availability;
    operation->status = status;
    Later([operation] { operation->isDone = true; });
    return operation;
}
