#pragma once

#include "engine/objects/Component.h"

class BattleData;
class UIWidget;

// The dust and scraps around the tomb of a fallen unit, which disappear after a while. The tomb itself belongs to the
// figure of the unit: see CharacterResSpine::Death.
class BattleObjectDeathTomb : public Component {
public:
    void Init(BattleData& battleData, float destroyTime, UIWidget& renderTarget, int renderQValue);

    void Update() override;

private:
    Ref<BattleData> _battleData;
    float _destroyTime = 0;  // seconds left
};
