#pragma once

#include "client/frame/windows/PopupBase.h"

struct BattleStageAck;
struct Stage;
struct SweepReport;

// What a sweep has cost and brought.
class PopupStageInfo_SweepResult : public PopupBase {
public:
    void InitPopup(const SweepReport& report, const BattleStageAck& ack);
    void PlayAdsRelicCallback(const ::Stage& stage);  // an advertisement has raised the relic
    void Message(UIButton& button) override;

private:
    void ShowSpending(const SweepReport& report);
    void ShowExp(const SweepReport& report, const BattleStageAck& ack);
    void ShowRewards(const SweepReport& report, const BattleStageAck& ack);
    void ShowRelic(const BattleStageAck& ack);
};
