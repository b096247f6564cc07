#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

// On a tutorial's overlay: leaves one thing of the screen in the light, points at it, and puts the text beside it. It
// follows the thing wherever the shape of the screen or an opening window puts it.
class TutorialPointer : public Component {
public:
    void Fields(FieldReader& fields) override;
    void Created() override;
    void LateUpdate() override { Follow(); }

    bool HasTarget() const { return !_target.empty(); }

private:
    void Follow();
    SceneObject* FindTarget() const;
    Rect BoxOf(SceneObject& target) const;
    void Dim(const Rect& light);

    // Names from the outside in, each anywhere below the one before. Without any, the text stands alone.
    std::vector<std::string> _target;
    Vec2 _size;             // of the light; without one it is as large as what the target shows
    Vec2 _offset;           // of a light with a size, from the target's place
    float _textAway = 230;  // from the rim of the light; more where it speaks of what lies beside that

    Vec2 _place;      // of the target, in the frame before
    int _atRest = 0;  // for so many frames
};
