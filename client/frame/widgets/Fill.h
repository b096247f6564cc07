#pragma once

#include <string_view>

class SceneObject;
class UILabel;
class UISprite;
struct DesignItemData;
struct SpriteData;

// Fills in children that the template must have. Paths begin below the given object.
namespace Fill {

UILabel& Text(SceneObject& root, std::string_view path, std::string_view text);
UILabel& Text(SceneObject& root, std::string_view path, int textId);
UISprite& Sprite(SceneObject& root, std::string_view path, const SpriteData& sprite);
UISprite& Sprite(SceneObject& root, std::string_view path, const DesignItemData& item);  // shows the item's icon
SceneObject& Show(SceneObject& root, std::string_view path, bool isShown);
void Face(SceneObject& object, bool isOn);  // shows either the child "On" or the child "Off"

}  // namespace Fill
