#include "client/tower/RiseView.h"

#include "client/cards/CheckConsume.h"
#include "client/cards/ItemCard.h"
#include "client/frame/hints/InstanceMsg.h"
#include "protocol/requests/ReqParam.h"

void RiseView::TakeHotTimes() {
    _buffGroupList = EventBuffManager::Instance().GetClientBuffGroupList({_usingBuffType});
}

void RiseView::Tell(ReqParam& request) const {
    for (auto& group : _buffGroupList) request._activeBuffGroup.push_back(*group);
}

void RiseView::ShowPrice(SceneObject& grid, const Rise& rise) const {
    auto& cost = CheckConsume::Add(grid, rise.Price(_buffGroupList), CheckConsume::NeedItemDisplayType::NeedCount);
    for (auto& [itemId, card] : cost.GetItemCardList()) card->HotTime(rise.IsHotTime(_buffGroupList, itemId));
}

bool RiseView::IsPossible(const Rise& rise) const {
    return rise.obstacle == Rise::Obstacle::None && CheckConsume::CheckConsumeResult(rise.Price(_buffGroupList));
}

bool RiseView::Check(const Rise& rise, int lockedText) const {
    if (IsPossible(rise)) return true;
    switch (rise.obstacle) {
        case Rise::Obstacle::None: CheckConsume::TellShortage(rise.Price(_buffGroupList)); break;
        case Rise::Obstacle::Locked: InstanceMsg::AddMsg(lockedText); break;
        case Rise::Obstacle::TopLevel: InstanceMsg::AddMsg(topLevel); break;
        case Rise::Obstacle::TeamLevel: InstanceMsg::AddMsg(teamTooLowForNext); break;
        case Rise::Obstacle::TowerLevel: InstanceMsg::AddMsg(towerTooLow); break;
    }
    return false;
}
