#pragma once

#include "client/frame/scrolling/ScaleOnCenterWrapContent.h"

// A ScaleOnCenterWrapContent for a grid in a scroll view. The farther out a cell is, the farther behind it stands.
class ScaleOnCenter : public ScaleOnCenterWrapContent {
public:
    // Its cells are others now. The first one may be brought to the middle.
    static void UpdateScaleOnCenter(SceneObject& target, bool firstFocus);

protected:
    std::optional<Line> FindLine() const override;
    void Order(std::vector<Item>& items, const Item* nearest, int depth) const override;
    SceneObject* Face(SceneObject& item) const override;

private:
    void FocusFirst();
};
