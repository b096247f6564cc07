#include "client/tower/PopupTowerLevelUp.h"

#include "base/time/GameClock.h"
#include "client/cards/CheckConsume.h"
#include "client/cards/ItemCard.h"
#include "client/frame/windows/PopupManager.h"
#include "support/client/ContentFixture.h"

namespace {

using PopupTowerLevelUpTest = ContentFixture;

TEST_F(PopupTowerLevelUpTest, ThePriceFollowsHotTimesWhileTheWindowIsOpen) {
    auto publish = [](double cut) {
        auto group = MakeShared<EventBuffGroup>();
        group->_endTime = DateTime::MaxValue;
        group->_dayOfWeek = 7;
        group->_clientBuffList = {
            {._type = EventBuff::type::tower_levelUp_price_down, ._valueList = {Decimal(cut)}, ._conditionList = {}}};
        EventBuffManager::Instance().SetBuffList({group});
    };
    Global::Instance().Init();
    Global::Instance()._towerManager._tower = {1, 1, 1};
    publish(0.1);
    auto popup = PopupManager::Instance().Show<PopupTowerLevelUp>();
    popup->InitPopup();
    auto card = [&](int itemId) -> auto& {
        return *popup->Object().GetBelow<CheckConsume>()->GetItemCardList().at(itemId);
    };
    auto gold = [&] { return card(1).GetItem()->_count; };
    EXPECT_EQ(gold(), 270);
    constexpr int brick = 151;
    for (int itemId : {1, brick})
        EXPECT_TRUE(card(itemId).Object().Child("On/HotTime").IsActive())
            << "even if the rounded price stays the same: " << itemId;

    publish(1.5);
    popup->UpdateEventBuff();
    EXPECT_EQ(gold(), 1);
    EventBuffManager::Instance().SetBuffList({});
    popup->UpdateEventBuff();
    EXPECT_EQ(gold(), 300);

    publish(0.1);
    Global::Instance().Init();
    EXPECT_TRUE(EventBuffManager::Instance().GetClientBuffGroupList().empty())
        << "they belonged to the previous player";
}

}  // namespace
