#include "client/cards/RelicItemCard.h"

#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "engine/input/BoxCollider.h"
#include "engine/widgets/UISprite.h"
#include "tables/stages/DesignRelicItem.h"

RelicItemCard& RelicItemCard::Add(SceneObject& parent, int relicItem, int relicItemGrade, bool baseTouch) {
    auto& card = ResManager::GetObject_Inst("Prefab/Card/", "Prefab_RelicItemCard", parent).Need<RelicItemCard>();
    if (baseTouch)
        card.InitBaseTouch();
    else
        card.Object().Need<BoxCollider>().Remove();
    card.SetCard(relicItem, relicItemGrade);
    return card;
}

void RelicItemCard::Remove(SceneObject& parent) {
    RemoveAll<RelicItemCard>(parent);
}

void RelicItemCard::SetCard(int relicItem, int relicItemGrade) {
    _designRelicItem = TableManager::Get<DesignRelicItem>().GetData(relicItem);
    _designRelicItemGrade = TableManager::Get<DesignRelicItemGrade>().GetData(relicItemGrade);
    UpdateInfo();
}

void RelicItemCard::UpdateInfo() {
    if (!_designRelicItemGrade) return SetOff();
    Fill::Face(Object(), true);
    Fill::Sprite(On(), "Image", _designRelicItemGrade->_clearSprite);
}

void RelicItemCard::SetOff() {
    Fill::Face(Object(), false);
}

void RelicItemCard::Get(bool isGet) {
    Fill::Show(On(), "Get", isGet);
}

void RelicItemCard::SetStage(int number) {
    const bool isToWin = _designRelicItemGrade && _designRelicItemGrade->_grade == 0;
    Fill::Text(On(), "Stage", isToWin ? std::to_string(number) : "");
}

UISprite& RelicItemCard::GetRenderTarget() const {
    return Object().Child(_designRelicItemGrade ? "On/Image" : "Off").Need<UISprite>();
}
