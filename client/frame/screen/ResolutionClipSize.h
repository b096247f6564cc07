#pragma once

#include "client/frame/screen/ResolutionAdapter.h"

// Lets the panel of its object show as much more as the real screen has.
class ResolutionClipSize : public ResolutionAdapter {
public:
    ResolutionClipSize() : ResolutionAdapter(Type::Normal) {}

protected:
    void Fit(const LetterBox& letterBox, bool isWider, bool isHigher) override;

private:
    Vec2 _added;             // in design units
    bool _isFitted = false;  // before, when the content was not there yet
};
