#pragma once

#include "tables/PlayerCondition.h"
#include "tables/missions/PersonalTimeLimit.h"
#include "tables/reading/StepTable.h"

// A mission: a board of tasks in an event. Defines when, for whom and in which tab it is shown. DesignMissionList
// contains the tasks.
struct DesignMissionData : PlayerCondition, PersonalTimeLimit {
    enum class CategoryType { Normal, Special = 2, Guild = 99 };
    enum class ReplayType { None, Daily, Weekly };

    int _id = 0;
    int _eventGroup = 0;
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;
    CategoryType _category{};
    int _order = 0;
    int _buttonName = 0;  // text on the tab
    int _name = 0;
    ReplayType _replay{};
    int _stepGroup = 0, _step = 0;
    int _location = 0;  // 0: normal event window; 1: special event window
    SpriteData _sprite;
    int _limitedServer = 0;  // 0 for all servers

    // Loaded, but not used by any rule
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
    // If `endDate` is after 1970, it replaces the row's own end.
    bool IsOpenTime(DateTime curTime, DateTime endDate = DateTime::UnixEpoch) const;
    bool CheckCondition() const { return _conditionType != ConditionType::Guide && PlayerCondition::CheckCondition(); }
    bool IsPeriodOver(DateTime start, DateTime now) const;  // whether a daily or weekly mission has to be reset
    bool IsPreviousStepCompleted() const;  // whether it is the first step or the player has completed the previous one
};

// The functions below return lists sorted by `_order`.
class DesignMission : public StepTable<DesignMissionData> {
public:
    // Returns the missions that are open to the player now and whose previous step is completed, from one category or
    // from all.
    std::vector<Row<Data>> GetMissionList(std::optional<Data::CategoryType> category = {}) const;
    std::vector<Row<Data>> GetMissionListAtAnytime(const std::vector<int>& ids, DateTime curTime,
                                                   int serverNumber = 0) const;
    // Returns the missions offered at login: those whose condition doesn't depend on the player's progress.
    std::vector<Row<Data>> GetMissionListAtLogin(DateTime curTime, int serverNumber = 0) const;
    // Returns the daily and weekly missions.
    std::vector<Row<Data>> GetDailyMissionList(DateTime curTime) const;

    // Keeps only the missions that exist on this server.
    void SetDataToServer(int selectedServer);

protected:
    bool CheckRow(Data& row) override;
    void CalcRepeatedRow(Data& row) override;
};
