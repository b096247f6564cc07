#pragma once

#include <vector>

#include "base/time/DateTime.h"
#include "client/frame/windows/PopupPage.h"
#include "engine/objects/Ref.h"

class EventTab;
class UIButton;
struct MissionProgressData;

// The page of one mission in the events window. Tasks whose reward can be claimed come first.
class MissionView : public PopupPage {
public:
    void InitMissionView(int missionId, EventTab& tab);
    void UpdateMissionProgress();
    void UpdateView() override { UpdateMissionProgress(); }
    void Tick() override { UpdateRemainTimeLabel(); }
    void UpdateRemainTimeLabel();  // also leaves the page if the mission has ended

private:
    DateTime GetEndDate() const;
    std::vector<MissionProgressData> GetSortedTasks() const;
    void AllGet(UIButton& button);

    int _missionId = 0;
    Ref<EventTab> _eventTab;
};

// One task in a MissionView.
class MissionItem : public Component {
public:
    void Init(const MissionProgressData& task);

private:
    void GetBtn(UIButton& button);

    int _missionListId = 0;
};
