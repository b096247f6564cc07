#pragma once

#include "tables/PlayerCondition.h"
#include "tables/missions/OwnClock.h"
#include "tables/reading/StepTable.h"

// A board of tasks in an event: when it is there, for whom, and in which tab. Its tasks are DesignMissionList.
struct DesignMissionData : PlayerCondition, OwnClock {
    enum class CategoryType { Normal, Special = 2, Guild = 99 };
    enum class ReplayType { None, Daily, Weekly };

    int _id = 0;
    int _eventGroup = 0;
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;
    CategoryType _category{};
    int _order = 0;
    int _buttonName = 0;  // on its tab
    int _name = 0;
    ReplayType _replay{};
    int _stepGroup = 0, _step = 0;
    int _location = 0;  // 0 in the normal window of events, 1 in the special one
    SpriteData _sprite;
    int _limitedServer = 0;  // 0 for all servers

    // No rule reads these.
    std::string _templateName, _rewardTemplateName;
    int _mailBoxID = 0;
    int _missionListCount = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _eventGroup, _startDate, _endDate, _conditionType, _conditionValue, _order, _category,
                    _buttonName, _name, _replay, _stepGroup, _step, _location, _timeLimit, _dayLimit, _forcedEnd,
                    _limitedServer, _missionListCount);
        f.Sprite("folder", "atlas", "image", self._sprite);
        f("prefabName", self._templateName);
        f("rewardPrefabName", self._rewardTemplateName);
        f("mailboxID", self._mailBoxID);
    }

    bool IsOfSpecialEvent() const { return _location == 1; }
    // With an end after 1970 that end counts, else the row's.
    bool IsOpenTime(DateTime curTime, DateTime endDate = DateTime::UnixEpoch) const;
    bool CheckCondition() const { return _conditionType != ConditionType::Guide && PlayerCondition::CheckCondition(); }
    bool IsPeriodOver(DateTime start, DateTime now) const;  // then a daily or weekly board starts anew
    bool FollowsItsStep() const;  // the first step, or the player has completed the one before
};

// All lists are sorted by order.
class DesignMission : public StepTable<DesignMissionData> {
public:
    // Open now for the player, with the step before completed; of one category or of all.
    std::vector<Row<Data>> GetMissionList(std::optional<Data::CategoryType> category = {}) const;
    std::vector<Row<Data>> GetMissionListAtAnytime(const std::vector<int>& ids, DateTime curTime,
                                                   int serverNumber = 0) const;
    // What a player who logs in is offered whatever he has reached.
    std::vector<Row<Data>> GetMissionListAtLogin(DateTime curTime, int serverNumber = 0) const;
    // Daily and weekly ones.
    std::vector<Row<Data>> GetDailyMissionList(DateTime curTime) const;

    // Leaves only the missions of that server.
    void SetDataToServer(int selectedServer);

protected:
    bool CheckRow(Data& row) override;
    void CalcRepeatedRow(Data& row) override;
};
