#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/BattleRecords.h"

struct DesignStageData;

class WWWBattleStart : public RequestOf<WWWBattleStart, BattleStartReq, BattleStartAck> {
protected:
    bool isIndicator() const override { return false; }
};

// Reports a fight or a sweep. Ack() records the stage's result; storing the items, currencies and characters is left to
// the code that shows the rewards.
class WWWBattleStage : public RequestOf<WWWBattleStage, BattleStageReq, BattleStageAck> {
public:
    static constexpr bool DropsDoubleTaps = false;

    // Fills in what fights and sweeps both report: the stage, the hot times for rewards and the entry cost, and the
    // party's highest attack.
    void SetStage(const DesignStageData& designStage, const std::vector<Shared<Character>>& party);

    // Whether the server rejected the report because of outdated hot times. The report can then be sent again with the
    // current hot times.
    bool IsBuffOutOfDate() const { return _isBuffOutOfDate; }

protected:
    // After a fight, PopupBattleEnd shows its own waiting sign.
    bool isIndicator() const override { return GetReq()._sweepCount > 0 && RequestOf::isIndicator(); }
    bool GetAckState(AckParam& ack) override;
    void Ack() override;

private:
    void RecordStage(const BattleStageAck& ack);
    void LogBattle(const BattleStageAck& ack);

    bool _isBuffOutOfDate = false;
};
