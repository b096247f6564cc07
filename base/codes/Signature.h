#pragma once

#include <string>
#include <string_view>

// Signs texts with a secret key, to prove that they come from someone who has it. `keyName` is the name of the setting
// that holds the key.
namespace Signature {

std::string Of(std::string_view text, std::string_view keyName);
bool IsValid(std::string_view signature, std::string_view text, std::string_view keyName);

}  // namespace Signature
