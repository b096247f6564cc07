#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// The content of a scroll view that is as long as one likes and has only a few rows: one that leaves the view on one
// side comes back on the other and is filled anew. Downwards rows count 0, -1, -2 ..., to the right 0, 1, 2 ...
class UIWrapContent : public Component {
public:
    float itemSize = 100;  // from one row to the next
    int lowest = 0, highest = 0;

    Callback<void(SceneObject& row)> onMade;                       // for each new row, before it is first filled
    Callback<void(SceneObject& row, int slot, int index)> onFill;  // the slot is the row's place among the children

    void Fields(FieldReader& fields) override;

    // Takes its children as rows, lays them out for what is seen now and fills them all.
    void Rebuild();

    Rect Extent() const;  // of all rows there could be, along the way that they move

    // After the springs that move the view.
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
    int _first = 0;  // how many rows there are before the first one that is laid out
};
