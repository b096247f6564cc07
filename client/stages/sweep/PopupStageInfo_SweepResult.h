#pragma once

#include "client/frame/windows/PopupBase.h"

struct BattleStageAck;
struct Stage;
struct SweepReport;

// Shows what a sweep has cost and what the player got for it.
class PopupStageInfo_SweepResult : public PopupBase {
public:
    void InitPopup(const SweepReport& report, const BattleStageAck& ack);
    void PlayAdsRelicCallback(const ::Stage& stage);  // after an advertisement has raised the relic's grade
    void Message(UIButton& button) override;

private:
    void ShowSpending(const SweepReport& report);
    void ShowExp(const SweepReport& report, const BattleStageAck& ack);
    void ShowRewards(const SweepReport& report, const BattleStageAck& ack);
    void ShowRelic(const BattleStageAck& ack);
};
