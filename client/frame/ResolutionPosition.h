#pragma once

#include "base/EnumNames.h"
#include "engine/Component.h"

// Moves its object outwards, once, so that it stands at the edge of the real screen.
class ResolutionPosition : public Component {
public:
    NESTED_ENUM(Type, Normal, Horizontal, Vertical);

    static inline bool _lock = false;  // no adapter moves anything for now
    bool _ignore = false;

    void Fields(FieldReader& fields) override;
    void Created() override;

private:
    void Resolution();

    Type _type = Type::Horizontal;
    bool _isFixX = true, _isFixY = true;  // by the width of a bar; else in proportion
};
