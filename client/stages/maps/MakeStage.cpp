#include "client/stages/maps/MakeStage.h"

#include "base/Contains.h"
#include "base/FindValue.h"
#include "client/core/Option.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/effects/TargetRenderQChanger.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/screen/LetterBox.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/scrolling/ScrollViewLayers.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/BattleInfo.h"
#include "client/player/progress/StageManager.h"
#include "client/scenes/MainScene.h"
#include "client/stages/entry/PopupStageInfo.h"
#include "client/stages/maps/MakeStageFragment.h"
#include "client/stages/maps/MakeStageTower.h"
#include "client/stages/maps/MakeStageTrial.h"
#include "client/stages/maps/MakeStageWorld.h"
#include "client/stages/maps/MakeStageWorld2D.h"
#include "client/stages/maps/StageMark.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIWidget.h"

namespace {

constexpr int effectOffset = 15;
constexpr float revealDelay = 0.7f;  // in seconds, until the effect covers the stage
constexpr float tutorialDelay = 0.2f;
constexpr float signFromTop = 264;  // from the top of the screen to the lower edge of the world's sign
constexpr float marginTiles = 5;    // the margin around a flat map, both sides together
// The background's size relative to the screen, and how far it moves relative to the dragged map.
constexpr float backgroundScale = 1.5f, backgroundShare = 0.4f;

template <class Builder>
MakeStage* Make(const char* folder, const char* name, SceneObject& parent) {
    return &ResManager::GetObject_Inst(folder, name, parent).Add<Builder>();
}

MakeStage* MakeBuilder(DesignWorldData::WorldMakeType type, SceneObject& parent) {
    using Type = DesignWorldData::WorldMakeType;
    switch (type) {
        case Type::World: return Make<MakeStageWorld>("Prefab/Stage/", "Prefab_StageWorld", parent);
        case Type::Tower: return Make<MakeStageTower>("TowerStage/", "Prefab_DimensionTowerScene", parent);
        case Type::Fragment: return Make<MakeStageFragment>("FragmentStage/", "Prefab_FragmentBG", parent);
        case Type::Trial: return Make<MakeStageTrial>("Prefab/Stage/", "Prefab_StageWorld", parent);
        case Type::World2D: return Make<MakeStageWorld2D>("Prefab/Stage/", "Prefab_2DStageBG", parent);
        default: return nullptr;
    }
}

}  // namespace

MakeStage* MakeStage::Build(int worldId, SceneObject& makeStageRoot) {
    auto* map = MakeBuilder(TableManager::Get<DesignWorld>().GetData(worldId)->_worldMakeType, makeStageRoot);
    if (!map) return nullptr;
    map->Object().SetName("StageWorld");
    map->Init(worldId);
    map->UpdateStage();
    return map;
}

void MakeStage::RedrawShown(const DesignStageData& designStage) {
    auto* scene = MainScene::Current();
    auto* map = scene ? scene->GetMakeStage() : nullptr;
    if (map && map->_worldId == designStage._worldId) map->Redraw(designStage.Number());
}

void MakeStage::Init(int worldId) {
    _worldId = worldId;
    _designWorld = TableManager::Get<DesignWorld>().GetData(worldId);
    Option::SetOptionWorldOpen(worldId);
}

Row<DesignStageData> MakeStage::StageRow(StageNumber stage) const {
    return TableManager::Get<DesignStage>().GetStage(_worldId, stage);
}

SceneObject* MakeStage::GetStage(StageNumber stage) const {
    auto* stageObj = Util::FindValue(_stageObjList, stage);
    return stageObj ? stageObj->Get() : nullptr;
}

void MakeStage::AddStage(const DesignStageData& designStage, SceneObject& stageObj) {
    stageObj.SetName(std::to_string(designStage._id));
    _stageObjList[designStage.Number()] = stageObj;
    SceneDirector::BuildButtonMessage(stageObj, {this, [this, id = designStage.Id()](UIButton&) { Select(id); }});
}

void MakeStage::Redraw(StageNumber stage) {
    if (auto* stageObj = GetStage(stage)) UpdateStage(*StageRow(stage), *stageObj);
}

void MakeStage::UpdateStage() {
    StageNumber candidate{};
    for (auto& [stage, stageObj] : _stageObjList)
        if (UpdateStage(*StageRow(stage), *stageObj)) candidate = stage;

    auto& stages = TableManager::Get<DesignStage>();
    auto fought = stages.GetData(BattleInfo::Instance()._stageId);
    if (fought && fought->_worldId == _worldId)  // events are fought from another world's map
        _curStage = fought->Number();
    else if (_designWorld->_focusStage)
        _curStage = StageNumber{stages.GetFirstStage(_worldId)};
    else
        _curStage = candidate != StageNumber::None ? candidate : DefaultFocus();
    FocusStage();
    UpdateRunSpine();
}

StageNumber MakeStage::DefaultFocus() const {
    return StageNumber{TableManager::Get<DesignStage>().GetLastStage(_worldId)};
}

void MakeStage::FocusStage() {
    if (auto* stageObj = GetStage(_curStage)) Util::MoveScrollView(*_scrollView, *stageObj);
}

float MakeStage::WorldSignBottom() {
    return LetterBox::VisibleSize().y / 2 - signFromTop;
}

void MakeStage::FitArea(UIWidget& area, Vec2 content, Vec2 tileSize) {
    const Vec2 size = content + tileSize * marginTiles;
    area.SetSize({std::trunc(size.x), std::trunc(size.y)});
    _area = area;
    _uiAspect = 0;
    FitBackground();
}

// Does nothing unless the window's aspect ratio has changed since the last call.
void MakeStage::FitBackground() {
    auto* letterBox = LetterBox::Current();
    const float aspect = letterBox ? letterBox->GetUIAspect() : 1;
    if (!_area || std::exchange(_uiAspect, aspect) == aspect) return;
    auto& background = Object().Child("Background").Need<UIWidget>();
    background.SetSize(Vec2{LetterBox::width, LetterBox::height} * backgroundScale * aspect);
    ScrollViewLayers::Get(background.Object()).Init(*_scrollView, *_area, backgroundShare);
}

void MakeStage::ShowRunner() {
    if (auto* mark = GetStage(_curStage))
        StageMark::ShowRunner(*mark, GetStage(_curStage - 1), GetStage(_curStage + 1));
}

void MakeStage::InvokeStageTutorial() {
    Invoke(&MakeStage::StageTutorial, tutorialDelay);
}

void MakeStage::StageTutorial() {
    if (auto* first = GetStage(StageNumber::First)) StageMark::ShowTutorial(*first, _worldId);
}

bool MakeStage::IsUsedUp(const DesignStageData& designStage) {
    auto* record = StageManager::Instance().GetStage(designStage);
    return record && record->_playCount > 0 &&
           designStage.GetDesignWorld()->_clearLimit == DesignWorldData::ClearLimit::Account;
}

bool MakeStage::IsUnlocked(const DesignStageData& designStage) {
    auto& stages = StageManager::Instance();
    return stages.IsClear(designStage) || stages.IsActive(designStage._worldId, designStage.Number(), true);
}

void MakeStage::OpenStageInfo(const DesignStageData& designStage) {
    PopupManager::Instance().Show<PopupStageInfo>()->InitPopup(&designStage);
}

void MakeStage::Select(StageId stageId) {
    auto row = TableManager::Get<DesignStage>().GetStage(stageId);
    if (IsUsedUp(*row) || Util::Contains(_closeStage, row->Number())) return InstanceMsg::AddMsg(closed);
    if (!IsReachable(*row)) return InstanceMsg::AddMsg(notReached);
    OpenStageInfo(*row);
}

bool MakeStage::PlayEffect(StageNumber stage, const char* effect, int offset, Callback<void()> ended) {
    auto* stageObj = GetStage(stage);
    auto* place = stageObj ? stageObj->Find("Fx_Position") : nullptr;
    if (!place) return false;

    SceneObject& fx = ResManager::GetObject_Inst("FxData/", effect, *place);
    fx.SetName(std::to_string(static_cast<int>(stage)));
    TargetRenderQChanger::BuildTargetRenderQ(fx, place->Need<UIWidget>(), offset);
    auto end = [ended](SceneObject& played) {
        ended();
        played.Destroy();
    };
    const std::string clip = fx.Need<ClipPlayer>().FirstName();
    AnimationSequence::Add(fx).PlaySequence({clip}, {this, end});
    return true;
}

void MakeStage::ClearStage(StageId stageId) {
    auto row = TableManager::Get<DesignStage>().GetStage(stageId);
    auto ended = [this, stage = row->Number()] {
        Redraw(stage);
        NextStage();
    };
    if (PlayEffect(row->Number(), CloseEffect(*row), effectOffset, {this, ended}))
        SoundManager::Instance().PlaySE(Sound::SE___SE_Scaffolding_Broken);
}

void MakeStage::NextStage() {
    auto& stages = StageManager::Instance();
    auto row = TableManager::Get<DesignStage>().GetStage(stages._nextStageId);
    if (!row) return;
    stages._nextStageId = StageId::None;
    if (OpenEffect() && PlayEffect(row->Number(), OpenEffect(), effectOffset))
        Invoke([this, stage = row->Number()] { Redraw(stage); }, revealDelay);
}
