#pragma once

#include "client/frame/windows/PopupBase.h"

class BattleData;
class WWWBattleStage;

// Reports the fight that has ended, waits for the answer and hands it to the result.
class PopupBattleEnd : public PopupBase {
public:
    void InitPopup(BattleData& battleData);
    void Message(UIButton& button) override;

private:
    void SendReport();
    void SayWorldHasClosed();
    Routine SendAgain();
    void WWWResult(WWWBattleStage& request);
    void ShowWait();
    void Leave();

    Ref<BattleData> _battleData;
    bool _isSentAgain = false;
};
