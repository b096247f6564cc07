#include "client/cards/CharacterCard.h"

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "engine/widgets/UISprite.h"
#include "rules/CharacterPrices.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/DesignSkin.h"

namespace {

bool HasStatBuff(const Character& character) {
    using enum EventBuff::type;
    constexpr EventBuff::type types[] = {battle_stat_hp_up,           battle_stat_attack_up,     battle_stat_defence_up,
                                         battle_stat_attack_speed_up, battle_stat_move_speed_up, battle_spawn_time_down,
                                         battle_spawn_price_down};
    return std::ranges::any_of(types, [&](auto type) {
        return EventBuffManager::IsCharacterBuff(type, character._designId, character._level);
    });
}

bool HasLevelUpDiscount(const Character& character) {
    auto prices = CharacterPrices::LevelUpItems(character, EventBuffManager::Instance().GetClientBuffGroupList());
    return std::ranges::any_of(prices, [](auto& price) { return price.discount > 0; });
}

}  // namespace

CharacterCard& CharacterCard::Add(SceneObject& parent, Shared<Character> data) {
    auto& card = ResManager::GetObject_Inst("Prefab/Card/", "Prefab_CharacterCard", parent).Need<CharacterCard>();
    card.SetCard(std::move(data));
    return card;
}

void CharacterCard::InitData() {
    _designCharacter = GetState() ? GetCharacter()->GetDesignCharacter() : nullptr;
}

void CharacterCard::UpdateInfo() {
    if (!ShowState()) return;
    if (!_designCharacter) {
        Log::Warning(FormatText("a card cannot show the character {0}", _data->_designId));
        return Fill::Face(Object(), false);
    }
    auto character = GetCharacter();
    if (auto fame = character->GetDesignCharacterFame()) {
        Fill::Sprite(On(), "Background", fame->_fameBgSprite);
        Fill::Sprite(On(), "Fame", fame->_textSprite).FitPicture();
        On().Child("Background/Gradation").Need<UISprite>().SetColor(fame->GetColor());
    }
    if (_isSkinCard)
        UpdateSkinInfo();
    else
        UpdateCharacterInfo(*character);
}

void CharacterCard::UpdateCharacterInfo(const Character& character) {
    auto skin = character.GetDesignSkin();
    Fill::Sprite(On(), "Image", skin ? skin->_cardSprite : _designCharacter->_cardSprite);
    Fill::Text(On(), "Name", character.GetName());
    Fill::Text(On(), "Lv", std::to_string(character._level));
    Mark("Lv", character._level >= 1);
    Fill::Text(On(), "Enchant", "+" + std::to_string(character._enchantLevel));
    Mark("Enchant", character._enchantLevel >= 1);
    Mark("Enchant_Alarm", character.IsEnchantAlarm());
    if (auto grade = character.GetDesignCharacterGrade()) Fill::Sprite(On(), "Grade", grade->_sprite);
    if (auto attribute = character.GetDesignCharacterAttribute()) Fill::Sprite(On(), "Attribute", attribute->_sprite);
    New(character._isNew);
    HotTime();
}

void CharacterCard::UpdateSkinInfo() {
    auto skin = TableManager::Get<DesignSkin>().GetData(static_cast<int>(_data->_idx));
    Fill::Sprite(On(), "Image", skin ? skin->_cardSprite : _designCharacter->_cardSprite);
    for (auto name : {"Name", "Lv", "Grade", "Attribute", "Enchant"}) Mark(name, false);
    Mark("SkinName", bool(skin));
    if (skin) Fill::Text(On(), "SkinName", skin->_name);
}

void CharacterCard::HotTime() {
    if (!GetState()) return;
    auto character = GetCharacter();
    Mark("HotTime", !character->_isBook && (HasStatBuff(*character) || HasLevelUpDiscount(*character)));
}

void CharacterCard::Select(bool select) {
    if (GetState()) Fill::Show(On(), "Select", true).Need<UISprite>().SetAlpha(select ? 1 : Util::GetAlpha(1));
}

void CharacterCard::SetBookCard() {
    for (auto name : {"Lv", "Enchant", "Enchant_Alarm"}) Mark(name, false);
}

void CharacterCard::SetInfoBtn() {
    HideEnchantAlarm();
    Mark("InfoBtn", true);
}

void CharacterCard::SetSummonResource(bool isSummonInfoSwitch) {
    Mark("SummonResource", isSummonInfoSwitch);
    if (!_designCharacter || !isSummonInfoSwitch) return;
    auto character = GetCharacter();
    Fill::Text(On(), "SummonResource/Cost/Label", std::to_string(character->GetSummonPriceBase()));
    Fill::Text(On(), "SummonResource/Time/Label", std::to_string(character->GetSummonCoolTimeBase()));
}

void CharacterCard::Choose(bool isShow) {
    Fill::Show(Object(), "Off/EmptyCard/Choose", isShow);
}

void CharacterCard::HideEmptyCard(bool isHidden) {
    Fill::Show(Object(), "Off/EmptyCard", !isHidden);
}
