#pragma once

#include "engine/objects/Component.h"

// Scales the map in the scroll view below its object, as a camera would: the narrower the field of view, the larger the
// map.
class MapCamera : public Component {
public:
    void Fields(FieldReader& fields) override;

    float FieldOfView() const { return _fieldOfView; }  // in degrees
    void SetFieldOfView(float fieldOfView);

    void Created() override { SetFieldOfView(_fieldOfView); }

private:
    static constexpr float wholeView = 45;  // field of view that shows the map in its original size

    float _fieldOfView = wholeView;
};
