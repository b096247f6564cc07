#pragma once

#include "engine/objects/Component.h"

// Marks where a scene keeps what stands for the server. It does nothing itself.
class DummyServer : public Component {};
