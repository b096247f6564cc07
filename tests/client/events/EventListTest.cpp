#include "client/events/EventManager.h"
#include "client/events/EventRequests.h"
#include "client/events/hottimes/HotTimeRequests.h"
#include "client/events/kinds/EventKinds.h"
#include "client/missions/MissionListManager.h"
#include "rules/EventBuffManager.h"
#include "support/client/ConnectionFixture.h"

namespace {

using Button = EventManager::buttonType;

class EventListTest : public ConnectionFixture {
protected:
    EventListTest() {
        MissionListManager::Instance().Clear();
        Start();
    }
    ~EventListTest() override {
        events.ClearEventList();
        EventBuffManager::Instance() = {};
    }

    // Returns the JSON fields for the start and end of an event or group that is always active.
    static std::string Always(std::string_view start, std::string_view end) {
        return fmt::format(R"("{}": "2000-01-01 00:00:00", "{}": "2999-01-01 00:00:00")", start, end);
    }
    static std::string Event(int eventIdx, std::string_view more = R"("_name": 1)") {
        return fmt::format(R"({{"_eventIdx": {}, {}, {}}})", eventIdx, Always("_eventStartTime", "_eventEndTime"),
                           more);
    }
    template <class Request, class Ack>
    void Fetch(const std::string& name, std::string Ack::* field, const std::string& text) {
        Ack ack;
        ack._result = AckParam::STATE_SUCCESS;
        ack.*field = text;
        Answer(name, ack);
        WebConnector::Instance().Add<Request>().Req();
        for (int i = 0; i < 20; ++i) Frame();
    }
    void FetchEvents(const std::string& text) {
        Fetch<WWWGetEventList>("GetEventList", &GetEventListAck::_strList, text);
    }
    std::vector<int> Listed(Button button = Button::normal) {
        std::vector<int> listed;
        for (auto& event : events.GetEventList(button)) listed.push_back(event->_eventIdx);
        return listed;
    }

    EventManager& events = EventManager::Instance();
};

TEST_F(EventListTest, InvalidEntriesAreSkippedAndInvalidListsChangeNothing) {
    FetchEvents(fmt::format(R"({{"_listEventBanner": [{}, {}, null, {}, {}]}})", Event(1), Event(2, R"("_name": "x")"),
                            Event(0), Event(3, R"("_orderNumber": 5)")));
    EXPECT_EQ(Listed(), (std::vector{3, 1}));
    EXPECT_EQ(log.Count("is left out"), 1);

    for (auto text : {"{", "[]", R"({"_listEventLogin": 3})"}) FetchEvents(text);
    EXPECT_EQ(Listed(), (std::vector{3, 1}));
    EXPECT_EQ(std::exchange(log.problems, {}).size(), 4u);

    FetchEvents("{}");
    EXPECT_TRUE(Listed().empty());
}

TEST_F(EventListTest, BannersAloneDoNotShowTheButtonOfSpecialEvents) {
    FetchEvents(fmt::format(R"({{"_listEventBanner": [{}]}})", Event(1, R"("_buttonType": 1, "_eventType": 1)")));
    EXPECT_FALSE(events.IsSpecialEventList());
    EXPECT_TRUE(events.CheckNew(Button::special));
    EXPECT_FALSE(events.CheckNew(Button::normal));

    FetchEvents(fmt::format(R"({{"_listEventLogin": [{}]}})", Event(1, R"("_buttonType": 1, "_eventType": 2)")));
    EXPECT_TRUE(events.IsSpecialEventList());
}

TEST_F(EventListTest, EventsAreRemovedByIndexAndRacesOnceFinished) {
    auto head = [](int eventIdx) { return Json::Read<EventHead>(Event(eventIdx)); };
    std::vector<EventTeamLevelData> races(2);
    std::vector<EventTeamLevelUserData> progress(2);
    for (int i : {0, 1}) {
        races[i]._eventIdx = progress[i]._eventIdx = i + 1;
        races[i]._rewardList.resize(2);
        progress[i]._rewardList = {{true}, {i == 0}};
    }
    events.SetEventList<EventTeamLevel>({head(1), head(2), head(3)}, races, progress);
    events.SetEventList<EventMission>({head(4), head(4)}, {});

    events.RemoveEventTeamLevel();
    EXPECT_EQ(Listed(), (std::vector{2, 3, 4, 4}));
    for (int eventIdx : {4, 2, 9}) events.RemoveEventList(eventIdx);
    EXPECT_EQ(Listed(), (std::vector{3, 4}));
}

TEST_F(EventListTest, AResponseWithoutHotTimesKeepsTheOldOnes) {
    const std::string group =
        fmt::format(R"([{{"_groupId": 4, "_dayOfWeek": 7, {}}}])", Always("_startTime", "_endTime"));
    for (auto text : {group.c_str(), "[]", ""}) {
        Fetch<WWWGetEventBuff>("GetEventBuff", &GetEventBuffAck::_strBuffGroupList, text);
        EXPECT_EQ(EventBuffManager::Instance().GetClientBuffGroupList().size(), 1u) << text;
    }
}

}  // namespace
