#include "client/frame/ResolutionClipSize.h"

#include "client/frame/LetterBox.h"
#include "client/frame/ResolutionPosition.h"
#include "client/frame/SceneDirector.h"
#include "engine/FieldReader.h"
#include "engine/UIPanel.h"

void ResolutionClipSize::Fields(FieldReader& fields) {
    fields("type", _type);
    fields("ignore", _ignore);
}

void ResolutionClipSize::Created() {
    Resolution();
    Invoke([this] { Remove(); }, 0);
}

void ResolutionClipSize::Resolution() {
    auto* letterBox = SceneDirector::GetLetterBox();
    auto* panel = Object().Get<UIPanel>();
    if (ResolutionPosition::_lock || _ignore || !panel || !panel->IsClipping() || !letterBox) return;
    Vec2 size = panel->ClipSize();
    float bars = 2 * float(letterBox->GetLetterBoxSize());
    if (letterBox->IsHorizontal() && _type != Type::Vertical) size.x += bars;
    if (letterBox->IsVertical() && _type != Type::Horizontal) size.y += bars;
    panel->SetClip(panel->ClipCenter(), size);
}
