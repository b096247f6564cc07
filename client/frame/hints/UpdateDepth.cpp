#include "client/frame/hints/UpdateDepth.h"

#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"

void UpdateDepth::Enabled() {
    auto* own = Object().Get<UIPanel>();
    auto* start = Object().Parent() ? Object().Parent()->Parent() : nullptr;
    auto* above = start ? start->GetInParents<UIPanel>() : nullptr;
    if (own && above && own->Depth() < above->Depth()) own->SetDepth(own->Depth() + above->Depth());
}
