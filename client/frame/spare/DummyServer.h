#pragma once

#include "engine/objects/Component.h"

// Marks the place where a scene keeps the objects that stand in for the server. The component itself does nothing.
class DummyServer : public Component {};
