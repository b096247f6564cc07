#include "client/frame/ObjectHelpers.h"

#include "engine/controls/UIButton.h"
#include "engine/widgets/UISprite.h"

namespace {

constexpr float degrees = 57.29578f;

float Dot(Vec3 a, Vec3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}

}  // namespace

SceneObject* Util::FindChildRecursive(SceneObject& form, std::string_view name) {
    if (form.Name().find(name) != std::string::npos) return &form;
    for (auto* child : form.Children())
        if (auto* found = FindChildRecursive(*child, name)) return found;
    return nullptr;
}

void Util::ActiveChild(const SceneObject& obj, bool active) {
    for (auto* child : obj.Children()) child->SetActive(active);
}

void Util::ShowOnly(const SceneObject& obj, std::string_view name) {
    for (auto* child : obj.Children()) child->SetActive(child->Name() == name);
}

bool Util::SafeDestroy(Ref<SceneObject>& obj) {
    if (!obj) return false;
    obj->Destroy();
    obj = {};
    return true;
}

std::string Util::GetHierarchy(const SceneObject* obj) {
    std::string path;
    for (; obj; obj = obj->Parent()) path = path.empty() ? obj->Name() : obj->Name() + " >> " + path;
    return path;
}

Rect Util::CalculateSpriteRendererBounds(const SceneObject& form) {
    Rect bounds{{}, {}};
    for (auto* sprite : form.AllBelow<UISprite>())
        if (sprite->Object().IsActiveSelf() && sprite->Name() != "Shadow") bounds.Include(sprite->WorldBounds());
    return bounds;
}

void Util::setChildColor(const SceneObject& obj, Color color) {
    for (auto* child : obj.Children()) ChangeChildColor(*child, color);
}

void Util::ChangeChildColor(const SceneObject& parentObj, Color color) {
    for (auto* widget : parentObj.AllBelow<UIWidget>()) widget->SetColor(color);
}

void Util::ChangeSpriteColor(const SceneObject& obj, Color color) {
    if (auto* sprite = obj.Get<UISprite>()) sprite->SetColor(color);
}

void Util::SetDisableButton(const SceneObject& obj) {
    auto* button = obj.Get<UIButton>();
    if (!button) return;
    button->SetNormalSprite("button_cancel");
    button->SetEnabled(false);
}

float Util::GetAngleVector2(Vec2 my, Vec2 target) {
    return -std::atan2(target.y - my.y, target.x - my.x) * degrees;
}

float Util::GetAngleVector3(Vec3 p1, Vec3 p2) {
    float length = std::sqrt(Dot(p1, p1) * Dot(p2, p2));
    return length < 1e-15f ? 0 : std::acos(std::clamp(Dot(p1, p2) / length, -1.0f, 1.0f)) * degrees;
}
