#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/time/DateTime.h"
#include "tables/reading/ItemReward.h"

// What the rows of all tables name in the same way: art, goals, modifiers, rewards and hours of the day.

// A sprite of the widgets.
struct SpriteData {
    std::string _folder, _atlas, _image;

    bool IsActive() const { return !_image.empty(); }
};

// A hierarchy of objects that is copied into a scene.
struct TemplateData {
    std::string _folder, _template;

    bool IsActive() const { return !_template.empty(); }
};

struct TextureData {
    std::string _folder, _texture;
};

// A figure with its scale in a battle and in windows.
struct ResourceData {
    std::string _folder, _data;
    float _scale = 0, _uiScale = 0;
};

// Something that can be counted: reach `_value` under these conditions.
struct CriteriaData {
    int _type = 0;
    std::vector<int> _conditionList;
    int64_t _value = 0;

    int _condition1() const { return Condition(0); }
    int _condition2() const { return Condition(1); }

    // Whether what was counted under that first condition belongs here.
    bool IsCondition1(int condition) const;

private:
    int Condition(size_t index) const { return index < _conditionList.size() ? _conditionList[index] : 0; }
};

// A modifier of a stat, a price or a gain, for whoever meets its condition.
struct ContentsFunctionData {
    int _designId = 0;
    int _condition = 0;
    float _value = 0;
    float _valuePlus = 0;
};

// From two parallel lists, up to the end of the shorter one.
std::vector<ItemReward> MakeRewards(const std::vector<int>& itemIds, const std::vector<int64_t>& counts);

// A time of day; only its hour and minute count.
struct DateHour {
    DateTime _DateTime;

    static DateHour MinValue() { return {DateTime::MinValue}; }  // 00:00
    static DateHour MaxValue() { return {DateTime::MaxValue}; }  // 23:59

    int Hour() const { return _DateTime.Hour(); }
    int Minute() const { return _DateTime.Minute(); }
    DateTime On(DateTime day) const;
    friend bool operator==(DateHour a, DateHour b) { return a.Hour() == b.Hour() && a.Minute() == b.Minute(); }

    // Within one day, from the first second of the start to the last full second of the end. From 00:00 to 23:59 is
    // always; a window across midnight never.
    static bool IsActive(DateHour startHour, DateHour endHour, DateTime curTime);
};
