#pragma once

#include "client/events/kinds/EventList.h"
#include "protocol/events/EventAccessData.h"
#include "protocol/events/EventBannerData.h"
#include "protocol/events/EventLoginData.h"
#include "protocol/events/EventRandomBoxData.h"
#include "protocol/events/EventTeamLevelData.h"

// Each kind of event decides when it has a tab and when the tab is marked as new. Which rewards can be claimed is
// decided by the data records, which the server uses too.

class EventBanner : public EventOf<EventBannerData, EventUserData> {};

// A missions tab listed as an event: it has no rows of its own and counts as new until it is read. The game never
// creates one at present.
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

    std::vector<Step> GetSteps() const;  // in display order, with their current state

protected:
    bool HasNews() const override;
};

// Marked as new once a day, as long as any box is still for sale.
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
