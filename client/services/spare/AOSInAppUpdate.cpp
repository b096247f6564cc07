#include "client/services/spare/AOSInAppUpdate.h"

void AOSInAppUpdate::StartCheckForUpdateImmediate(CheckForUpdateDelegate callback) {
    Run(CheckForUpdate(UpdateState::Immediate, std::move(callback)));
}

void AOSInAppUpdate::StartCheckForUpdateFlexible(CheckForUpdateDelegate callback) {
    Run(CheckForUpdate(UpdateState::Flexible, std::move(callback)));
}

Routine AOSInAppUpdate::CheckForUpdate(UpdateState state, CheckForUpdateDelegate callback) {
    using Availability = AppUpdate::Availability;
    constexpr auto unknown = AppUpdate::Status::Unknown;
    const auto info = AppUpdate::Instance().GetAppUpdateInfo();
    co_await info;

    const Availability availability = info->isSuccessful ? info->availability : Availability::Unknown;
    const bool isImmediate = state == UpdateState::Immediate;
    const bool goesOn = availability == Availability::DeveloperTriggeredUpdateInProgress && isImmediate;
    const bool begins = availability == Availability::UpdateAvailable && state != UpdateState::None;
    if (!goesOn && !begins) {
        callback(state, info->isSuccessful, availability, false, unknown);
        co_return;
    }

    const auto update = AppUpdate::Instance().StartUpdate(isImmediate, false);
    co_await update;
    const auto completion = AppUpdate::Instance().CompleteUpdate();
    co_await completion;
    // A newly started immediate update restarts the game if it succeeds, so it has failed if this code is reached.
    const bool isUpdated = completion->isSuccessful && (goesOn || !isImmediate);
    callback(state, true, availability, isUpdated, goesOn ? unknown : update->status);
}
