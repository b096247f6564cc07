#pragma once

#include <string>
#include <string_view>

// Proves that a text comes from someone who has a key. Keys go by the names of their settings.
namespace Signature {

std::string Of(std::string_view text, std::string_view keyName);
bool IsValid(std::string_view signature, std::string_view text, std::string_view keyName);

}  // namespace Signature
