#include "client/frame/screen/ResolutionAdapter.h"

#include "client/frame/screen/LetterBox.h"
#include "engine/objects/FieldReader.h"

void ResolutionAdapter::Fields(FieldReader& fields) {
    fields("type", _type);
    fields("ignore", _ignore);
}

void ResolutionAdapter::Created() {
    _isHeightLocked = _lock;
    Resolution();
}

void ResolutionAdapter::Resolution() {
    auto* letterBox = LetterBox::Current();
    if (_ignore || !letterBox) return;
    Fit(*letterBox, letterBox->IsHorizontal() && _type != Type::Vertical,
        letterBox->IsVertical() && _type != Type::Horizontal && !_isHeightLocked);
}
