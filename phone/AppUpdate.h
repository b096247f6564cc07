#pragma once

#include <memory>

#include "engine/objects/Waitable.h"
#include "phone/PhoneService.h"

// The store's service for updating the game while it runs. This stand-in never installs anything.
class AppUpdate : public Persistent<AppUpdate, PhoneService> {
public:
    enum class Availability { Unknown, UpdateNotAvailable, UpdateAvailable, DeveloperTriggeredUpdateInProgress };
    enum class Status { Unknown, Pending, Downloading, Downloaded, Installing, Installed, Failed, Canceled };

    struct Operation : Waitable {
        bool IsDone() const override { return isDone; }

        bool isDone = false, isSuccessful = false;
        Availability availability = Availability::Unknown;  // the result of GetAppUpdateInfo
        Status status = Status::Unknown;                    // the result of StartUpdate
    };
    using Request = std::shared_ptr<const Operation>;

    Request GetAppUpdateInfo();
    Request StartUpdate(bool isImmediate, bool allowsAssetPackDeletion);
    Request CompleteUpdate();

private:
    Request Answer(bool isSuccessful, Availability availability, Status status);

    bool _isDownloaded = false;
};
