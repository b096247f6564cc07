#pragma once

#include "engine/objects/Component.h"

// Marks an object whose labels go where they will, such as a map or a battlefield: they may cross each other and the
// screen's edge, which a proof-reader of the screen would else complain of.
class Roaming : public Component {};
