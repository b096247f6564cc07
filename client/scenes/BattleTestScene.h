#pragma once

#include "client/scenes/BattleScene.h"

class UIButton;

// For developers: plays any stage without a server or a party, and adds any character to either side.
class BattleTestScene : public BattleScene {
public:
    void InitScene() override;
    static bool IsCurrent();
    static void StartAgain();  // restarts the stage, instead of reporting the result to a server

private:
    void Message(UIButton& button);
    void Summon(bool isUser);
    void ChangeStage();

    static inline int _stageId = 0;  // static, so that it survives reloading the scene for another stage
    Ref<SceneObject> _panel;
};
