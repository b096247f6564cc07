#pragma once

#include "base/EnumNames.h"
#include "engine/objects/Component.h"

// Arranges its children in lines of equal cells, from left to right and from top to bottom, when it is created and
// whenever Reposition is called. Hidden children don't take up a cell.
class UIGrid : public Component {
public:
    NESTED_ENUM(Arrangement, Horizontal, Vertical);

    Arrangement arrangement = Arrangement::Horizontal;  // the direction of a line
    float cellWidth = 100, cellHeight = 100;
    int maxPerLine = 0;  // 0 for a single line
    // Which cell has its centre at the object's position: 0 is the left or bottom one, 1 the right or top one.
    Vec2 pivot{0, 1};

    void Fields(FieldReader& fields) override;

    std::vector<SceneObject*> ChildList() const;  // the children that take up a cell
    void Reposition();

    void Created() override { Reposition(); }
};
