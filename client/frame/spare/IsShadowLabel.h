#pragma once

#include "engine/objects/Component.h"

class UILabel;

// On a label: a black copy behind it, the child "Shadow". Who changes the text changes that of the shadow too.
class IsShadowLabel : public Component {
public:
    void Make();  // once; at the latest when the label is first shown

    void Fields(FieldReader& fields) override;
    void FirstFrame() override;

private:
    Vec2 _posOffset;
    Ref<UILabel> _target, _shadowLabel;
};
