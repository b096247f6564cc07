#pragma once

#include "client/events/kinds/EventList.h"
#include "protocol/events/EventAccessData.h"
#include "protocol/events/EventBannerData.h"
#include "protocol/events/EventLoginData.h"
#include "protocol/events/EventRandomBoxData.h"
#include "protocol/events/EventTeamLevelData.h"

// When each kind of event has a tab, and when a mark. What may be claimed is said by their rows, for the server too.

class EventBanner : public EventOf<EventBannerData, EventUserData> {};

// A tab of missions as an event: it has no rows of its own, and is new until it was read. Nothing in the game lists
// one.
class EventMission : public EventOf<EventListData, EventUserData> {};

class EventLogin : public EventOf<EventLoginData, EventLoginUserData> {
public:
    bool IsActive() const override;

protected:
    bool HasNews() const override { return !_dataList.empty() && _userData.IsRewardState(); }
};

class EventTeamLevel : public EventOf<EventTeamLevelData, EventTeamLevelUserData> {
public:
    static int PlayersLevel();

    bool IsActive() const override;

protected:
    bool HasNews() const override;
};

class EventAccess : public EventOf<EventAccessData, EventAccessUserData> {
public:
    struct Step {
        Data row;
        Data::State state;
    };

    std::vector<Step> GetSteps() const;  // in their order, as they stand now

protected:
    bool HasNews() const override;
};

// While a box is left, it is new again on every day.
class EventRandomBox : public EventOf<EventRandomBoxData, EventRandomBoxUserData> {
public:
    const Data* GetEventRandomBox(int boxId) const;
    bool IsSoldOut(const Data& box) const;
    const Data* FirstOnSale() const;

    void SetRead() override;

protected:
    bool HasNews() const override;

private:
    std::string ReadKeyOfToday() const;
};
