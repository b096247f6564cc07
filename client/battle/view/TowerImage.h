#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UIWidget;
struct DesignTowerData;

// The picture of a tower, in battles and in windows. Its object's place is the tower's foot.
class TowerImage : public Component {
public:
    using FadeDelegate = Callback<void()>;

    void Init(const DesignTowerData& row);  // in place of the object's children
    void SetScale(float scale);
    void ChangeColor(Color color);
    void SetFadeOut(float duration, FadeDelegate callback = {});  // it falls flat, then fades
    float Height() const;                                         // of the picture, at its scale

private:
    Ref<SceneObject> _targetTower;
    Ref<UIWidget> _towerImage;
};
