#include "client/frame/widgets/Fill.h"

#include "client/core/ResManager.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"

UILabel& Fill::Text(SceneObject& root, std::string_view path, std::string_view text) {
    auto& label = root.Child(path).Need<UILabel>();
    label.SetText(text);
    return label;
}

UILabel& Fill::Text(SceneObject& root, std::string_view path, int textId) {
    return Text(root, path, TableManager::String(textId));
}

UISprite& Fill::Sprite(SceneObject& root, std::string_view path, const SpriteData& sprite) {
    auto& widget = root.Child(path).Need<UISprite>();
    ResManager::SetAtlas(widget, sprite);
    return widget;
}

UISprite& Fill::Sprite(SceneObject& root, std::string_view path, const DesignItemData& item) {
    auto& widget = root.Child(path).Need<UISprite>();
    ResManager::SetAtlas(widget, item);
    return widget;
}

SceneObject& Fill::Show(SceneObject& root, std::string_view path, bool isShown) {
    SceneObject& child = root.Child(path);
    child.SetActive(isShown);
    return child;
}

void Fill::Face(SceneObject& object, bool isOn) {
    Show(object, "On", isOn);
    Show(object, "Off", !isOn);
}
