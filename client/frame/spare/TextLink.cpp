#include "client/frame/spare/TextLink.h"

#include "client/frame/spare/ClickLabel.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/SceneObject.h"

void TextLink::Created() {
    Object().GetOrAdd<BoxCollider>();
}

void TextLink::OnClick() {
    _callback(ClickLabel::TouchedLink(Object()));
}
