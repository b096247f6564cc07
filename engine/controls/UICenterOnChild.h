#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"

class UIScrollView;

// Brings the scroll view above to rest with one of its object's children in the middle.
class UICenterOnChild : public Component {
public:
    Callback<void(SceneObject&)> onCenter;  // when the way there begins

    SceneObject* CenteredObject() const { return _centered.Get(); }
    void CenterOn(SceneObject& child);
    void Recenter();  // on the child that is nearest to where the content would come to rest

    void Created() override;
    void FirstFrame() override { Recenter(); }

private:
    Vec2 WayToCenter(const SceneObject& child) const;

    Ref<UIScrollView> _scrollView;
    Ref<SceneObject> _centered;
};
