#include "client/battle/skills/BattleContentsFunction.h"

#include "base/numbers/Numbers.h"
#include "client/battle/controls/BattleSummon.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/windows/PopupBattleBuffInfo.h"
#include "client/core/ResManager.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UISprite.h"
#include "protocol/owned/Character.h"
#include "rules/ContentFunction.h"
#include "rules/EventBuffManager.h"

namespace {

constexpr size_t maxTimedModifiers = 100;  // limits the damage of a faulty table row

}  // namespace

void BattleContentsFunction::Init(BattleData& battleData, SceneObject& buffGrid) {
    _battleData = battleData;
    _buffGrid = buffGrid;
    buffGrid.DestroyChildren();
    _userFunctions = Global::Instance().GetContentsFunctionList();
    UpdateSides();
    WatchHotTimes();
    ContentFunction::SetBattle([this](const Character* character) -> const Functions& { return OfSide(character); });
}

void BattleContentsFunction::Destroyed() {
    ContentFunction::SetBattle(nullptr);
}

const BattleContentsFunction::Functions& BattleContentsFunction::OfSide(const Character* character) const {
    return _sides[static_cast<size_t>(!character || character->_isUser ? Team::User : Team::Enemy)];
}

BattleContentsFunction::Functions BattleContentsFunction::GetContentsFunction(const Character* character) const {
    Functions list = character ? character->GetContentsFunctionList() : Functions();
    std::ranges::copy(OfSide(character), std::back_inserter(list));
    return list;
}

// Timed modifiers are added to both sides, because their target types decide which units they affect.
void BattleContentsFunction::UpdateSides() {
    _sides = {_userFunctions, {}};
    for (auto& timed : _enemyPatternContentsFunction)
        for (auto& side : _sides) side.push_back(timed._data);
    ++_statVersion;
}

void BattleContentsFunction::AddEnemyPatternContentsFunction(const Functions& list, float contentsFunctionTime) {
    auto& timed = _enemyPatternContentsFunction;
    const size_t presentCount = timed.size();
    for (auto& incoming : list) {
        const EnemyPatternContentsFunction fresh{
            {incoming._designId, incoming._condition, incoming._value, 0}, 0, contentsFunctionTime};
        bool isPresent = false;
        for (auto& present : std::span(timed).first(presentCount)) {
            if (present._data._designId != incoming._designId || present._data._condition != incoming._condition)
                continue;
            isPresent = true;
            if (std::abs(incoming._value) >= std::abs(present._data._value)) present = fresh;
        }
        if (!isPresent && timed.size() < maxTimedModifiers) timed.push_back(fresh);
    }
    UpdateEnemyPatternContentsFunctionData(false);
}

void BattleContentsFunction::Update() {
    WatchHotTimes();
    if (_battleData && _battleData->_isPlay) UpdateEnemyPatternContentsFunctionTime();
}

void BattleContentsFunction::WatchHotTimes() {
    auto running = EventBuffManager::Instance().GetClientBuffGroupList();
    if (running == _hotTimes) return;
    _hotTimes = std::move(running);
    ++_statVersion;
    if (!_battleData) return;
    for (auto slot : _battleData->GetSummonList()) slot->UpdateData();  // or the slot would show an outdated price
}

void BattleContentsFunction::UpdateEnemyPatternContentsFunctionTime() {
    for (auto& timed : _enemyPatternContentsFunction)
        if (timed._timeMax > 0) timed._time += Time::Delta();
    auto hasRunOut = [](auto& timed) { return timed._timeMax > 0 && timed._timeMax <= timed._time; };
    if (std::erase_if(_enemyPatternContentsFunction, hasRunOut) > 0) UpdateEnemyPatternContentsFunctionData(true);
}

void BattleContentsFunction::UpdateEnemyPatternContentsFunctionData(bool isBattleDataUpdate) {
    UpdateSides();
    if (isBattleDataUpdate) _battleData->UpdateEnemyPatternContentsFunctionData();

    UpdateIcons();
}

// Keeps the icons if a wave has only renewed its modifiers, which can happen many times in a frame.
void BattleContentsFunction::UpdateIcons() {
    std::vector<int> icons;
    for (auto& timed : _enemyPatternContentsFunction) icons.push_back(timed._data._designId);
    if (icons == _icons) return;

    _icons = std::move(icons);
    _buffGrid->DestroyChildren();
    for (size_t i = 0; i < _icons.size(); ++i) {
        SceneObject& icon = ResManager::GetObject_Inst("Battle/Prefab/", "Prefab_BattleBuffIcon", *_buffGrid);
        icon.SetName(std::to_string(i));
        if (auto row = TableManager::Get<DesignContentsFunction>().GetData(_icons[i]))
            ResManager::SetAtlas(icon.Child("Icon").Need<UISprite>(), row->_sprite);
    }
    _buffGrid->Need<UIGrid>().Reposition();
    SceneDirector::BuildButtonMessage(*_buffGrid, {this, &BattleContentsFunction::SelectBuffIcon});
}

void BattleContentsFunction::SelectBuffIcon(UIButton& btn) {
    const auto& timed = _enemyPatternContentsFunction.at(ParseNumber<uint32_t>(btn.Name()));
    PopupManager::Instance().Show<PopupBattleBuffInfo>()->InitPopup(timed);
}
