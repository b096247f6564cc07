#pragma once

#include "engine/objects/Component.h"

// Fits the card, threads, pins, title and close button of Common/Piece/Dialog to the given size.
class WindowFrame : public Component {
public:
    void SetSize(Vec2 size);

    void Fields(FieldReader& fields) override;
    void Created() override { SetSize(_size); }

private:
    Vec2 _size{600, 480};
};
