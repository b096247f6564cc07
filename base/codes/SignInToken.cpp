#include "base/codes/SignInToken.h"

#include <fmt/format.h>

#include "base/codes/Signature.h"

std::string SignInToken::For(std::string_view platform, std::string_view userId) {
    return Signature::Of(fmt::format("{}\n{}", platform, userId), "SIGN_IN_KEY");
}

bool SignInToken::IsValid(std::string_view token, std::string_view platform, std::string_view userId) {
    return Signature::IsValid(token, fmt::format("{}\n{}", platform, userId), "SIGN_IN_KEY");
}
