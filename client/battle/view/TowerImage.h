#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UIWidget;
struct DesignTowerData;

// The picture of a tower, in battles and in windows. The position of its object is the tower's foot.
class TowerImage : public Component {
public:
    using FadeDelegate = Callback<void()>;

    void Init(const DesignTowerData& row);  // replaces the object's children
    void SetScale(float scale);
    void ChangeColor(Color color);
    void SetFadeOut(float duration, FadeDelegate callback = {});  // the tower collapses, then fades
    float Height() const;                                         // of the picture, including its scale

private:
    Ref<SceneObject> _targetTower;
    Ref<UIWidget> _towerImage;
};
