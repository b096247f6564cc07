#pragma once

#include "tables/reading/TableBase.h"

// A world of stages: its map, what opens it, when it is open and how it is listed.
struct DesignWorldData {
    enum class WorldType { Normal, Grade, Research, Week, Event, Max };
    enum class WorldMakeType { None, World, Tower, Fragment, Trial, World2D, EventOneStage, Max };  // who draws its map
    enum class WorldEvent { Normal, TimeEvent, Daliy, Advent };
    enum class EventOpenCondition { None, CreateTime, WorldClear, EnterWorld, Max };
    enum class ClearLimit { None, Account, Daily, Weekly };

    // Whether the world is open, with the weekday and the hours that say so. No weekday is -1, and a window until the
    // end of the day has no hours.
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
    bool _focusStage = false;  // opens at the last battle
    TextureData _background;
    TemplateData _worldTemplate;  // the land of a World, the layout of a World2D
    TemplateData _towerDecoTop, _towerDecoBottom;

    int _openWorld = 0;  // the stage that opens it; 0 for none
    ClearLimit _clearLimit{};
    int64_t _clearLimitCount = 0;
    int _rewardItemType = 0;  // for clearing all of it
    int _rewardItemValue = 0;

    // When it is open
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;
    std::vector<int> _openDayOfWeek;             // Sunday is 0; none stands for every day
    std::string _strStartHour, _strEndHour;      // daily windows
    std::vector<DateHour> _startHour, _endHour;  // the same; a world without any opens only by a registration
    EventOpenCondition _eventOpenCondition{};
    int _eventOpenValue = 0;
    int _timeLimit = 0, _dayLimit = 0;  // hours or days that it stays open for a player who was registered

    // In the lists of worlds
    int _schedule = 0;
    int _scheduleShowTime = 0;  // days ahead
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
    bool IsAutoAdvance() const;  // a battle may go on to the next stage by itself
    WorldEvent GetWorldEvent() const;

    // The time that it gives a player from his registration on, within its dates. Days go before hours, and the day of
    // the registration comes on top.
    bool HasOwnClock() const { return _timeLimit > 0 || _dayLimit > 0; }
    DateTime GetOwnEnd(DateTime registrationTime) const;

    // With the time of the player's registration the limits count, else weekdays and hours.
    ActiveTime IsActiveTime(DateTime curTime, std::optional<DateTime> registrationTime = {}) const;

    // Whether the player meets the condition that opens an event world, and whether entering that world opens it. The
    // second waits until this world's own stage is cleared, or the player's time would run while it is still locked.
    bool CheckCondition() const;
    bool CheckWorld(int enteredWorldId) const;

private:
    ActiveTime CheckHour(DateTime curTime) const;
};

class DesignWorld : public Table<DesignWorldData> {
public:
    // Whether the player has cleared the stage that opens the world, if there is one.
    static bool IsOpen(int worldId);

    std::vector<Row<Data>> GetOpenConditionList() const;
    // The worlds that clearing the stage opens.
    const std::vector<int>& FindOpenWorldFromStageId(int stageId) const { return Find(_dicOpenWorld, stageId); }
    // The smallest and largest id; Max stands for all worlds. Without a world the range is empty.
    std::pair<int, int> GetWorldIdRange(Data::WorldType worldType) const;

protected:
    bool CheckRow(Data& row) override;
    void CalcRow(Data& row) override;

private:
    std::unordered_map<int, std::vector<int>> _dicOpenWorld;  // by stage
};

// A tab of a list of worlds.
struct DesignWorldTabData {
    int _id = 0;
    int _order = 0;
    int _name = 0;

    COLUMNS(_id, _order, _name)
};
class DesignWorldSchedule : public Table<DesignWorldTabData> {};
class DesignDungeonGateCategory : public Table<DesignWorldTabData> {};
