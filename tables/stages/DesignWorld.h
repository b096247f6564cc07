#pragma once

#include "tables/reading/TableBase.h"

// A world of stages: its map, what unlocks it, when it is open and how lists show it.
struct DesignWorldData {
    enum class WorldType { Normal, Grade, Research, Week, Event, Max };
    // Decides which class shows the map.
    enum class WorldMakeType { None, World, Tower, Fragment, Trial, World2D, EventOneStage, Max };
    enum class WorldEvent { Normal, TimeEvent, Daliy, Advent };
    enum class EventOpenCondition { None, CreateTime, WorldClear, EnterWorld, Max };
    enum class ClearLimit { None, Account, Daily, Weekly };

    // Whether the world is open, and the weekday and hours that apply. `dayOfWeek` is -1 if the world is open on every
    // day, and the hours are empty if it stays open until the end of the day.
    struct ActiveTime {
        bool isActive = false;
        int dayOfWeek = -1;
        std::optional<DateHour> startHour = {}, endHour = {};

        explicit operator bool() const { return isActive; }
    };

    int _id = 0;
    WorldType _worldType{};
    WorldMakeType _worldMakeType{};
    int _name = 0;
    int _order = 0;

    // On the map of worlds
    float _x = 0, _y = 0;
    SpriteData _sprite;
    int _effect = 0;

    // Its own map
    bool _focusStage = false;  // the map opens at the first stage, unless the last battle was in this world
    TextureData _background;
    TemplateData _worldTemplate;  // the land of a World, the layout of a World2D
    TemplateData _towerDecoTop, _towerDecoBottom;

    int _openWorld = 0;  // the stage that unlocks the world; 0 for none
    ClearLimit _clearLimit{};
    int64_t _clearLimitCount = 0;
    int _rewardItemType = 0;  // reward for clearing the whole world
    int _rewardItemValue = 0;

    // When it is open
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;
    std::vector<int> _openDayOfWeek;         // 0 is Sunday; empty means every day
    std::string _strStartHour, _strEndHour;  // daily opening hours
    // The opening hours, parsed. Text that isn't a time, such as "0", means all day. If the columns are empty, the
    // world is only open to players who are registered for it.
    std::vector<DateHour> _startHour, _endHour;
    EventOpenCondition _eventOpenCondition{};
    int _eventOpenValue = 0;
    int _timeLimit = 0, _dayLimit = 0;  // hours or days for which it stays open after a player is registered

    // How the schedule and the dungeon gate show the world
    int _schedule = 0;
    int _scheduleShowTime = 0;  // how many days before its next opening the schedule lists the world
    std::vector<int> _majorReward;
    bool _isRanking = false;
    int _dungeonGateCategory = 0;
    int _dungeonGateName = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _worldType, _worldMakeType, _name, _dungeonGateName, _x, _y, _order, _focusStage, _effect,
                    _openWorld, _clearLimit, _clearLimitCount, _rewardItemType, _rewardItemValue, _startDate, _endDate,
                    _eventOpenCondition, _eventOpenValue, _timeLimit, _dayLimit, _schedule, _scheduleShowTime,
                    _majorReward, _dungeonGateCategory);
        f.Sprite("folder", "atlas", "image", self._sprite);
        f.Texture("backGroundFolder", "backGroundImage", self._background);
        f("startTime", self._strStartHour);
        f("endTime", self._strEndHour);
        f("openDay", self._openDayOfWeek);
        f.Template("decoFolder", "decoImage", self._towerDecoTop);
        f.Template("endFolder", "endImage", self._towerDecoBottom);
        f.Flag1("isRanking", self._isRanking);
        f.Template("prefabFolder", "prefabName", self._worldTemplate);
    }

    bool IsTrial() const { return _worldMakeType == WorldMakeType::Trial; }
    bool HasDates() const { return _startDate != DateTime::MinValue && _endDate != DateTime::MaxValue; }
    bool IsTimeWorld() const { return _strStartHour.size() > 1 && _strEndHour.size() > 1; }
    bool IsAutoAdvance() const;  // whether a battle can continue with the next stage automatically
    WorldEvent GetWorldEvent() const;

    // The time for which the world is open to a player after registration, but never beyond its end date. A limit in
    // days takes precedence over one in hours, and the day of the registration isn't counted.
    bool HasPersonalTimeLimit() const { return _timeLimit > 0 || _dayLimit > 0; }
    DateTime GetPersonalEnd(DateTime registrationTime) const;

    // Returns whether the world is open. If `registrationTime` is given, the player's own time limit applies; otherwise
    // the weekdays and opening hours do.
    ActiveTime IsActiveTime(DateTime curTime, std::optional<DateTime> registrationTime = {}) const;

    // Return whether the player meets the condition that opens an event world, and whether entering a certain world
    // opens it. CheckWorld also requires that this world is unlocked, because otherwise the player's time would run out
    // while it is still locked.
    bool CheckCondition() const;
    bool CheckWorld(int enteredWorldId) const;

private:
    ActiveTime CheckHour(DateTime curTime) const;
};

class DesignWorld : public Table<DesignWorldData> {
public:
    // Returns whether the player has cleared the stage that unlocks a world, if there is one.
    static bool IsOpen(int worldId);

    std::vector<Row<Data>> GetOpenConditionList() const;
    // Returns the worlds that are unlocked by clearing a stage.
    const std::vector<int>& FindOpenWorldFromStageId(int stageId) const { return Find(_dicOpenWorld, stageId); }
    // Returns the smallest and the largest id of a type; Max means all types. The range is empty if there is no such
    // world.
    std::pair<int, int> GetWorldIdRange(Data::WorldType worldType) const;

protected:
    bool CheckRow(Data& row) override;
    void CalcRow(Data& row) override;

private:
    std::unordered_map<int, std::vector<int>> _dicOpenWorld;  // keyed by the id of the stage that unlocks the worlds
};

// A tab in a list of worlds.
struct DesignWorldTabData {
    int _id = 0;
    int _order = 0;
    int _name = 0;

    COLUMNS(_id, _order, _name)
};
class DesignWorldSchedule : public Table<DesignWorldTabData> {};
class DesignDungeonGateCategory : public Table<DesignWorldTabData> {};
