#pragma once

#include "engine/objects/Component.h"

class BattleData;

// How many heroes stand on the stage, from when it begins to fill.
class CrowdCount : public Component {
public:
    void Init(BattleData& battleData);

    void LateUpdate() override;

private:
    Ref<BattleData> _battleData;
    int _shown = -1;
};
