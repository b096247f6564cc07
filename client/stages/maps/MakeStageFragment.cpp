#include "client/stages/maps/MakeStageFragment.h"

#include "base/Contains.h"
#include "client/core/Option.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/WidgetExtension.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/StageViews.h"
#include "engine/controls/UIButton.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UISprite.h"

namespace {

constexpr float effectDelay = 0.2f;  // in seconds, before each effect
constexpr float rowStep = 0.75f;     // distance between rows in tile heights: the rows overlap
constexpr int effectOffset = 5;

}  // namespace

void MakeStageFragment::Init(int worldId) {
    MakeStage::Init(worldId);
    _scrollView = Object().Child("ScrollView").Need<UIScrollView>();
    _root = Object().Child("ScrollView/Root");
    ResManager::SetTexture2D(Object().Child("Background").Need<UISprite>(), _designWorld->_background);

    _closeStage = StageManager::Instance().GetClosed(worldId);
    for (auto& [number, row] : TableManager::Get<DesignStage>().GetDataFromWorld(worldId))
        if (!HoldBack(*row)) SetupStage(*row);
    UpdateWorld();
    Invoke(&MakeStageFragment::OpenHiddenStage, effectDelay);
    Invoke(&MakeStageFragment::CloseStageEffect, effectDelay);
}

// Returns true if the stage gets no tile yet: a hidden stage has none until it has been revealed on this device. A
// stage that is due to be revealed is queued.
bool MakeStageFragment::HoldBack(const DesignStageData& designStage) {
    auto& stages = StageManager::Instance();
    if (stages.IsClear(designStage) || !designStage.IsHidden() ||
        Option::GetOptionHiddenStageEffect(designStage._id) > 0)
        return false;
    auto isClear = [&](int stage) { return stages.IsClear(_worldId, StageNumber{stage}); };
    if (std::ranges::any_of(designStage._hidden, isClear)) {
        Option::SetOptionHiddenStageEffect(designStage._id);
        _hiddenStageQueue.push_back(designStage.Number());
    }
    return true;
}

void MakeStageFragment::SetupStage(const DesignStageData& designStage) {
    SceneObject& tile = ResManager::GetObject_Inst("FragmentStage/", "Prefab_FragmentTile", *_root);
    _tileSize = tile.Need<UISprite>().Size();
    WidgetExtension::SetButtonSprite(tile, designStage._sprite);
    tile.SetPosition({designStage._x * _tileSize.x, designStage._y * _tileSize.y * rowStep});
    AddStage(designStage, tile);
}

void MakeStageFragment::UpdateWorld() {
    SceneObject& drag = Object().Child("ScrollView/Drag");
    const Rect bounds = WidgetBounds(*_root, *drag.Parent());
    drag.SetPosition(bounds.Center());
    FitArea(drag.Need<UIWidget>(), bounds.Size(), _tileSize);
}

bool MakeStageFragment::UpdateStage(const DesignStageData& designStage, SceneObject& tile) {
    auto& stages = StageManager::Instance();
    const bool isClosed = Util::Contains(_closeStage, designStage.Number()), isOpen = stages.IsOpen(designStage);
    const bool isGone = isClosed || IsUsedUp(designStage), isToPlay = !isClosed && !stages.IsClear(designStage);

    auto& sprite = tile.Need<UISprite>();
    sprite.SetEnabled(!isGone);
    Fill::Show(tile, "Lock", isClosed);
    Fill::Show(tile, "Clear", isGone && !isClosed);
    const bool isReached = isOpen && stages._nextStageId != designStage.Id();
    Fill::Show(tile, "Disable", isToPlay && !isReached);
    Fill::Show(tile, "Open", isToPlay && isReached);
    StageViews::ShowCard(tile.Child("ItemPosition"), isToPlay ? designStage._firstRewardItemType : 0, 0);
    SceneObject& monster = Fill::Show(tile, "MonsterPosition", !isGone);
    if (!isGone) StageViews::ShowLeaderMonster(monster, designStage, sprite, 2);
    return isOpen && !isClosed;
}

// Centres the whole board in the space that the sign, the menu and the side buttons leave free.
void MakeStageFragment::FocusStage() {
    constexpr float middleOfRoom = -60;
    const Vec2 board = WidgetBounds(*_root, _scrollView->Object()).Center();
    Util::MoveScrollView(*_scrollView, _scrollView->Object().Position(), Vec2{0, middleOfRoom} - board);
}

bool MakeStageFragment::IsReachable(const DesignStageData& designStage) const {
    return StageManager::Instance().IsOpen(designStage);
}

void MakeStageFragment::OpenHiddenStage() {
    if (_hiddenStageQueue.empty()) return;
    const StageNumber stage = _hiddenStageQueue.front();
    _hiddenStageQueue.pop_front();

    SetupStage(*StageRow(stage));
    Redraw(stage);
    UpdateWorld();
    PlayEffect(stage, OpenEffect(), effectOffset);
    if (!GetStage(_curStage)) {
        _curStage = stage;
        FocusStage();
    }
    Invoke(&MakeStageFragment::OpenHiddenStage, effectDelay);
}

void MakeStageFragment::CloseStageEffect() {
    const auto closedNow = std::exchange(StageManager::Instance()._closeStage, {});
    for (StageNumber stage : closedNow) PlayEffect(stage, "Prefab_FX_StageClose", effectOffset);
    if (!closedNow.empty()) SoundManager::Instance().PlaySE(Sound::SE___SE_Scaffolding_Broken);
}
