#pragma once

#include "client/frame/screen/ResolutionAdapter.h"

// On a tall screen, extends its object's widget, or the visible region of its panel, downwards by the height that the
// screen adds at the bottom.
class ResolutionHeight : public ResolutionAdapter {
public:
    ResolutionHeight() : ResolutionAdapter(Type::Vertical) {}

protected:
    void Fit(const LetterBox& letterBox, bool isWider, bool isHigher) override;

private:
    float _added = 0;
};
