#include "client/stages/relics/PopupRelicInfo.h"

#include "base/text/TextFormat.h"
#include "client/cards/RelicItemCard.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/stages/maps/MakeStage.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignRelic.h"
#include "tables/stages/DesignRelicItem.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

namespace {

enum Text { worldAndStage = 56851 };

}  // namespace

void PopupRelicInfo::InitPopup(const DesignRelicData& relic, Row<DesignStageData> designStage, int grade) {
    _designStage = designStage;
    auto item = TableManager::Get<DesignRelicItem>().GetData(designStage->_rewardRelicItem);
    Fill::Text(Object(), "Title", relic._name);
    SceneObject& top = Object().Child("TopInfo");
    RelicItemCard::Add(top.Child("ItemIconPosition"), item->_id, grade, true).SetStage(designStage->_stage);
    const ContentsFunctionData function{relic._contentsFunctionType, relic._contentsFunctionCondition,
                                        item->GetContentsFunctionValue(grade)};
    Fill::Text(top, "ItemName", TableManager::GetContentsFunctionDesc(function));
    Fill::Text(top, "Desc",
               FormatText(TableManager::String(worldAndStage),
                          TableManager::String(designStage->GetDesignWorld()->_name), designStage->_stage));
}

void PopupRelicInfo::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "Goto") return Goto();
}

void PopupRelicInfo::Goto() {
    if (!MakeStage::IsUnlocked(*_designStage)) return InstanceMsg::AddMsg(MakeStage::notReached);
    PopupManager::Instance().Close(Object());
    MakeStage::OpenStageInfo(*_designStage);
}
