#include "client/missions/InstallMissions.h"

#include "client/events/RegistrationManager.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/missions/PlayTimeMission.h"
#include "client/missions/SpecialMissionManager.h"
#include "client/missions/SpecialMissionRequests.h"
#include "client/player/PlayerHooks.h"
#include "rules/EventBuffManager.h"

void InstallMissions() {
    auto& hooks = PlayerHooks::Get();
    hooks.checkDailyMission = WWWSpecialMissionProgress::CheckDailyMission;
    hooks.isSpecialMissionProgressPending = [] { return WebConnector::Instance().IsReq<WWWSpecialMissionProgress>(); };
    hooks.forget.push_back([] {
        PlayTimeMission::Stop();
        MissionProgressManager::Instance().LogOut();
        MissionListManager::Instance().Clear();
        SpecialMissionManager::Instance().Clear();
        RegistrationManager::Instance().ClearData();
        EventBuffManager::Instance().SetBuffList({});
    });
}
