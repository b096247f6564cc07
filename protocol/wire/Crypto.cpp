#include "protocol/wire/Crypto.h"

#include <openssl/err.h>
#include <openssl/evp.h>

#include <climits>

#include "base/codes/TextCode.h"
#include "base/program/Settings.h"

namespace {

constexpr size_t blockSize = 16;
constexpr size_t scramblerPeriod = 1024;  // length of the key after padding it with zeros

std::string Transform(std::string_view data, const std::string& key, bool isEncrypt) {
    if (key.empty()) throw std::logic_error("AES: no key is set");
    if (data.size() > INT_MAX - blockSize) throw std::length_error("AES: too much data");

    std::string result(data.size() + blockSize, '\0');
    auto* out = reinterpret_cast<unsigned char*>(result.data());
    const auto* in = reinterpret_cast<const unsigned char*>(data.data());
    const auto* keyBytes = reinterpret_cast<const unsigned char*>(key.data());
    int size = 0, lastSize = 0;

    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    if (!EVP_CipherInit_ex(cipher.get(), EVP_aes_256_ecb(), nullptr, keyBytes, nullptr, isEncrypt) ||
        !EVP_CipherUpdate(cipher.get(), out, &size, in, static_cast<int>(data.size())) ||
        !EVP_CipherFinal_ex(cipher.get(), out + size, &lastSize)) {
        ERR_clear_error();  // otherwise the next TLS call on this thread would report this error
        throw std::runtime_error("AES: damaged data or another key");
    }
    result.resize(size + lastSize);
    return result;
}

}  // namespace

void Crypto::LoadKeys() {
    SetKeys({.aes = Settings::Get("AES_KEY"), .scrambler = Settings::Get("XOR_KEY")});
}

void Crypto::SetKeys(Keys keys) {
    if (keys.aes.size() != 32) throw std::invalid_argument("The AES key must have 32 bytes");
    _keys = std::move(keys);
}

std::string Crypto::AES::Encrypt(std::string_view data) {
    return Transform(data, _keys.aes, true);
}

std::string Crypto::AES::Decrypt(std::string_view data) {
    return Transform(data, _keys.aes, false);
}

std::string Crypto::AES::EncryptToBase64(std::string_view data) {
    return Util::ToBase64(Encrypt(data));
}

std::string Crypto::AES::DecryptFromBase64(std::string_view encryptedBase64Data) {
    return Decrypt(Util::FromBase64(encryptedBase64Data));
}

void Crypto::XOR::Encrypt(std::string& src, size_t nStartIndex) {
    for (size_t i = nStartIndex; i < src.size(); ++i) {
        const size_t position = (i - nStartIndex) % scramblerPeriod;
        if (position < _keys.scrambler.size()) src[i] ^= _keys.scrambler[position];
    }
}
