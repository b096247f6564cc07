#pragma once

#include <string>

#include "client/frame/windows/PopupPage.h"
#include "engine/objects/Ref.h"

class EventTab;

// Base of the event pages and of the passes page.
class EventView : public PopupPage {
public:
    virtual void GetData() {}
    virtual void InitView(int id, EventTab& tab);
    void UpdateView() override;
    virtual void UpdateRemainTimeLabel() {}
    void Tick() override { UpdateRemainTimeLabel(); }

protected:
    int _id = 0;  // the event's index
    Ref<EventTab> _eventTab;

private:
    void ShowPicture(const std::string& url);
};
