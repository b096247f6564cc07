#pragma once

#include <string>
#include <string_view>

// Two ciphers whose keys client and server share; only AES is in use. Byte ranges are strings, as web requests carry
// them.
class Crypto {
public:
    struct Keys {
        std::string aes;  // exactly 32 bytes
        std::string scrambler;
    };

    // Once at start-up, after Settings::Load: takes the keys of this deployment. Throws when one is missing or wrong.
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

    // Repeats a key over the text; applied twice it gives the text back.
    class XOR {
    public:
        static void Encrypt(std::string& src, size_t nStartIndex);
    };

private:
    static inline Keys _keys;
};
