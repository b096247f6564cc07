#pragma once

#include <optional>
#include <string>

#include "engine/objects/Component.h"

class BaseCard;

// Added to a card in a list that scrolls sideways. Unless a drag is almost level, it lifts the character off the card
// and carries it along. The places where it can be dropped are triggers, identified by their names.
class DragAndDropCard : public Component {
public:
    // The name is empty if the character wasn't dropped on any trigger.
    using DragAndDropCardDelegate = Callback<void(BaseCard&, const std::string& dropObjName)>;

    static DragAndDropCard& Add(SceneObject& target);  // reuses the component if the object has one
    void SetCallback(DragAndDropCardDelegate del) { _dragAndDropCardCallback = std::move(del); }

    void OnPress(bool isPressed) override { _isPressed = isPressed; }
    void Update() override;
    void Disabled() override;

private:
    void CheckDrag(Vec2 position, BaseCard& card);  // position in pixels
    void Lift(BaseCard& card);
    void Drop(BaseCard& card);
    void EndDrag();

    DragAndDropCardDelegate _dragAndDropCardCallback;
    Ref<SceneObject> _dragObj;  // the dragged character; only one card has it at a time, as only one finger counts
    std::optional<Vec2> _prevPrevPos;
    bool _isPressed = false;
};
