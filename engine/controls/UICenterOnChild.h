#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"

class UIScrollView;

// Makes the enclosing scroll view come to rest with one of this object's children in the middle.
class UICenterOnChild : public Component {
public:
    Callback<void(SceneObject&)> onCenter;  // called when the view starts to move to a child

    SceneObject* CenteredObject() const { return _centered.Get(); }
    void CenterOn(SceneObject& child);
    void Recenter();  // centres the child that would come to rest nearest to the middle

    void Created() override;
    void FirstFrame() override { Recenter(); }

private:
    Vec2 OffsetToCenter(const SceneObject& child) const;

    Ref<UIScrollView> _scrollView;
    Ref<SceneObject> _centered;
};
