#pragma once

#include "client/scenes/BattleScene.h"

class UIButton;

// For developers: any stage without a server or a party, and any character on either side.
class BattleTestScene : public BattleScene {
public:
    void InitScene() override;
    static bool IsCurrent();
    static void StartAgain();  // in place of the report, for there is nobody to report to

private:
    void Message(UIButton& button);
    void Summon(bool isUser);
    void ChangeStage();

    static inline int _stageId = 0;  // outlives the scene, which is loaded anew for another stage
    Ref<SceneObject> _panel;
};
