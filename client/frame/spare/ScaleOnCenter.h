#pragma once

#include "client/frame/scrolling/ScaleOnCenterWrapContent.h"

// A ScaleOnCenterWrapContent for a grid in a scroll view. The farther a cell is from the middle, the farther back it is
// drawn.
class ScaleOnCenter : public ScaleOnCenterWrapContent {
public:
    // To be called when the cells have changed. With firstFocus, the first cell moves to the middle.
    static void UpdateScaleOnCenter(SceneObject& target, bool firstFocus);

protected:
    std::optional<Line> FindLine() const override;
    void Order(std::vector<Item>& items, const Item* nearest, int depth) const override;
    SceneObject* Face(SceneObject& item) const override;

private:
    void FocusFirst();
};
