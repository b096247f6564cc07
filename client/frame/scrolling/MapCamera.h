#pragma once

#include "engine/objects/Component.h"

// Looks at the map in the scroll view below its object. The narrower its field of view, the nearer the map.
class MapCamera : public Component {
public:
    void Fields(FieldReader& fields) override;

    float FieldOfView() const { return _fieldOfView; }  // in degrees
    void SetFieldOfView(float fieldOfView);

    void Created() override { SetFieldOfView(_fieldOfView); }

private:
    static constexpr float wholeView = 45;  // shows the map in its own size

    float _fieldOfView = wholeView;
};
