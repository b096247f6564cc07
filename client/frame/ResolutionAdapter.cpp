#include "client/frame/ResolutionAdapter.h"

#include "client/frame/LetterBox.h"
#include "client/frame/SceneDirector.h"
#include "engine/FieldReader.h"

void ResolutionAdapter::Fields(FieldReader& fields) {
    fields("type", _type);
    fields("ignore", _ignore);
}

void ResolutionAdapter::Created() {
    _ignore |= _lock;
    Resolution();
}

void ResolutionAdapter::Resolution() {
    auto* letterBox = SceneDirector::GetLetterBox();
    if (_ignore || !letterBox) return;
    Fit(*letterBox, letterBox->IsHorizontal() && _type != Type::Vertical,
        letterBox->IsVertical() && _type != Type::Horizontal);
}
