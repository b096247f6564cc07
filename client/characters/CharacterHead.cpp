#include "client/characters/CharacterHead.h"

#include "base/text/TextFormat.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/LevelText.h"
#include "engine/controls/UISlider.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "protocol/owned/Character.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/CharacterGrowth.h"

namespace {

constexpr float halfStage = 180;  // from the middle of the stage to the buttons on the curtains

// Shows the character's figure. Scales it down if it is too wide for the stage, for example because of spread wings.
void ShowFigure(SceneObject& place, const Character& character, UIWidget& below) {
    place.SetScale(1);
    const Rect box = WidgetBounds(UIObjectCharacter::Add(place, character, true, &below, 2, "victory").Object(), place);
    const float reach = std::max(-box.min.x, box.max.x);
    if (reach > halfStage) place.SetScale(halfStage / reach);
}

}  // namespace

void ShowCharacterHead(SceneObject& window, const Character& character) {
    const auto fame = character.GetDesignCharacterFame();
    UISprite& fameSprite = Fill::Sprite(window, "Fame", fame->_textSprite);
    fameSprite.FitPicture();
    ShowFigure(window.Child("SpinePosition"), character, fameSprite);
    Fill::Sprite(window, "Grade", character.GetDesignCharacterGrade()->_sprite);
    Fill::Sprite(window, "Attribute/Icon", character.GetDesignCharacterAttribute()->_sprite);
    const auto nation = character.GetDesignCharacterNation();
    Fill::Sprite(window, "Nation/Icon", nation->_sprite);
    Fill::Text(window, "Nation/Name", nation->_name);

    Fill::Text(window, "Name", character.GetName());
    Fill::Text(window, "Name/LV", LevelText("LV. {0}", character._level));
    Fill::Text(window, "Name/EnchantInfo", std::to_string(character._enchantLevel));
    Fill::Show(window, "Name/EnchantInfo", character._enchantLevel > 0);
    for (auto* label : window.Child("Name").AllBelow<UILabel>()) label->SetColor(fame->_textColor);

    const auto grade = character.GetDesignCharacterUpgrade();
    const int maxLevel = grade ? grade->_maxLevel : character._level;
    window.Child("Gauge").Need<UISlider>().SetValue(static_cast<float>(character._level) /
                                                    static_cast<float>(maxLevel));
    Fill::Text(window, "Gauge/Label", FormatText("{0} / {1}", character._level, maxLevel));
}
