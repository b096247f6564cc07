#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// Content of a scroll view that can have any length but uses only a few row objects. A row that leaves the view on one
// side comes back on the other and is filled with new content. Rows are numbered 0, -1, -2 downwards and 0, 1, 2 to the
// right.
class UIWrapContent : public Component {
public:
    float itemSize = 100;  // distance from one row to the next
    int lowest = 0, highest = 0;

    Callback<void(SceneObject& row)> onMade;                       // called for each new row, before it is first filled
    Callback<void(SceneObject& row, int slot, int index)> onFill;  // `slot` is the row's index among the children

    void Fields(FieldReader& fields) override;

    // Takes this object's children as rows, lays them out for the part now in view and fills them all.
    void Rebuild();

    Rect Extent() const;  // of all rows from `lowest` to `highest`, along the scroll axis

    // Runs after the springs that move the view.
    static constexpr AnimationStage Stage = AnimationStage::Skeleton;
    void Animate() override;

private:
    struct Row {
        Ref<SceneObject> object;
        int index;
    };

    bool IsAcross() const;
    int FirstSeen() const;
    void Lay(int first, bool fillsAll);

    std::vector<Row> _rows;
    int _first = 0;  // how many rows come before the first one laid out
};
