#pragma once

#include "client/frame/windows/PopupBase.h"

class BattleData;
class WWWBattleStage;

// Reports the finished fight, waits for the response and passes it on to the result window.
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
