#pragma once

#include <string>

#include "base/Shared.h"

// The bytes of a file, shared and never changed. Nothing when the file is missing.
using Bytes = Shared<const std::string>;
