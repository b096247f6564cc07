#pragma once

#include <string>
#include <string_view>

// Two ciphers with keys shared by client and server; only AES is in use. Bytes are passed as strings, like the bodies
// of web requests.
class Crypto {
public:
    struct Keys {
        std::string aes;  // exactly 32 bytes
        std::string scrambler;
    };

    // Loads the keys of this deployment. Call once at startup, after Settings::Load. Throws if a key is invalid or
    // missing in the settings.
    static void LoadKeys();
    static void SetKeys(Keys keys);

    // AES-256, ECB, PKCS#7 padding. Failures throw.
    class AES {
    public:
        static std::string Encrypt(std::string_view data);
        static std::string Decrypt(std::string_view data);

        static std::string EncryptToBase64(std::string_view data);
        static std::string DecryptFromBase64(std::string_view encryptedBase64Data);
    };

    // XORs the text with a repeated key. Applying it twice restores the text.
    class XOR {
    public:
        static void Encrypt(std::string& src, size_t nStartIndex);
    };

private:
    static inline Keys _keys;
};
