#pragma once

#include "base/EnumNames.h"
#include "engine/objects/Component.h"

// Lays its children out in lines of equal cells, from left to right and from top to bottom, when it is told to and when
// a template has made it. Hidden children take no place.
class UIGrid : public Component {
public:
    NESTED_ENUM(Arrangement, Horizontal, Vertical);

    Arrangement arrangement = Arrangement::Horizontal;  // of a line
    float cellWidth = 100, cellHeight = 100;
    int maxPerLine = 0;  // 0: all in one line
    Vec2 pivot{0, 1};    // which point of the whole stands at the grid's place: 0 is left or bottom, 1 right or top

    void Fields(FieldReader& fields) override;

    std::vector<SceneObject*> ChildList() const;  // those that take a place
    void Reposition();

    void Created() override { Reposition(); }
};
