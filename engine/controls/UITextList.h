#pragma once

#include <deque>

#include "engine/objects/Component.h"

class UILabel;

// Lines that come one after the other, such as a log. Its label grows with them; in a scroll view the last line stays
// in sight unless the player has scrolled back.
class UITextList : public Component {
public:
    int mostLines = 100;  // the oldest ones go

    void Fields(FieldReader& fields) override;

    void Add(std::string text);
    void Clear();

private:
    void ShowLines();

    std::deque<std::string> _lines;
};
