#pragma once

#include "phone/AppUpdate.h"

// Asks the store for a newer version of the game and installs it.
class AOSInAppUpdate : public Persistent<AOSInAppUpdate> {
public:
    enum class UpdateState { None, Immediate, Flexible };
    using CheckForUpdateDelegate =
        Callback<void(UpdateState, bool hasInfo, AppUpdate::Availability, bool isUpdated, AppUpdate::Status)>;

    // The callback runs once, at the end.
    void StartCheckForUpdateImmediate(CheckForUpdateDelegate callback);
    void StartCheckForUpdateFlexible(CheckForUpdateDelegate callback);
    static Routine CheckForUpdate(UpdateState state, CheckForUpdateDelegate callback);
};
