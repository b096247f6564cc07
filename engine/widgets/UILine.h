#pragma once

#include <vector>

#include "engine/widgets/UIWidget.h"

// A line through points in local coordinates, in the widget's colour:  <line points="0 0 40 10 80 0" width="4"/>
class UILine : public UIWidget {
public:
    UILine() { SetSize({}); }

    void Fields(FieldReader& fields) override;

    void SetPoints(std::vector<Vec2> points) { _points = std::move(points); }
    void SetLineWidth(float width) { _width = width; }

    void Draw(Canvas& canvas, const Color& color) override;

private:
    std::vector<Vec2> _points;
    float _width = 1;
};
