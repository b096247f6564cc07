#include "client/player/progress/MissionProgress.h"

#include "client/missions/MissionProgressManager.h"

namespace {

MissionProgress* installed = nullptr;

}  // namespace

void MissionProgress::Install(MissionProgress* progress) {
    installed = progress;
}

MissionProgress& MissionProgress::Get() {
    return installed ? *installed : MissionProgressManager::Instance();
}
