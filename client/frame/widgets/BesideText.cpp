#include "client/frame/widgets/BesideText.h"

#include "client/frame/widgets/Faces.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/BeforeDraw.h"
#include "engine/widgets/UILabel.h"

void BesideText::Fields(FieldReader& fields) {
    fields("label", _label);
}

void BesideText::Enabled() {
    if (!std::exchange(_isWaitingForDraw, true)) BeforeDraw::Call({this, &BesideText::Align});
}

void BesideText::Align() {
    _isWaitingForDraw = false;
    if (!Object().IsActive()) return;
    Enabled();  // align again before the next frame, as text and font may change
    Faces::Centre(Object(), Object().Parent()->Child(_label).Need<UILabel>());
}
