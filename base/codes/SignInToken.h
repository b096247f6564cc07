#pragma once

#include <string>
#include <string_view>

// Proof that someone is a certain user of a platform, "Google" or "Apple": the sign-in gives it out, and the game
// server believes nobody without it.
namespace SignInToken {

std::string For(std::string_view platform, std::string_view userId);
bool IsValid(std::string_view token, std::string_view platform, std::string_view userId);

}  // namespace SignInToken
