#include "client/player/progress/MissionProgress.h"

namespace {

MissionProgress nobody;
MissionProgress* installed = &nobody;

}  // namespace

void MissionProgress::AddMissionProgress(int, int64_t, int, int) {}
void MissionProgress::AddFixMissionProgress(int, int64_t, int, int) {}
void MissionProgress::AddMissionProgressSingle(int, int, int64_t, int, int, bool) {}
void MissionProgress::AddAchievementProgressSingle(Row<DesignAchievementData>, int64_t, int, int, bool) {}

std::optional<MissionProgress::Progress> MissionProgress::GetMissionProgress(int, int) const {
    return {};
}

std::optional<MissionProgress::Progress> MissionProgress::GetAchievement(int) const {
    return {};
}

void MissionProgress::Install(MissionProgress* progress) {
    installed = progress ? progress : &nobody;
}

MissionProgress& MissionProgress::Get() {
    return *installed;
}
