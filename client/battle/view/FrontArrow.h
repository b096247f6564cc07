#pragma once

#include "engine/objects/Component.h"

class BattleData;

// Points at the place where the sides meet while that is out of sight: a button at the edge behind which it lies. A tap
// leads there.
class FrontArrow : public Component {
public:
    void Init(BattleData& battleData, SceneObject& button);

private:
    // Of each side the one who has come farthest; none without an enemy.
    struct Front {
        const SceneObject *own = nullptr, *enemy = nullptr;
    };
    Front Find() const;
    void Show();
    void Go();

    Ref<BattleData> _battleData;
    Ref<SceneObject> _button;
};
