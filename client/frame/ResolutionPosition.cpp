#include "client/frame/ResolutionPosition.h"

#include "client/frame/LetterBox.h"
#include "client/frame/SceneDirector.h"
#include "engine/FieldReader.h"

namespace {

float Outwards(float place, bool isFix, const LetterBox& letterBox) {
    if (!isFix) return place * letterBox.GetUIAspect();
    return place == 0 ? 0 : place + std::copysign(float(letterBox.GetLetterBoxSize()), place);
}

}  // namespace

void ResolutionPosition::Fields(FieldReader& fields) {
    fields("type", _type);
    fields("ignore", _ignore);
    fields("fixX", _isFixX);
    fields("fixY", _isFixY);
}

void ResolutionPosition::Created() {
    Resolution();
    Invoke([this] { Remove(); }, 0);
}

void ResolutionPosition::Resolution() {
    auto* letterBox = SceneDirector::GetLetterBox();
    if (_lock || _ignore || !letterBox) return;
    Vec2 place = Object().Position();
    if (letterBox->IsHorizontal() && _type != Type::Vertical) place.x = Outwards(place.x, _isFixX, *letterBox);
    if (letterBox->IsVertical() && _type != Type::Horizontal) place.y = Outwards(place.y, _isFixY, *letterBox);
    Object().SetPosition(place);
}
