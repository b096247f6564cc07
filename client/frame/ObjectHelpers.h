#pragma once

#include <string>
#include <string_view>

#include "engine/objects/SceneObject.h"

// What is done with whole families of objects, beside what SceneObject itself offers.
namespace Util {

// The first one, parents first, whose name contains this; the object itself counts too.
SceneObject* FindChildRecursive(SceneObject& form, std::string_view name);
void ActiveChild(const SceneObject& obj, bool active);         // the direct children
void ShowOnly(const SceneObject& obj, std::string_view name);  // of them the one of that name, if there is one
bool SafeDestroy(Ref<SceneObject>& obj);                       // false when there is none any more
std::string GetHierarchy(const SceneObject* obj);              // "Root >> Window >> Title"
// Round the origin and all pictures below whose objects are switched on, without shadows. In the world.
Rect CalculateSpriteRendererBounds(const SceneObject& form);

void setChildColor(const SceneObject& obj, Color color);           // every widget below it
void ChangeChildColor(const SceneObject& parentObj, Color color);  // its own too
void ChangeSpriteColor(const SceneObject& obj, Color color);
void SetDisableButton(const SceneObject& obj);

// In degrees: 0 to the right, growing with the clock; and between two directions, 0 to 180.
float GetAngleVector2(Vec2 my, Vec2 target);
float GetAngleVector3(Vec3 p1, Vec3 p2);

}  // namespace Util
