#pragma once

#include <string>

#include "base/Shared.h"

// The bytes of a file, shared and immutable. Null if the file is missing.
using Bytes = Shared<const std::string>;
