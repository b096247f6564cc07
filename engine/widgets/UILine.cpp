#include "engine/widgets/UILine.h"

#include "engine/drawing/Canvas.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"

void UILine::Fields(FieldReader& fields) {
    UIWidget::Fields(fields);
    std::vector<float> numbers;
    fields("points", numbers);
    fields("width", _width);
    for (size_t i = 0; i + 1 < numbers.size(); i += 2) _points.push_back({numbers[i], numbers[i + 1]});
}

void UILine::Draw(Canvas& canvas, const Color& color) {
    const Affine& world = Object().World();
    std::vector<Vec2> points;
    for (Vec2 point : _points) points.push_back(world.Point(point));
    canvas.DrawLine(points, _width * world.up.Length(), color);
}
