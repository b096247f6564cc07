#include "client/frame/screen/ResolutionHeight.h"

#include "client/frame/screen/LetterBox.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UIWidget.h"

void ResolutionHeight::Fit(const LetterBox& letterBox, bool, bool isHigher) {
    const float wanted = isHigher ? float(letterBox.GetLetterBoxSize()) : 0;
    const Vec2 more{0, wanted - std::exchange(_added, wanted)};
    if (auto* panel = Object().Get<UIPanel>(); panel && panel->IsClipping()) {
        panel->SetClip(panel->ClipCenter() - more / 2, panel->ClipSize() + more);
    } else if (auto* widget = Object().Get<UIWidget>()) {
        widget->SetSize(widget->Size() + more);
        Object().SetPosition(Object().Position() - more * (1 - widget->Pivot().y));
    }
}
