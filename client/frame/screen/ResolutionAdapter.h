#pragma once

#include "base/EnumNames.h"
#include "engine/objects/Component.h"

class LetterBox;

// Fits its object to a screen of another shape than 9:16: when it is made, and again when the window changes.
class ResolutionAdapter : public Component {
public:
    NESTED_ENUM(Type, Normal, Horizontal, Vertical);  // Normal: both ways

    static inline bool _lock = false;  // what is made now never follows the screen's height
    bool _ignore = false;

    void Fields(FieldReader& fields) override;
    void Created() override;
    void Resolution();

protected:
    explicit ResolutionAdapter(Type type) : _type(type) {}

    // Called again, it starts from the object as the template has it.
    virtual void Fit(const LetterBox& letterBox, bool isWider, bool isHigher) = 0;

private:
    Type _type;
    bool _isHeightLocked = false;
};
