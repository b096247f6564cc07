#pragma once

#include "client/connection/WebConnector.h"
#include "client/events/EventManager.h"
#include "client/events/PopupEvent.h"
#include "client/events/kinds/EventKinds.h"
#include "client/events/pages/EventView.h"

// Base of the pages for one kind of event. A new list from the server may replace the event at any time, so the page
// looks it up again by id before it draws or sends anything.
template <class Kind>
class EventPage : public EventView {
public:
    void GetData() final {
        _eventList = EventManager::Instance().GetEvent<Kind>(_id);
        if (!_eventList) PopupEvent::EndEvent();
    }
    void UpdateView() final {
        EventView::UpdateView();
        if (_eventList && _eventList->GetEventData()) Draw();
    }
    void UpdateRemainTimeLabel() override {
        if (_eventList) Popup().ShowRemainTime(_eventList->_eventEndTime);
    }

protected:
    virtual void Draw() = 0;  // UpdateView only calls this if the event has rows

    PopupEvent& Popup() const { return _eventTab->Popup(); }
    // Looks the event up again and returns its first row, or null if the event is gone or has no rows.
    const typename Kind::Data* FreshData() {
        GetData();
        return _eventList ? _eventList->GetEventData() : nullptr;
    }
    // Sends one request at a time: a second claim of the same reward would be refused and end the session.
    template <class Request>
    void Send(UIButton& button, auto fill) {
        if (WebConnector::Instance().IsReq<Request>()) return;
        auto& request = WebConnector::Instance().Add<Request>();
        request.GetReq()._eventIdx = _id;
        fill(request.GetReq());
        request.Req(button);
    }

    Shared<Kind> _eventList;
};
