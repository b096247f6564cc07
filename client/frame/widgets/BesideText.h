#pragma once

#include "engine/objects/Component.h"

// An icon that stands before its neighbour "Label", the two as one group in the middle of their parent, however long
// the text is in the player's language:  <BesideText/>  or, where the neighbour has another name, <BesideText
// label="Price"/>
class BesideText : public Component {
public:
    void Fields(FieldReader& fields) override;
    void Enabled() override;

private:
    void Align();

    std::string _label = "Label";
    bool _isWaitingForDraw = false;
};
