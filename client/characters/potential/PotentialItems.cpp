#include "client/characters/potential/PotentialItems.h"

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "client/core/Percentage.h"
#include "client/frame/widgets/Fill.h"
#include "client/player/Global.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacterMagic.h"

namespace {

Color ColorOf(const DesignCharacterMagicData& magic) {
    auto grade = TableManager::Get<DesignCharacterMagicGrade>().GetData(magic._magicGrade);
    return grade ? grade->_textColor : Color{};
}

// Effects play whenever they become active.
void Replay(SceneObject& effect) {
    effect.SetActive(false);
    effect.SetActive(true);
}

}  // namespace

void PotentialItem::Init(int characterId, int idx) {
    _characterId = characterId;
    _idx = idx;
    UpdatePoint();
}

const CharacterMagic* PotentialItem::Magic() const {
    return Global::Instance()._characterMagicManager.GetMagicData(_characterId, _idx);
}

Row<DesignCharacterMagicData> PotentialItem::MagicRow() const {
    const CharacterMagic* magic = Magic();
    if (!magic) return nullptr;
    auto row = TableManager::Get<DesignCharacterMagic>().GetData(magic->designID);
    if (!row) Log::Warning("null is " + std::to_string(magic->designID));
    return row;
}

void PotentialLocationItem::UpdatePoint() {
    const CharacterMagic* magic = Magic();
    ChangeState(!magic ? "Off" : magic->isLocked ? "Lock" : "On");
}

void PotentialLocationItem::ChangeState(std::string_view state) {
    for (std::string_view name : {"Off", "On", "Lock"}) Fill::Show(Object(), name, name == state);
}

void PotentialLocationItem::SetEffect(bool isSkip, float delay, callbackEffect del) {
    _isSkip = isSkip;
    _del = std::move(del);
    ChangeState("Off");
    if (delay <= 0) return ShowEffect();
    Invoke(&PotentialLocationItem::ShowEffect, delay);
}

void PotentialLocationItem::ShowEffect() {
    Replay(Object().Child(_isSkip ? "SkipEffect" : "OpenEffect"));
    UpdatePoint();
    _del(Position());
}

void PotentialStatItem::UpdatePoint() {
    const auto row = MagicRow();
    SceneObject& on = Fill::Show(Object(), "On", bool(row));
    if (!row) return;
    const ContentsFunctionData& modifier = row->_contentsFunctionData;
    const auto function = TableManager::Get<DesignContentsFunction>().GetData(modifier._designId);
    const bool isShare = function->_formatType == DesignContentsFunctionData::FormatType::Multiply;
    Fill::Sprite(on, "Icon", function->_sprite);
    Fill::Sprite(on, "Icon2", row->_iconSprite);
    Fill::Text(on, "Label", isShare ? Percentage(modifier._value * 100) : FormatText("{0}", modifier._value))
        .SetColor(ColorOf(*row));
}

void PotentialStatItem::HideStat() {
    Fill::Show(Object(), "On", false);
}

void PotentialStatListItem::UpdatePoint() {
    const auto row = MagicRow();
    Fill::Face(Object(), bool(row));
    if (!row) return;
    Fill::Text(Object(), "On/StatLabel", TableManager::GetContentsFunctionDesc(row->_contentsFunctionData));
    Object().Child("On/Grade").Need<UISprite>().SetColor(ColorOf(*row));
    Fill::Show(Object(), "On/Lock/LockOn", Magic()->isLocked);
    Fill::Show(Object(), "On/Lock/LockOff", !Magic()->isLocked);
}

void PotentialStatListItem::HideStat() {
    Fill::Face(Object(), false);
}

void PotentialStatListItem::ShowEffect() {
    UpdatePoint();
    Replay(Object().Child("On/SuccessEffect"));
}
