#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"

class Battle;
class BattleData;
struct DesignStageData;

// Lies over the battle while runs follow each other, on the same stage or from one to the next. Between two of them it
// decides whether the next may start. Closing it ends the chain.
class PopupStageRepeat : public PopupBase {
public:
    void InitPopup(Battle& battle, BattleData& battleData);
    void MakeRoomForResult();  // only its button stays, over those of the result
    void Repeat();             // the last run's rewards have been seen
    void Message(UIButton& button) override;

private:
    // What goes from one battle's scene to the next.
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
