#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

class EventTab;

// A page in the window of events.
class EventView : public Component {
public:
    virtual void GetData() {}
    virtual void InitView(int id, EventTab& tab);
    virtual void UpdateView();
    virtual void UpdateRemainTimeLabel() {}
    virtual void Tick() { UpdateRemainTimeLabel(); }  // once a second

protected:
    int _id = 0;  // of its event
    Ref<EventTab> _eventTab;

private:
    void ShowPicture(const std::string& url);
};
