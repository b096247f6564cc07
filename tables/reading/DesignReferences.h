#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/time/DateTime.h"
#include "tables/reading/ItemReward.h"

// Types that rows of many tables use: references to art, goals, modifiers, rewards and times of day.

// A sprite for widgets.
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

// A figure, either a skeleton or a sprite, and its scale in battles and in windows.
struct ResourceData {
    std::string _folder, _data;
    float _scale = 0, _uiScale = 0;
};

// A goal: count something under these conditions until `_value` is reached.
struct CriteriaData {
    int _type = 0;
    std::vector<int> _conditionList;
    int64_t _value = 0;

    int _condition1() const { return Condition(0); }
    int _condition2() const { return Condition(1); }

    // Returns whether something counted under this first condition contributes to the goal.
    bool IsCondition1(int condition) const;

private:
    int Condition(size_t index) const { return index < _conditionList.size() ? _conditionList[index] : 0; }
};

// A modifier of a stat, price or gain. It applies only where its condition is met.
struct ContentsFunctionData {
    int _designId = 0;
    int _condition = 0;
    float _value = 0;
    float _valuePlus = 0;
};

// Combines item ids with their counts. If one list is longer, its extra entries are ignored.
std::vector<ItemReward> MakeRewards(const std::vector<int>& itemIds, const std::vector<int64_t>& counts);

// A time of day. Only the hour and minute of `_DateTime` are used.
struct DateHour {
    DateTime _DateTime;

    static DateHour MinValue() { return {DateTime::MinValue}; }  // 00:00
    static DateHour MaxValue() { return {DateTime::MaxValue}; }  // 23:59

    int Hour() const { return _DateTime.Hour(); }
    int Minute() const { return _DateTime.Minute(); }
    DateTime On(DateTime day) const;
    friend bool operator==(DateHour a, DateHour b) { return a.Hour() == b.Hour() && a.Minute() == b.Minute(); }

    // Returns whether `curTime` is between the two times of the same day, up to second 59 of the last minute. From
    // 00:00 to 23:59 means always, and a range across midnight is never active.
    static bool IsActive(DateHour startHour, DateHour endHour, DateTime curTime);
};
