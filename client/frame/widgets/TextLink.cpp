#include "client/frame/widgets/TextLink.h"

#include "client/frame/widgets/ClickLabel.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/SceneObject.h"

void TextLink::Created() {
    Object().GetOrAdd<BoxCollider>();
}

void TextLink::OnClick() {
    _callback(ClickLabel::TouchedLink(Object()));
}
