#include "client/tower/LevelUpView.h"

#include "client/cards/CheckConsume.h"
#include "client/cards/ItemCard.h"
#include "client/frame/hints/InstanceMsg.h"
#include "protocol/requests/ReqParam.h"

void LevelUpView::UpdateHotTimes() {
    _buffGroupList = EventBuffManager::Instance().GetClientBuffGroupList({_usingBuffType});
}

void LevelUpView::Tell(ReqParam& request) const {
    for (auto& group : _buffGroupList) request._activeBuffGroup.push_back(*group);
}

void LevelUpView::ShowPrice(SceneObject& grid, const LevelUpOffer& levelUp) const {
    auto& cost = CheckConsume::Add(grid, levelUp.Price(_buffGroupList), CheckConsume::NeedItemDisplayType::NeedCount);
    for (auto& [itemId, card] : cost.GetItemCardList()) card->HotTime(levelUp.IsHotTime(_buffGroupList, itemId));
}

bool LevelUpView::IsPossible(const LevelUpOffer& levelUp) const {
    return levelUp.obstacle == LevelUpOffer::Obstacle::None &&
           CheckConsume::CheckConsumeResult(levelUp.Price(_buffGroupList));
}

bool LevelUpView::Check(const LevelUpOffer& levelUp, int lockedText) const {
    if (IsPossible(levelUp)) return true;
    switch (levelUp.obstacle) {
        case LevelUpOffer::Obstacle::None: CheckConsume::TellShortage(levelUp.Price(_buffGroupList)); break;
        case LevelUpOffer::Obstacle::Locked: InstanceMsg::AddMsg(lockedText); break;
        case LevelUpOffer::Obstacle::TopLevel: InstanceMsg::AddMsg(topLevel); break;
        case LevelUpOffer::Obstacle::TeamLevel: InstanceMsg::AddMsg(teamTooLowForNext); break;
        case LevelUpOffer::Obstacle::TowerLevel: InstanceMsg::AddMsg(towerTooLow); break;
    }
    return false;
}
