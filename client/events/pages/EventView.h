#pragma once

#include <string>

#include "client/frame/windows/PopupPage.h"
#include "engine/objects/Ref.h"

class EventTab;

// The page of an event, or of the passes.
class EventView : public PopupPage {
public:
    virtual void GetData() {}
    virtual void InitView(int id, EventTab& tab);
    void UpdateView() override;
    virtual void UpdateRemainTimeLabel() {}
    void Tick() override { UpdateRemainTimeLabel(); }

protected:
    int _id = 0;  // of its event
    Ref<EventTab> _eventTab;

private:
    void ShowPicture(const std::string& url);
};
