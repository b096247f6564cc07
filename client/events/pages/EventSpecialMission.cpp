#include "client/events/pages/EventSpecialMission.h"

#include "base/text/TextFormat.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/core/ResManager.h"
#include "client/events/PopupEvent.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/missions/SpecialMissionManager.h"
#include "client/missions/SpecialMissionRequests.h"
#include "client/missions/windows/SpecialMissionRewardItem.h"
#include "client/player/Global.h"
#include "client/shop/purchase/BuyComponent.h"
#include "client/shop/purchase/IAPManager.h"
#include "client/shop/purchase/Purchase.h"
#include "engine/controls/UIButton.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"
#include "tables/shop/DesignShop.h"

namespace {

enum Text { offerPremium = 402004 };

using State = SpecialMissionRewardItem::RewardState;

SpecialMissionManager& Passes() {
    return SpecialMissionManager::Instance();
}

std::vector<int> DueSteps(const DesignSpecialMissionData& pass, bool isPremium) {
    if (isPremium && !Passes().IsPremium(pass._id)) return {};
    auto values = pass._criteriaValue;
    std::erase_if(
        values, [&](int value) { return SpecialMissionRewardItem::GetState(pass, value, isPremium) != State::Active; });
    return values;
}

}  // namespace

void EventSpecialMission::Init() {
    SceneDirector::BuildButtonMessage(Object().Child("BuyInfo"), {this, [this](UIButton&) { Buy(); }});
    InitTabList();
    Fill::Show(Object(), "Empty", _passes.empty());
    for (auto name : {"BuyInfo", "Columns"}) Fill::Show(Object(), name, !_passes.empty());
    if (!_passes.empty()) SelectTab(0);
}

void EventSpecialMission::InitTabList() {
    _passes = Passes().GetShownList();
    SceneObject& grid = Object().Child("TabScrollView/Grid");
    for (auto pass : _passes) {
        SceneObject& tab = ResManager::GetObject_Inst(PopupEvent::folder, "Prefab_TabItem", grid);
        tab.SetName(std::to_string(grid.ChildCount()));
        for (auto label : {"On/Label", "Off/Label"}) Fill::Text(tab, label, pass->_buttonName);
    }
    grid.Need<UIGrid>().Reposition();
    grid.Parent()->Need<UIScrollView>().ResetPosition();
    SceneDirector::BuildButtonMessage(grid, {this, &EventSpecialMission::OnChangeTab});
}

void EventSpecialMission::OnChangeTab(UIButton& button) {
    if (button.Name() == "Off") SelectTab(std::stoi(button.Object().Parent()->Name()) - 1);
}

void EventSpecialMission::SelectTab(size_t index) {
    _pass = _passes.at(index);
    Passes().DoneNew(_pass->_id);
    Fill::Sprite(Object(), "Emblem", _pass->_sprite);
    ShowPrice();
    BuildLadder();
    UpdateList();

    auto& view = Object().Child("List_Item").Need<UIScrollView>();
    view.ResetPosition();
    if (_focusReward) Util::MoveScrollView(view, *_focusReward);
}

Row<DesignShopData> EventSpecialMission::GetProduct() const {
    return _pass ? TableManager::Get<DesignShop>().GetDataForSpecialMission(_pass->_id) : nullptr;
}

void EventSpecialMission::ShowPrice() {
    auto product = GetProduct();
    if (!product) return;
    SceneObject& button = Object().Child("BuyInfo/BuyBtn");
    const bool isForItem = product->GetBuyType() == DesignShopData::BuyType::Item;
    Fill::Text(button, "CostLabel",
               isForItem ? FormatText("{0:N0}", product->_price) : IAPManager::GetCurrentPrice(*product));
    Fill::Show(button, "CostIcon", isForItem);
    if (isForItem) Fill::Sprite(button, "CostIcon", *TableManager::Get<DesignItem>().GetData(product->_sellType));
}

void EventSpecialMission::BuildLadder() {
    SceneObject& grid = Object().Child("List_Item/Grid");
    grid.DestroyChildren();
    for (auto& step : _pass->_rewardData)
        ResManager::GetObject_Inst(PopupEvent::folder, "Prefab_SpecialMission_Reward", grid)
            .Add<SpecialMissionRewardItem>()
            .Init(_pass, step, {this, &EventSpecialMission::Message});
    grid.Need<UIGrid>().Reposition();
}

void EventSpecialMission::UpdateList() {
    if (!_pass) return;
    for (size_t i = 0; i < _passes.size(); ++i) {
        SceneObject& tab = Object().Child("TabScrollView/Grid").ChildAt(i);
        Fill::Face(tab, _passes[i] == _pass);
        Fill::Show(tab, "New", Passes().IsNew(_passes[i]->_id));
    }
    _focusReward = {};
    for (auto* step : Object().AllBelow<SpecialMissionRewardItem>()) {
        step->UpdateItem();
        if (!_focusReward && step->GetState(false) != State::Completed) _focusReward = step->Object();
    }
    UpdateTimeLabel::Add(Object().Child("Label_Dday"), GetEndDate(), UpdateTimeLabel::eType::Remain);
    Fill::Show(Object(), "BuyInfo", !Passes().IsPremium(_pass->_id) && GetProduct());
    Fill::Show(Object(), "Owned", Passes().IsPremium(_pass->_id));
}

DateTime EventSpecialMission::GetEndDate() const {
    auto* record = Passes().GetSpecialMissionGroup(_pass->_id);
    if (record && record->_endDate > SpecialMissionGroupData::MinDate) return record->_endDate;
    const bool isKept = Passes().IsPremium(_pass->_id) && _pass->_rewardKeepEndDate != DateTime::MaxValue;
    return isKept ? _pass->_rewardKeepEndDate : _pass->_endDate;
}

void EventSpecialMission::Message(UIButton& button) {
    if (Purchase::IsLocked()) return;
    const bool isPremiumColumn = button.Object().Parent()->Parent()->Name() == "Special";
    if (!isPremiumColumn || Passes().IsPremium(_pass->_id)) return AllGetBtn(button);
    MsgBox::Instance().Show(MsgBox::MsgBox_Two, offerPremium, {this, &EventSpecialMission::IsBuyPremium});
}

bool EventSpecialMission::IsCompleteCriteria() const {
    return _pass && !(DueSteps(*_pass, false).empty() && DueSteps(*_pass, true).empty());
}

void EventSpecialMission::AllGetBtn(UIButton& button) {
    if (!IsCompleteCriteria() || WebConnector::Instance().IsReq<WWWSpecialMissionReward>()) return;
    Passes().Req();  // the server must know of the progress first

    auto& request = WebConnector::Instance().Add<WWWSpecialMissionReward>();
    request.GetReq()._specialMissionId = _pass->_id;
    request.GetReq()._criteriaValueNormalList = DueSteps(*_pass, false);
    request.GetReq()._criteriaValuePremiumList = DueSteps(*_pass, true);
    request._callBack = {this, [this](WWWSpecialMissionReward&) { UpdateList(); }};
    request.Req(button);
}

// The message box shows no price. The phone's store shows one itself; for gems, the shop's purchase window does.
void EventSpecialMission::IsBuyPremium(SceneObject& box, UIButton& button) {
    if (!MsgBox::Instance().CloseAndCheckYes(box, button)) return;
    const auto product = GetProduct();
    if (!product || product->GetBuyType() != DesignShopData::BuyType::Item) return Buy();
    auto& shop = Object().GetOrAdd<BuyComponent>();
    shop.init(product);
    shop.Select();
}

void EventSpecialMission::Buy() {
    auto product = GetProduct();
    if (!product || Passes().IsPremium(_pass->_id) || Purchase::IsLocked()) return;
    if (product->GetBuyType() == DesignShopData::BuyType::Item &&
        Global::Instance()._inventory.GetCount(product->_sellType) < product->_price)
        return AutoCurrency::ShowMoveShop(product->_sellType);
    Purchase::Start(*product);
}
