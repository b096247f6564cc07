#pragma once

#include "base/EnumNames.h"
#include "engine/Component.h"

// Lets the panel of its object show, once, as much more as the real screen has.
class ResolutionClipSize : public Component {
public:
    NESTED_ENUM(Type, Normal, Horizontal, Vertical);

    bool _ignore = false;

    void Fields(FieldReader& fields) override;
    void Created() override;

private:
    void Resolution();

    Type _type = Type::Normal;
};
