#pragma once

#include "engine/objects/Component.h"

// Marks an object whose labels move freely, such as a map or a battlefield. They may overlap each other or the edge of
// the screen, which the layout check in StepsTidy would otherwise report.
class Roaming : public Component {};
