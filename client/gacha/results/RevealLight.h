#pragma once

#include "engine/objects/Component.h"

// The light that breaks out behind a result, the grander the rarer that is. It sounds when it comes into view.
class RevealLight : public Component {
public:
    static void Add(SceneObject& parent, int rarity);

    void FirstFrame() override;

private:
    int _rarity = 0;
};
