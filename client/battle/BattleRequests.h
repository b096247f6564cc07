#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/BattleRecords.h"

struct DesignStageData;

class WWWBattleStart : public RequestOf<WWWBattleStart, BattleStartReq, BattleStartAck> {
protected:
    bool isIndicator() const override { return false; }
};

// The report of a fight or a sweep. Its handler books the stage; who shows the rewards stores the items, currencies and
// characters.
class WWWBattleStage : public RequestOf<WWWBattleStage, BattleStageReq, BattleStageAck> {
public:
    static constexpr bool IsCheckRequestSpanTime = false;

    // What fights and sweeps both say: the stage, the hot times that run and the party's highest attack.
    void SetStage(const DesignStageData& designStage, const std::vector<Shared<Character>>& party);

    // It was turned down for hot times that are over, and may be sent again with the present ones.
    bool IsBuffOutOfDate() const { return _isBuffOutOfDate; }

protected:
    // A fight has a sign of its own.
    bool isIndicator() const override { return GetReq()._sweepCount > 0 && RequestOf::isIndicator(); }
    bool GetAckState(AckParam& ack) override;
    void Ack() override;

private:
    void BookStage(const BattleStageAck& ack);
    void LogBattle(const BattleStageAck& ack);

    bool _isBuffOutOfDate = false;
};
