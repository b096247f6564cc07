#pragma once

#include "engine/objects/Component.h"

// An icon that stands before its sibling "Label". The two are centred in their parent as one group, however long the
// text is in the player's language. In a template: <BesideText/>, or <BesideText label="Price"/> if the sibling has
// another name.
class BesideText : public Component {
public:
    void Fields(FieldReader& fields) override;
    void Enabled() override;

private:
    void Align();

    std::string _label = "Label";
    bool _isWaitingForDraw = false;
};
