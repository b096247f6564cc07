#pragma once

#include <optional>
#include <string>

#include "engine/objects/Component.h"

class BaseCard;

// Beside a card in a list that scrolls sideways: a steep move of the finger lifts the character off the card and
// carries it. Places to drop it are triggers, known by their names.
class DragAndDropCard : public Component {
public:
    // The name is empty when the character was dropped beside all places.
    using DragAndDropCardDelegate = Callback<void(BaseCard&, const std::string& dropObjName)>;

    static DragAndDropCard& Add(SceneObject& target);  // or the one that the object has
    void SetCallback(DragAndDropCardDelegate del) { _dragAndDropCardCallback = std::move(del); }

    void OnPress(bool isPressed) override { _isPressed = isPressed; }
    void Update() override;
    void Disabled() override;

private:
    void CheckDrag(Vec2 position, BaseCard& card);  // in pixels
    void Lift(BaseCard& card);
    void Drop(BaseCard& card);
    void EndDrag();

    DragAndDropCardDelegate _dragAndDropCardCallback;
    Ref<SceneObject> _dragObj;  // one finger is listened to at a time, so no other card has one meanwhile
    std::optional<Vec2> _prevPrevPos;
    bool _isPressed = false;
};
