#pragma once

#include <string_view>

#include "base/EnumNames.h"
#include "engine/objects/SingleComponent.h"

// Toasts: short messages that appear above the popups, ignore touches and disappear by themselves. They end with their
// scene.
class InstanceMsg : public SingleComponent<InstanceMsg, Component> {
public:
    static constexpr int BaseDepth = 30000;

    NESTED_ENUM(Position, Top, Center, Bottom);

    static InstanceMsg& Instance();

    static void AddMsg(int textId, Position pos = Position::Top, float duration = 1);
    static void AddMsg(std::string_view msg, Position pos = Position::Top, float duration = 1);

    void Created() override;

private:
    int GetOffsetDepth() const;
};

// One toast. When it has closed, it also destroys its parent.
class InstanceMsgData : public Component {
public:
    void Open(std::string_view msg, float duration, int offset);

private:
    void callBackOpen(SceneObject&) { Invoke(&InstanceMsgData::CloseWaiting, _duration); }
    void CloseWaiting();
    void callBackDestroy(SceneObject& toast) { toast.Parent()->Destroy(); }

    float _duration = 1;
};
