#pragma once

#include <string_view>

class SceneObject;
class UILabel;
class UISprite;
struct DesignItemData;
struct SpriteData;

// Fills in the children that a template must have, by their paths below an object.
namespace Fill {

UILabel& Text(SceneObject& root, std::string_view path, std::string_view text);
UILabel& Text(SceneObject& root, std::string_view path, int textId);
UISprite& Sprite(SceneObject& root, std::string_view path, const SpriteData& sprite);
UISprite& Sprite(SceneObject& root, std::string_view path, const DesignItemData& item);  // its icon
SceneObject& Show(SceneObject& root, std::string_view path, bool isShown);
void Face(SceneObject& object, bool isOn);  // its child "On", or else its child "Off"

}  // namespace Fill
