#pragma once

#include "base/EnumNames.h"
#include "engine/objects/Component.h"

class LetterBox;

// The base class of components that fit their object to a screen that isn't 9:16, both when the object is created and
// whenever the window changes.
class ResolutionAdapter : public Component {
public:
    NESTED_ENUM(Type, Normal, Horizontal, Vertical);  // Normal: in both directions

    static inline bool _lock = false;  // objects created while this is set ignore the screen's height
    bool _ignore = false;

    void Fields(FieldReader& fields) override;
    void Created() override;
    void Resolution();

protected:
    explicit ResolutionAdapter(Type type) : _type(type) {}

    // Called again whenever the window changes. Each call has to replace the change made by the last one, not add to
    // it.
    virtual void Fit(const LetterBox& letterBox, bool isWider, bool isHigher) = 0;

private:
    Type _type;
    bool _isHeightLocked = false;
};
