#pragma once

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

struct DesignWorldData;

// One world in PopupWorld. It normally shows its face "On"; the selected world shows "Off", with time left and reward.
class WorldIcon : public Component {
public:
    void Init(Row<DesignWorldData> designWorld);
    void Change(bool isOn);
    bool IsOn() const { return _isOn; }
    bool IsShownWorld() const;  // whether the main scene shows this world's map

private:
    void InitFace(SceneObject& face);
    void UpdateRemainTime();

    Row<DesignWorldData> _designWorld;
    bool _isOn = true;
};
