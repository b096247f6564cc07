#include "base/SignInToken.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>

#include "base/Settings.h"
#include "base/TextCode.h"

std::string SignInToken::For(std::string_view platform, std::string_view userId) {
    const std::string& key = Settings::Get("SIGN_IN_KEY");
    const std::string text = fmt::format("{}\n{}", platform, userId);
    std::string signature(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    if (!HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()),
              reinterpret_cast<const unsigned char*>(text.data()), text.size(),
              reinterpret_cast<unsigned char*>(signature.data()), &size))
        throw std::runtime_error("a sign-in cannot be signed");
    signature.resize(size);
    return Util::ToBase64(signature);
}

bool SignInToken::IsValid(std::string_view token, std::string_view platform, std::string_view userId) {
    const std::string expected = For(platform, userId);
    // The time that this takes tells nothing about the right letters.
    return token.size() == expected.size() && CRYPTO_memcmp(token.data(), expected.data(), token.size()) == 0;
}
