#include "client/frame/spare/TownPerspective.h"

#include "client/frame/screen/LetterBox.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UISprite.h"

void TownPerspective::Created() {
    constexpr float overlap = 14;
    float width = 0;
    for (auto* sprite : Object().AllBelow<UISprite>(false)) width += sprite->Size().x;
    _possibleMoveSizeX = width * Object().Scale().x - LetterBox::width - overlap;
}

void TownPerspective::SetTarget(SceneObject& target) {
    _target = target;
    _targetMoveSizeX = target.Need<BoxCollider>().Size().x - LetterBox::width;
}

void TownPerspective::Update() {
    if (!_target || _targetMoveSizeX == 0) return;
    float share = std::abs(_target->Position().x) / _targetMoveSizeX;
    Object().SetPosition({-std::abs(_possibleMoveSizeX * share), Object().Position().y});
}
