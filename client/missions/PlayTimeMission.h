#pragma once

#include "base/time/DateTime.h"
#include "engine/objects/SingleComponent.h"

// Watches for midnight while the game runs, and then asks the server to restart the daily missions. Also saves unsent
// progress on the device, so that it survives if the game is killed.
class PlayTimeMission : public Persistent<PlayTimeMission> {
public:
    static constexpr int _maxRetryCountByMission = 10;  // number of checks after each midnight, one a minute

    void Init();  // called when the first main scene after a login opens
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
