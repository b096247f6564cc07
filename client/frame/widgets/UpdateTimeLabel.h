#pragma once

#include <string>

#include "base/EnumNames.h"
#include "base/time/DateTime.h"
#include "engine/objects/Component.h"

class UILabel;

// On a label: how long it is until a moment of the game clock, in words or as a clock that runs down.
class UpdateTimeLabel : public Component {
public:
    // Words: Remain, Reset and Refresh. Those labels change only when they are told to.
    NESTED_ENUM(eType, None, Remain, Reset, Refresh, currentTime, InstantShopTime, Size);

    // One that the object has keeps its type.
    static UpdateTimeLabel& Add(SceneObject& obj, DateTime pivotTime, eType type);
    static void Remove(SceneObject& obj);  // the text stays

    static int GetLanguageId(eType type);  // of the text for days; hours, minutes and seconds follow
    static std::string GetString(eType type, TimeSpan ts);

    void Init();
    virtual void UpdateTime();
    void UpdateSeconds(float ts) { _updateSeconds = ts; }  // how often a clock looks at the time
    void ChangeOptionLanguageId(int id);                   // a text that the time is put into
    void ChangeEndLanguageId(int id);                      // what Remain says when the time is over

    void Update() override;

    eType _type = eType::Remain;
    DateTime _pivotTime;

protected:
    Ref<UILabel> _label;

private:
    enum Text { isOver = 57804 };

    float _updateSeconds = 10;
    float _seconds = 0;  // until it looks again
    int _optionLanguageId = 0;
    int _endLanguageId = isOver;
};
