#pragma once

#include <string>
#include <string_view>

#include "engine/objects/SceneObject.h"

// Helpers for whole trees of objects, in addition to what SceneObject offers.
namespace Util {

// Searches `form` and everything below it, parents first. Returns the first object whose name contains `name`, or
// nullptr.
SceneObject* FindChildRecursive(SceneObject& form, std::string_view name);
void ActiveChild(const SceneObject& obj, bool active);         // shows or hides the direct children
void ShowOnly(const SceneObject& obj, std::string_view name);  // shows this direct child and hides the others
bool SafeDestroy(Ref<SceneObject>& obj);                       // returns false if the object is already gone
std::string GetHierarchy(const SceneObject* obj);              // returns a path such as "Root >> Window >> Title"
// Returns the world-space bounds of all sprites of `form` and its descendants, except shadows and sprites whose own
// object is inactive. The bounds always include the world's origin.
Rect CalculateSpriteRendererBounds(const SceneObject& form);

void setChildColor(const SceneObject& obj, Color color);           // colours every widget below the object
void ChangeChildColor(const SceneObject& parentObj, Color color);  // also colours the widgets of the object itself
void ChangeSpriteColor(const SceneObject& obj, Color color);
void SetDisableButton(const SceneObject& obj);

// Angles in degrees. GetAngleVector2 returns the direction from `my` to `target`: 0 is to the right, and the angle
// grows clockwise. GetAngleVector3 returns the angle between two directions, from 0 to 180.
float GetAngleVector2(Vec2 my, Vec2 target);
float GetAngleVector3(Vec3 p1, Vec3 p2);

}  // namespace Util
