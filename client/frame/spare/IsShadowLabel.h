#pragma once

#include "engine/objects/Component.h"

class UILabel;

// Puts a black copy behind its label, as the child "Shadow". Code that changes the label's text has to change the
// shadow's text, too.
class IsShadowLabel : public Component {
public:
    void Make();  // creates the shadow; happens by itself when the label is first shown

    void Fields(FieldReader& fields) override;
    void FirstFrame() override;

private:
    Vec2 _posOffset;
    Ref<UILabel> _target, _shadowLabel;
};
