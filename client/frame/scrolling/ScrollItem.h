#pragma once

#include "base/EnumNames.h"
#include "engine/objects/Component.h"

class PinchZoomScrollItem;
class UIPanel;
class UIWidget;

// Moves a piece of content with the finger, within a panel that may stand still. A UIScrollView moves its whole panel;
// this is for content that has a scale of its own. It comes to rest on whole units.
class ScrollItem : public Component {
public:
    NESTED_ENUM(DragEffect, None, Momentum, MomentumAndSpring);

    Ref<SceneObject> target;    // the content
    Ref<UIPanel> panelRegion;   // when none is given, the nearest one above the content
    Ref<UIWidget> contentRect;  // as large as the content; without one all its widgets are measured
    Vec2 scale{1, 1};           // how much of the finger's way it goes
    Vec2 scrollMomentum;        // what a notch of the wheel adds
    float momentumAmount = 35;
    bool restrictWithinPanel = false;
    DragEffect dragEffect = DragEffect::MomentumAndSpring;

    //   target="Map" wheel="0.5"   a child further down
    void Fields(FieldReader& fields) override;

    void Move(Vec2 worldDelta);
    // Moves its own object, and the region of a panel that goes with it the other way, so that the region stands still.
    virtual void MoveRelative(Vec2 relative);
    void CancelMovement();
    void CancelSpring();
    const Rect& GetBounds() const { return _bounds; }  // of the content, when it was last measured
    bool Settle();  // brings the content back to where it fills the panel; tells whether it had to

    void Created() override;
    void LateUpdate() override;
    void Disabled() override { _isStarted = _isPressed = false; }
    void OnPress(bool pressed) override;
    void OnDrag(Vec2 way) override;
    void OnScroll(float delta) override;

private:
    void Press();
    bool FindPanel();  // whether there is one that the content stays in
    void UpdateBounds();
    bool Constrain(bool isAtOnce);  // whether it had to
    Vec2 Coast(float seconds);
    bool IsScaling() const;

    std::string _targetName;
    Ref<PinchZoomScrollItem> _pinchZoom;
    Vec2 _targetPos;  // in the world, not yet on whole units
    Vec2 _momentum, _scroll;
    Rect _bounds;  // of the content, on the panel's sheet
    int _touch = 0;
    bool _isPressed = false;
    bool _isStarted = false;  // the finger has moved since it came down
};
