#pragma once

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

struct DesignWorldData;

// A world in the choice of worlds. Its face "On" is the plain one; the chosen one shows "Off", with time and reward.
class WorldIcon : public Component {
public:
    void Init(Row<DesignWorldData> designWorld);
    void Change(bool isOn);
    bool IsOn() const { return _isOn; }
    bool IsShownWorld() const;  // its map is the main scene's

private:
    void InitFace(SceneObject& face);
    void UpdateRemainTime();

    Row<DesignWorldData> _designWorld;
    bool _isOn = true;
};
