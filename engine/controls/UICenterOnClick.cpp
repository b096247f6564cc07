#include "engine/controls/UICenterOnClick.h"

#include "engine/controls/UICenterOnChild.h"
#include "engine/objects/SceneObject.h"

void UICenterOnClick::OnClick() {
    auto* center = Object().GetInParents<UICenterOnChild>();
    if (!center) return;
    SceneObject* child = &Object();
    while (child->Parent() && child->Parent() != &center->Object()) child = child->Parent();
    if (child->Parent()) center->CenterOn(*child);
}
