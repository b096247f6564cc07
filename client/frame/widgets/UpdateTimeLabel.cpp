#include "client/frame/widgets/UpdateTimeLabel.h"

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"

namespace {

// The ids of the texts for days. Each is followed by the ids for hours, minutes and seconds.
enum Text { daysLeft = 55712, daysToNewRound = 57508, daysToNewGoods = 55630 };

}  // namespace

UpdateTimeLabel& UpdateTimeLabel::Add(SceneObject& obj, DateTime pivotTime, eType type) {
    auto* label = obj.Get<UpdateTimeLabel>();
    if (!label) {
        label = &obj.Add<UpdateTimeLabel>();
        label->_type = type;
    }
    label->Init();
    label->_pivotTime = pivotTime;
    label->UpdateTime();
    return *label;
}

void UpdateTimeLabel::Remove(SceneObject& obj) {
    if (auto* label = obj.Get<UpdateTimeLabel>()) label->Component::Remove();
}

int UpdateTimeLabel::GetLanguageId(eType type) {
    switch (type) {
        case eType::Remain: return daysLeft;
        case eType::Reset: return daysToNewRound;
        case eType::Refresh: return daysToNewGoods;
        default: return 0;
    }
}

std::string UpdateTimeLabel::GetString(eType type, TimeSpan ts) {
    int id = GetLanguageId(type);
    if (id == 0) {
        auto part = [](int value) { return std::max(value, 0); };
        return FormatText("{0:00}:{1:00}:{2:00}", part(static_cast<int>(ts.TotalHours())), part(ts.Minutes()),
                          part(ts.Seconds()));
    }
    constexpr double maxDays = 31;
    if (ts.TotalDays() > maxDays) return {};
    // Exactly one day is shown as 24 hours.
    for (double amount : {ts.TotalDays(), ts.TotalHours(), ts.TotalMinutes(), ts.TotalSeconds()}) {
        if (amount > 1) return FormatText(TableManager::String(id), static_cast<int>(amount));
        ++id;
    }
    return {};
}

void UpdateTimeLabel::Init() {
    _label = Object().Get<UILabel>();
}

void UpdateTimeLabel::UpdateTime() {
    if (!_label || _pivotTime == DateTime::MinValue) return;
    TimeSpan left = _pivotTime - Util::GetCurrentTime();
    std::string text = GetString(_type, left);
    if (!text.empty() && _optionLanguageId > 0) text = FormatText(TableManager::String(_optionLanguageId), text);
    if (text.empty() && _type == eType::Remain && left.TotalSeconds() <= 0) text = TableManager::String(_endLanguageId);
    _label->SetText(text);
}

void UpdateTimeLabel::ChangeOptionLanguageId(int id) {
    _optionLanguageId = id;
    if (id > 0) UpdateTime();
}

void UpdateTimeLabel::ChangeEndLanguageId(int id) {
    _endLanguageId = id;
    if (id > 0) UpdateTime();
}

void UpdateTimeLabel::Update() {
    if (_type <= eType::Refresh) return;
    if (_type == eType::Size) {
        if (_label) _label->SetText("");
        return;
    }
    if (_seconds <= 0) {
        UpdateTime();
        _seconds = _updateSeconds;
    }
    _seconds -= Time::Delta();
}
