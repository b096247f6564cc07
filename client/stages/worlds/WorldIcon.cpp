#include "client/stages/worlds/WorldIcon.h"

#include "client/core/Option.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/widgets/Fill.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/progress/StageManager.h"
#include "client/scenes/MainScene.h"
#include "client/stages/StageViews.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"

void WorldIcon::Init(Row<DesignWorldData> designWorld) {
    _designWorld = designWorld;
    Object().SetName(std::to_string(designWorld->_id));
    Object().SetPosition({designWorld->_x, designWorld->_y});
    SceneObject &on = Object().Child("AniRoot/On"), &off = Object().Child("AniRoot/Off");
    InitFace(on);
    InitFace(off);

    Fill::Show(on, "New", Option::GetOptionWorldOpen(designWorld->_id) <= 0);
    Fill::Show(on, "Label_CountDown/FlameEffect", designWorld->IsTimeWorld());
    Fill::Show(on, "Tutorial",
               designWorld->_id == 2 && !Tutorial::IsClear(Tutorial::Clear_100_Stage) &&
                   StageManager::Instance().IsClearWorld(firstWorld));
    StageViews::ShowAllClearReward(off.Child("ItemIconPosition"), *designWorld);
    UpdateRemainTime();
    InvokeRepeating(&WorldIcon::UpdateRemainTime, 0.5f, 0.5f);
}

void WorldIcon::InitFace(SceneObject& face) {
    Fill::Sprite(face, "Icon", _designWorld->_sprite);
    Fill::Text(face, "Icon/Label_Chapter", std::to_string(_designWorld->_id));
    Fill::Text(face, "Name", _designWorld->_name);
    Fill::Show(face, "NowHere", IsShownWorld());
    Util::ShowOnly(face.Child("Effect"), std::to_string(_designWorld->_effect));
}

bool WorldIcon::IsShownWorld() const {
    return MainScene::Current() && MainScene::Current()->WorldId() == _designWorld->_id;
}

// A world that never closes gets no countdown ring, because the ring would never move.
void WorldIcon::UpdateRemainTime() {
    auto& stages = StageManager::Instance();
    const auto over = stages.GetRemainPercent(_designWorld->_id);
    SceneObject& ring = Fill::Show(Object(), "AniRoot/On/Label_CountDown", over.has_value()).Child("Timer_circle");
    ring.Need<UISprite>().SetFillAmount(1 - static_cast<float>(over.value_or(0)));
    const std::string left = stages.GetRemainTimeString(_designWorld->_id);
    Fill::Text(Object(), "AniRoot/Off/Label_CountDown_In", left).Object().SetActive(!left.empty());
}

void WorldIcon::Change(bool isOn) {
    if (isOn == _isOn) return;
    _isOn = isOn;
    Object().Child("AniRoot").Need<ClipPlayer>().Play(isOn ? "Ani_Prefab_World_Stage_On"
                                                           : "Ani_Prefab_World_Stage_Off");
}
