#pragma once

#include "engine/objects/Component.h"

// Gives its label another font size if the game is played in Japanese.
class JapaneseFontSize : public Component {
public:
    void Fields(FieldReader& fields) override;
    void Created() override { SetSize(); }
    void SetSize();

    int _fontSize = 0;
};
