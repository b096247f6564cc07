#include "client/frame/widgets/Faces.h"

#include "engine/controls/UIButton.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"

void Faces::Centre(SceneObject& icon, UILabel& label) {
    constexpr float gap = 8;
    const float width = icon.Need<UIWidget>().Size().x;
    label.Object().SetPosition({(width + gap) / 2, label.Object().Position().y});
    icon.SetPosition({-(label.TextSize().x + gap) / 2, icon.Position().y});
}

void Faces::ShowAsDisabled(UIButton& button, bool isDisabled) {
    std::string face = button.NormalSprite();
    const std::string_view now = isDisabled ? "amber" : "cancel", then = isDisabled ? "cancel" : "amber";
    if (const size_t color = face.find(now); color != face.npos) face.replace(color, now.size(), then);
    button.SetNormalSprite(face);
}
