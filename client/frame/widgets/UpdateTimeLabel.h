#pragma once

#include <string>

#include "base/EnumNames.h"
#include "base/time/DateTime.h"
#include "engine/objects/Component.h"

class UILabel;

// Shows on its label how much time is left until a moment of the game clock, in words or as a countdown.
class UpdateTimeLabel : public Component {
public:
    // Remain, Reset and Refresh show the time in words. Their labels change only when UpdateTime is called.
    NESTED_ENUM(eType, None, Remain, Reset, Refresh, currentTime, InstantShopTime, Size);

    // If the object already has this component, the type doesn't change.
    static UpdateTimeLabel& Add(SceneObject& obj, DateTime pivotTime, eType type);
    static void Remove(SceneObject& obj);  // removes the component; the text stays

    // Returns the id of the text for days, or 0 for a countdown. The ids for hours, minutes and seconds follow it.
    static int GetLanguageId(eType type);
    static std::string GetString(eType type, TimeSpan ts);

    void Init();
    virtual void UpdateTime();
    void UpdateSeconds(float ts) { _updateSeconds = ts; }  // seconds between updates of a countdown
    void ChangeOptionLanguageId(int id);                   // sets a text with a placeholder for the time
    void ChangeEndLanguageId(int id);                      // sets the text that Remain shows when the time is up

    void Update() override;

    eType _type = eType::Remain;
    DateTime _pivotTime;

protected:
    Ref<UILabel> _label;

private:
    enum Text { isOver = 57804 };

    float _updateSeconds = 10;
    float _seconds = 0;  // seconds until the next update
    int _optionLanguageId = 0;
    int _endLanguageId = isOver;
};
