#include "client/frame/screen/ResolutionClipSize.h"

#include "client/frame/screen/LetterBox.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"

void ResolutionClipSize::Fit(const LetterBox& letterBox, bool isWider, bool isHigher) {
    auto* panel = Object().Get<UIPanel>();
    if (!panel || !panel->IsClipping()) return;
    float scale = Object().World().right.Length();  // the player may have zoomed a map since the last call
    Vec2 own = panel->ClipSize() * scale - _added;
    _added = Vec2{isWider ? 2.0f : 0, isHigher ? 2.0f : 0} * float(letterBox.GetLetterBoxSize());
    if (scale <= 0) return;
    panel->SetClip(panel->ClipCenter(), (own + _added) / scale);
    // Content that covered the old region may leave a strip of the new one empty.
    auto* scroll = Object().Get<UIScrollView>();
    if (!std::exchange(_isFitted, true) || !scroll) return;
    scroll->RestrictWithinBounds(true);
    // If everything fits now, the player can't drag the content back to the middle, so centre it here.
    const Rect content = scroll->Bounds(), region = panel->ClipRegion();
    const Vec2 aside = content.Center() - region.Center(), spare = region.Size() - content.Size();
    scroll->MoveRelative({scroll->CanMoveHorizontally() && spare.x > 0 ? -aside.x : 0,
                          scroll->CanMoveVertically() && spare.y > 0 ? -aside.y : 0});
}
