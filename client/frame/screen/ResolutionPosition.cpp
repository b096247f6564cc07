#include "client/frame/screen/ResolutionPosition.h"

#include "client/frame/screen/LetterBox.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"

namespace {

float Outwards(float place, bool isFix, const LetterBox& letterBox) {
    if (!isFix) return place * letterBox.GetUIAspect();
    return place == 0 ? 0 : place + std::copysign(float(letterBox.GetLetterBoxSize()), place);
}

}  // namespace

void ResolutionPosition::Fields(FieldReader& fields) {
    ResolutionAdapter::Fields(fields);
    fields("fixX", _isFixX);
    fields("fixY", _isFixY);
}

void ResolutionPosition::Fit(const LetterBox& letterBox, bool isWider, bool isHigher) {
    Vec2 own = Object().Position() - _moved, place = own;
    if (isWider) place.x = Outwards(own.x, _isFixX, letterBox);
    if (isHigher) place.y = Outwards(own.y, _isFixY, letterBox);
    _moved = place - own;
    Object().SetPosition(place);
}
