#include "base/Unbuilt.h"
#include "client/stages/entry/PopupStageAutoNext_Confirm.h"
#include "client/stages/entry/PopupStageAutoNext_NoAdsBuy_Confirm.h"
#include "client/stages/entry/PopupStageInfo.h"
#include "client/stages/entry/PopupStageInfo_SweepResult.h"
#include "client/stages/entry/PopupStageItemUse.h"
#include "client/stages/entry/PopupStageRepeat.h"
#include "client/stages/maps/MakeStage.h"
#include "client/stages/relics/PopupRelic.h"
#include "client/stages/relics/PopupRelicItemGet.h"
#include "client/stages/worlds/PopupRanking.h"
#include "client/stages/worlds/PopupWorld.h"
#include "client/stages/worlds/PopupWorldClear.h"
#include "client/stages/worlds/PopupWorldDungeonGate.h"

void PopupStageInfo::InitPopup(Row<DesignStageData>) {
    Unbuilt("PopupStageInfo::InitPopup");
}
void PopupStageInfo::UpdateUI() {
    Unbuilt("PopupStageInfo::UpdateUI");
}
void PopupStageInfo::UpdateStageStat() {
    Unbuilt("PopupStageInfo::UpdateStageStat");
}
void PopupStageItemUse::InitPopup(int, bool) {
    Unbuilt("PopupStageItemUse::InitPopup");
}
void PopupStageRepeat::InitPopup(Battle&, BattleData&) {
    Unbuilt("PopupStageRepeat::InitPopup");
}
void PopupStageRepeat::Repeat() {
    Unbuilt("PopupStageRepeat::Repeat");
}
void PopupStageAutoNext_Confirm::InitPopup(Battle&) {
    Unbuilt("PopupStageAutoNext_Confirm::InitPopup");
}
void PopupStageAutoNext_NoAdsBuy_Confirm::InitPopup(Battle&) {
    Unbuilt("PopupStageAutoNext_NoAdsBuy_Confirm::InitPopup");
}
void PopupStageInfo_SweepResult::PlayAdsRelicCallback(const ::Stage&) {
    Unbuilt("PopupStageInfo_SweepResult::PlayAdsRelicCallback");
}
void PopupWorld::InitPopup(int) {
    Unbuilt("PopupWorld::InitPopup");
}
void PopupWorld::InitPopupNotExit() {
    Unbuilt("PopupWorld::InitPopupNotExit");
}
void PopupWorldClear::InitPopup(int) {
    Unbuilt("PopupWorldClear::InitPopup");
}
void PopupWorldDungeonGate::InitPopup(StageId) {
    Unbuilt("PopupWorldDungeonGate::InitPopup");
}
void PopupRanking::InitPopup(WWWGetWorldRanking&) {
    Unbuilt("PopupRanking::InitPopup");
}
void PopupRelic::InitPopup(bool) {
    Unbuilt("PopupRelic::InitPopup");
}
void PopupRelic::FocusRelic(int, int) {
    Unbuilt("PopupRelic::FocusRelic");
}
void PopupRelic::UpdateRelic() {
    Unbuilt("PopupRelic::UpdateRelic");
}
void PopupRelicItemGet::InitPopup(int, int, const std::vector<ItemReward>&, bool, bool) {
    Unbuilt("PopupRelicItemGet::InitPopup");
}
void PopupRelicItemGet::InitPopup(const std::vector<ItemReward>&) {
    Unbuilt("PopupRelicItemGet::InitPopup");
}
void PopupRelicItemGet::PlayAdsRelicCallback(const ::Stage&) {
    Unbuilt("PopupRelicItemGet::PlayAdsRelicCallback");
}
MakeStage* MakeStage::Build(int, SceneObject& root) {
    Unbuilt("MakeStage::Build");
    return &root.Create("StageWorld").Add<MakeStage>();
}
void MakeStage::ClearStage(StageId) {
    Unbuilt("MakeStage::ClearStage");
}
void MakeStage::NextStage() {
    Unbuilt("MakeStage::NextStage");
}
void MakeStage::UpdateRunSpine() {
    Unbuilt("MakeStage::UpdateRunSpine");
}
int MakeStage::GetCloseStageCount() const {
    return 0;
}
