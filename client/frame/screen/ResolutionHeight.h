#pragma once

#include "client/frame/screen/ResolutionAdapter.h"

// Lets the widget of its object, or what its panel shows, reach as much further down as a tall screen does.
class ResolutionHeight : public ResolutionAdapter {
public:
    ResolutionHeight() : ResolutionAdapter(Type::Vertical) {}

protected:
    void Fit(const LetterBox& letterBox, bool isWider, bool isHigher) override;

private:
    float _added = 0;
};
