#pragma once

#include "engine/objects/Component.h"

class BattleData;
class UIWidget;

// What stays for a while where a hero fell.
class BattleObjectDeathTomb : public Component {
public:
    void Init(BattleData& battleData, float destroyTime, UIWidget& renderTarget, int renderQValue);

    void Update() override;

private:
    Ref<BattleData> _battleData;
    float _destroyTime = 0;  // that is left
};
