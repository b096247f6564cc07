#include "client/cards/CompCharacterInfo.h"

#include "base/text/TextFormat.h"
#include "client/core/Percentage.h"
#include "client/frame/hints/SimpleToolTip.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/widgets/UIGrid.h"
#include "protocol/owned/Character.h"
#include "rules/ContentFunction.h"
#include "rules/EventBuffManager.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterClasses.h"

namespace {

enum Text { seconds = 64070 };

struct Figure {
    std::string own, bonus;
};

std::string Signed(const Decimal& bonus, const std::string& text) {
    return bonus.IsZero() ? "" : bonus.IsNegative() ? text : "+" + text;
}

Decimal Whole(const Decimal& value) {
    return Decimal(value.Truncate<int64_t>());
}

Figure WholeFigure(const Decimal& base, const Decimal& full) {
    const Decimal bonus = Whole(full - base);
    return {Whole(base).ToString(), Signed(bonus, bonus.ToString())};
}

// Rounds both values before subtracting them, so that the stat and the bonus on the screen add up.
Figure SpeedFigure(float base, float full) {
    auto rounded = [](float value) { return Decimal::TryParse(FormatText("{0:F2}", value)).value_or(Decimal()); };
    const Decimal bonus = rounded(full) - rounded(base);
    return {FormatText("{0:F2}", base), Signed(bonus, FormatText("{0:F2}", bonus))};
}

Figure SummonFigure(int base, ContentFunction::Type type, const Character& character) {
    const Decimal percent = Whole(ContentFunction::GetContentsFunctionMultiply(type, character) * Decimal(100));
    return {std::to_string(base), Signed(percent, Percentage(percent))};
}

Figure InSeconds(Figure figure) {
    figure.own = FormatText(TableManager::String(seconds), figure.own);
    return figure;
}

}  // namespace

void CompCharacterInfo::Init() {
    SceneDirector::BuildButtonMessage(Object().Child("Detail"), {this, &CompCharacterInfo::ShowDetailToolTip});
    _toolTip = SimpleToolTip::Add(Object());
}

void CompCharacterInfo::Show(bool isShow) {
    Object().SetActive(isShow);
}

void CompCharacterInfo::UpdateInfo(Shared<Character> character) {
    using enum EventBuff::type;
    using Function = ContentFunction::Type;
    _character = std::move(character);
    const Character& hero = *_character;
    const struct {
        const char* name;
        EventBuff::type buff;
        Figure figure;
    } rows[] = {
        {"HP", battle_stat_hp_up, WholeFigure(hero.GetHpBase(), hero.GetHp({}))},
        {"Attack", battle_stat_attack_up, WholeFigure(hero.GetAttackBase(), hero.GetAttack({}, {}))},
        {"Defence", battle_stat_defence_up, WholeFigure(hero.GetDefenceBase(), hero.GetDefence({}, {}))},
        {"AttackSpeed", battle_stat_attack_speed_up, SpeedFigure(hero.GetAttackSpeedBase(), hero.GetAttackSpeed({}))},
        {"MoveSpeed", battle_stat_move_speed_up,
         WholeFigure(Decimal(hero.GetMoveSpeedBase()), Decimal(hero.GetMoveSpeed({})))},
        {"SummonsTime", battle_spawn_time_down,
         InSeconds(SummonFigure(hero.GetSummonCoolTimeBase(), Function::summon_time, hero))},
        {"SummonsCost", battle_spawn_price_down, SummonFigure(hero.GetSummonPriceBase(), Function::summon_price, hero)},
    };
    for (auto& [name, buff, figure] : rows) {
        SceneObject& row = Object().Child("BattleState").Child(name);
        Fill::Text(row, "Label", figure.own);
        Fill::Text(row, "PlusStat", figure.bonus);
        Fill::Show(row, "HotTime", EventBuffManager::IsCharacterBuff(buff, hero._designId, hero._level));
    }
    UpdateFeatures();
    if (_toolTip) _toolTip->Hide();
}

void CompCharacterInfo::UpdateFeatures() {
    const auto features = _character->GetDesignCharacterFeature();
    SceneObject& detail = Object().Child("Detail");
    for (size_t index = 0; index < detail.ChildCount(); ++index) {
        SceneObject& place = detail.ChildAt(index);
        place.SetActive(index < features.size());
        if (index < features.size()) Fill::Sprite(place, "Icon", features[index]->_sprite);
    }
    detail.Need<UIGrid>().Reposition();
}

void CompCharacterInfo::ShowDetailToolTip(UIButton& button) {
    const auto features = _character->GetDesignCharacterFeature();
    for (size_t index = 0; index < features.size(); ++index)
        if (button.Name() == std::to_string(index + 1))
            _toolTip->Show(button.Object().WorldPosition(), TableManager::String(features[index]->_name));
}
