#pragma once

#include "client/events/pages/EventPage.h"

// The page of a random box event. For the selected box, it shows the prices and the possible contents.
class EventViewRandomBox : public EventPage<EventRandomBox> {
public:
    void InitView(int id, EventTab& tab) override;
    void NextSelect();  // selects another box if the selected one is sold out

private:
    using Box = EventRandomBox::Data;

    void Draw() override;
    void DrawBoxes();
    void DrawPrices(const Box& box);
    void DrawContents(const Box& box);
    void SelectRandomBox(int boxId);
    void Buy(int place, UIButton& button);

    int _selectRandomBox = 0;
};
