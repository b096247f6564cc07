#pragma once

#include "client/frame/screen/ResolutionAdapter.h"

// Moves its object outwards, so that it stands at the edge of the real screen.
class ResolutionPosition : public ResolutionAdapter {
public:
    ResolutionPosition() : ResolutionAdapter(Type::Horizontal) {}

    void Fields(FieldReader& fields) override;

protected:
    void Fit(const LetterBox& letterBox, bool isWider, bool isHigher) override;

private:
    bool _isFixX = true, _isFixY = true;  // by the width of a bar; else in proportion
    Vec2 _moved;
};
