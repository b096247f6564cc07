#pragma once

#include <deque>

#include "engine/objects/Component.h"

class UILabel;

// Shows lines that are added one after the other, such as a log. The label grows with them. In a scroll view, the last
// line stays in sight unless the player has scrolled back.
class UITextList : public Component {
public:
    int mostLines = 100;  // beyond this, the oldest lines are dropped

    void Fields(FieldReader& fields) override;

    void Add(std::string text);
    void Clear();

private:
    void ShowLines();

    std::deque<std::string> _lines;
};
