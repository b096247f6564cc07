#include "client/frame/spare/IgnoreFontChange.h"

#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"

void IgnoreFontChange::Created() {
    auto* label = Object().Get<UILabel>();
    if (!label) return;
    TextStyle style = label->Style();
    style.ignoresPreferred = true;
    label->SetStyle(style);
}
