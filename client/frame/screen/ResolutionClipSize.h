#pragma once

#include "client/frame/screen/ResolutionAdapter.h"

// Enlarges the visible region of its object's panel by what the real screen shows beyond the design space.
class ResolutionClipSize : public ResolutionAdapter {
public:
    ResolutionClipSize() : ResolutionAdapter(Type::Normal) {}

protected:
    void Fit(const LetterBox& letterBox, bool isWider, bool isHigher) override;

private:
    Vec2 _added;             // size added by the last call, in design units
    bool _isFitted = false;  // false until the first call, when there is no content yet
};
