#pragma once

#include <string>
#include <string_view>

// A token proving that someone is a certain user of a platform ("Google" or "Apple"). The sign-in issues it, and the
// game server rejects sign-ins without it.
namespace SignInToken {

std::string For(std::string_view platform, std::string_view userId);
bool IsValid(std::string_view token, std::string_view platform, std::string_view userId);

}  // namespace SignInToken
