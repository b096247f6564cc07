#include "client/frame/spare/DrawBoxLine.h"

#include "engine/input/BoxCollider.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILine.h"

void DrawBoxLine::Fields(FieldReader& fields) {
    fields("color", color);
}

void DrawBoxLine::Created() {
    _line = Object().GetOrAdd<UILine>();
    _line->SetColor(color);
}

void DrawBoxLine::DrawLine(const BoxCollider& inCollider) {
    Rect box = inCollider.WorldBounds();
    std::vector<Vec2> corners{box.min, {box.min.x, box.max.y}, box.max, {box.max.x, box.min.y}, box.min};
    for (Vec2& corner : corners) corner = Object().World().Inverse().Point(corner);
    _line->SetPoints(std::move(corners));
}

void DrawBoxLine::ShowLine(bool isShow) {
    _line->SetEnabled(isShow);
}
