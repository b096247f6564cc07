#pragma once

#include <memory>

#include "engine/objects/Waitable.h"
#include "phone/PhoneService.h"

// The store's way to update the game while it runs. Nothing is ever installed here.
class AppUpdate : public Persistent<AppUpdate, PhoneService> {
public:
    enum class Availability { Unknown, UpdateNotAvailable, UpdateAvailable, DeveloperTriggeredUpdateInProgress };
    enum class Status { Unknown, Pending, Downloading, Downloaded, Installing, Installed, Failed, Canceled };

    struct Operation : Waitable {
        bool IsDone() const override { return isDone; }

        bool isDone = false, isSuccessful = false;
        Availability availability = Availability::Unknown;  // of the information
        Status status = Status::Unknown;                    // of an update
    };
    using Request = std::shared_ptr<const Operation>;

    Request GetAppUpdateInfo();
    Request StartUpdate(bool isImmediate, bool allowsAssetPackDeletion);
    Request CompleteUpdate();

private:
    Request Answer(bool isSuccessful, Availability availability, Status status);

    bool _isDownloaded = false;
};
