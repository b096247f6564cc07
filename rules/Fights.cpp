#include "rules/Fights.h"

#include "rules/StageProgress.h"

bool Fights::CanBeReported(const StageProgress& progress, int worldId, DateTime now) {
    constexpr int maxFightHours = 1;
    return progress.IsActiveAt(worldId, now) || progress.IsActiveAt(worldId, now.AddHours(-maxFightHours));
}
