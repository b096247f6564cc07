#pragma once

#include "client/events/pages/EventPage.h"

// The page of the boxes: one of them is chosen, and shows its prices and what may be in it.
class EventViewRandomBox : public EventPage<EventRandomBox> {
public:
    void InitView(int id, EventTab& tab) override;
    void NextSelect();  // another box, when the chosen one is sold out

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
