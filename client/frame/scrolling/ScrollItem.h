#pragma once

#include "base/EnumNames.h"
#include "engine/objects/Component.h"

class PinchZoomScrollItem;
class UIPanel;
class UIWidget;

// Lets the player drag `target` within a panel. A UIScrollView moves its whole panel, whereas this class moves only the
// content, which can therefore have a scale of its own. The content comes to rest at whole units.
class ScrollItem : public Component {
public:
    NESTED_ENUM(DragEffect, None, Momentum, MomentumAndSpring);

    Ref<SceneObject> target;    // the content to drag
    Ref<UIPanel> panelRegion;   // by default, the nearest panel among the content's parents
    Ref<UIWidget> contentRect;  // widget as large as the content; by default, the target's own, if any
    Vec2 scale{1, 1};           // how far the content moves, relative to the finger
    Vec2 scrollMomentum;        // how strongly the wheel moves the content
    float momentumAmount = 35;
    bool restrictWithinPanel = false;
    DragEffect dragEffect = DragEffect::MomentumAndSpring;

    // In a template: target="Map" wheel="0.5", where the target is a child of the object.
    void Fields(FieldReader& fields) override;

    void Move(Vec2 worldDelta);
    // Moves the object of this component. If the panel moves along, its clip region is shifted back, so that the region
    // stands still.
    virtual void MoveRelative(Vec2 relative);
    void CancelMovement();
    void CancelSpring();
    const Rect& GetBounds() const { return _bounds; }  // bounds of the content when it was last measured
    // Moves the content back if it was dragged past its end. Returns whether this was necessary.
    bool Settle();

    void Created() override;
    void LateUpdate() override;
    void Disabled() override { _isStarted = _isPressed = false; }
    void OnPress(bool pressed) override;
    void OnDrag(Vec2 way) override;
    void OnScroll(float delta) override;

private:
    void Press();
    bool FindPanel();  // returns whether the content has to stay within a panel
    void UpdateBounds();
    bool Constrain(bool isAtOnce);  // returns whether the content had to be moved
    Vec2 Coast(float seconds);
    bool IsScaling() const;

    std::string _targetName;
    Ref<PinchZoomScrollItem> _pinchZoom;
    Vec2 _targetPos;  // world position, not yet rounded to whole units
    Vec2 _momentum, _scroll;
    Rect _bounds;  // bounds of the content, in the panel's coordinates
    int _touch = 0;
    bool _isPressed = false;
    bool _isStarted = false;  // whether the finger has moved since it touched the screen
};
