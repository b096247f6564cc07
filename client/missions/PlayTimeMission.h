#pragma once

#include "base/time/DateTime.h"
#include "engine/objects/SingleComponent.h"

// Watches for midnight while the game runs, and then has the server start the daily missions anew. Also saves on the
// device what was counted, so that it outlasts a game that is killed.
class PlayTimeMission : public Persistent<PlayTimeMission> {
public:
    static constexpr int _maxRetryCountByMission = 10;  // looks after each midnight, a minute apart

    void Init();  // with the first main scene after a login
    static void Stop();

    void UpdateDailyMission(DateTime now, bool isForce);
    static void ReqResetDailyMission();

    void Created() override { Init(); }
    void Update() override;
    void LateUpdate() override;
    void Paused() override;

private:
    double _lastUpdateTime = 0;
    DateTime _lastUpdateDailyMissionTime;
    int _retryCountByMission = 0;
    double _lastRetryFixedTime = 0;
};
