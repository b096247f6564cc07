#include "base/codes/Signature.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>

#include "base/codes/TextCode.h"
#include "base/program/Settings.h"

std::string Signature::Of(std::string_view text, std::string_view keyName) {
    const std::string& key = Settings::Get(keyName);
    std::string signature(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    if (!HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()),
              reinterpret_cast<const unsigned char*>(text.data()), text.size(),
              reinterpret_cast<unsigned char*>(signature.data()), &size))
        throw std::runtime_error("a text cannot be signed");
    signature.resize(size);
    return Util::ToBase64(signature);
}

bool Signature::IsValid(std::string_view signature, std::string_view text, std::string_view keyName) {
    const std::string expected = Of(text, keyName);
    // Compares in constant time, so that the duration reveals nothing about the correct signature.
    return signature.size() == expected.size() &&
           CRYPTO_memcmp(signature.data(), expected.data(), signature.size()) == 0;
}
