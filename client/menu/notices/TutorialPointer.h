#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

// For a tutorial's overlay. Points at one object on the screen, the target, darkens everything else, and puts the text
// beside it. Follows the target when the screen changes its shape or a window opens.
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

    // Names of the target and of some of its parents, the outermost first. Each is searched for anywhere below the one
    // before. If empty, only the text is shown.
    std::vector<std::string> _target;
    Vec2 _size;             // size of the bright area; by default, the target's size
    Vec2 _offset;           // offset of the bright area from the target; used only with a size
    float _textAway = 230;  // distance of the text from the bright area; larger if the text is about its surroundings

    Vec2 _place;  // position of the target in the previous frame
    int _framesAtRest = 0;
};
