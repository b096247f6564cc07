#include "base/time/Clock.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/windows/PopupManager.h"
#include "client/items/ItemList.h"
#include "client/items/ItemSort.h"
#include "client/items/PopupItemInfoNormal.h"
#include "client/items/PopupItemInfoSell.h"
#include "engine/controls/UISlider.h"
#include "engine/widgets/UIWidget.h"
#include "rules/SaleLine.h"
#include "support/Finger.h"
#include "support/client/ContentFixture.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignDeleteItemSchedule.h"
#include "tables/shop/DesignItem.h"

namespace {

enum ItemId { key = 54, varnish = 125, brick = 151, sparkler = 201 };

class ItemWindows : public ContentFixture {
protected:
    void GiveOneOfEach(std::vector<int> itemIds) {
        for (int itemId : itemIds) GiveItem(itemId, 1)->_idx = itemId;
    }
    static std::vector<int> Order(const ItemList& list) {
        std::vector<int> itemIds;
        for (auto& item : list.Sort().ViewList()) itemIds.push_back(item->_designId);
        return itemIds;
    }
};

}  // namespace

TEST_F(ItemWindows, NewItemsStayFirstInBothSortOrders) {
    GiveOneOfEach({sparkler, key, brick, varnish});
    inventory._item.Get(key)->_isNew = true;
    auto& list = ItemList::Add(Root(), {});
    Frame(2);
    EXPECT_EQ(Order(list), (std::vector<int>{key, sparkler, varnish, brick}));
    Play("tap Sort/Fame");
    EXPECT_EQ(Order(list), (std::vector<int>{key, brick, varnish, sparkler}));
}

TEST_F(ItemWindows, TheSelectionNeverExceedsItsLimit) {
    auto& list = ItemList::Add(Root(), {});
    Play("wait NoItem");
    GiveOneOfEach({key, brick, varnish});
    list.UpdateList();
    list.ChangeSelectCount(2);
    Play("tap Rows/0/0\ntap Rows/0/1\ntap Rows/0/2\ntap Rows/0/0\nexpect no Rows/0/0/On/Check");
    ASSERT_EQ(list.GetSelectList().size(), 1u);
    EXPECT_TRUE(list.GetSelectList().contains(key));

    list.ChangeSelectCount(1);
    Play("tap Rows/0/0\ntap Rows/0/2\nexpect Rows/0/2/On/Check\nexpect no Rows/0/0/On/Check");
}

TEST_F(ItemWindows, TheSliderRoundsHalvesToEvenAndStaysWithinTheStack) {
    const struct {
        int64_t held;
        float slider;
        const char* chosen;
    } cases[] = {{7, 0.5f, "4"}, {5, 0.5f, "2"}, {7, 0, "1"}, {-5, 1, "1"}, {999'999'999, 1, "999,999,999"}};
    for (auto [held, slider, chosen] : cases) {
        auto popup = PopupManager::Instance().Show<PopupItemInfoSell>(PopupAnimation::None);
        popup->InitPopup(GiveItem(brick, held));
        for (float value : {0.3f, slider}) popup->Object().GetBelow<UISlider>()->SetValue(value);
        Play(fmt::format("expect text TopInfo/Select \"{} chosen\"", chosen));
    }
    Play("tap CountSlider/Right\ntap CountSlider/Left\nexpect text TopInfo/Select \"999,999,998 chosen\"");
}

TEST_F(ItemWindows, AFestivalItemShowsWhenItExpires) {
    const auto& schedule = TableManager::Get<DesignDeleteItemSchedule>()._data;
    const DateTime end = (*std::ranges::find_if(schedule, [](auto& row) {
                             return std::ranges::count(row->_deleteItem, int{sparkler}) > 0;
                         }))->_date;
    const std::pair<double, const char*> cases[] = {
        {3 * 24 * 60 + 5, "Gone in 3 days"}, {24 * 60, "Gone in 24 h"}, {90, "Gone in 1 h"}, {0.5, "Gone in a moment"}};
    for (auto [minutesLeft, text] : cases) {
        Clock::Hold(end.AddMinutes(-minutesLeft).AddHours(-9));
        PopupManager::Instance().Show<PopupItemInfoNormal>(PopupAnimation::None)->InitPopup(GiveItem(sparkler, 2));
        Play(fmt::format("expect text Label_Delete \"{}\"", text));
    }
}

TEST_F(ItemWindows, AToastKeepsTitleAndCloseButtonClearAndATapOutsideClosesTheWindow) {
    auto popup = PopupManager::Instance().Show<PopupItemInfoNormal>(PopupAnimation::None);
    popup->InitPopup(GiveItem(sparkler, 2));
    InstanceMsg::AddMsg("Not yet");
    const Rect toast = WidgetBounds(InstanceMsg::Instance().Object().Child("Top/Msg/Background"), Root());
    for (auto piece : {"Title", "Close"})
        EXPECT_FALSE(toast.Overlaps(WidgetBounds(popup->Object().Child(piece), Root()))) << piece;

    Frame(30);
    Finger().Tap({0, 0});
    EXPECT_TRUE(PopupManager::Instance().IsOpenPopup<PopupItemInfoNormal>());
    Finger().Tap({0, -560});
    EXPECT_FALSE(PopupManager::Instance().IsOpenPopup<PopupItemInfoNormal>());
}

TEST(SaleLineTest, HotTimesRaiseTheSalePriceAndNothingSellsForZero) {
    EventBuff buff;
    buff._type = EventBuff::type::item_sell_price_up;
    buff._valueList = {Decimal(0.25f)};
    auto hotTime = MakeShared<EventBuffGroup>();
    hotTime->_startTime = DateTime::MinValue;
    hotTime->_endTime = DateTime::MaxValue;
    hotTime->_clientBuffList = {buff};

    DesignItemData item;
    EXPECT_EQ(SaleLine::Of(item, 1, {hotTime}).value, 1);
    item._sellItemValue = 3;
    EXPECT_EQ(SaleLine::Of(item, 10, {hotTime}).bonus, 7);
    EXPECT_EQ(SaleLine::Of(item, 10, {hotTime}).value, 37);
}
