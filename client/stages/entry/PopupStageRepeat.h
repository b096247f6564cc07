#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"

class Battle;
class BattleData;
struct DesignStageData;

// Shown on top of the battle while runs follow one another automatically, on the same stage or from one stage to the
// next. After each run, it decides whether the next one may start. Closing it ends the chain.
class PopupStageRepeat : public PopupBase {
public:
    void InitPopup(Battle& battle, BattleData& battleData);
    void MakeRoomForResult();  // shrinks the window to the strip with its "Close" button
    void Repeat();             // called when a run's rewards have been shown
    void Message(UIButton& button) override;

private:
    // The settings that are carried over from one battle scene to the next.
    struct Chain {
        int repeatCount = 1, maxRepeatCount = 1;
        bool isRelicSilverStop = false, isRelicGoldStop = false;
        bool isAutoAdvance = false, isAutoRelicUpgrade = false;

        void Start(int stageId, std::vector<int> items) const;
    };

    void UpdateStageInfo();
    bool MayStart(const DesignStageData& target) const;
    void Stop();

    Ref<Battle> _battle;
    Ref<BattleData> _battleData;
    Chain _chain;
};
