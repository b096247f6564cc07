#pragma once

#include "client/frame/screen/ResolutionAdapter.h"

// Moves its object outwards, so that it stays at the edge of the real screen.
class ResolutionPosition : public ResolutionAdapter {
public:
    ResolutionPosition() : ResolutionAdapter(Type::Horizontal) {}

    void Fields(FieldReader& fields) override;

protected:
    void Fit(const LetterBox& letterBox, bool isWider, bool isHigher) override;

private:
    bool _isFixX = true, _isFixY = true;  // true: moves by the size of a bar; false: in proportion to its position
    Vec2 _moved;
};
