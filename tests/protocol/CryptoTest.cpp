#include <gtest/gtest.h>
#include "protocol/wire/Crypto.h"

#include "base/program/Settings.h"
#include "support/TestFolder.h"

namespace {

std::string Bytes(std::string_view hex) {
    std::string bytes;
    for (size_t i = 0; i < hex.size(); i += 2) bytes += char(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16));
    return bytes;
}

}  // namespace

TEST(Crypto, MatchesThePublishedAesExample) {
    // The AES-256 example of FIPS 197; the second block is the padding.
    Crypto::SetKeys(
        {.aes = Bytes("000102030405060708090a0b0c0d0e0f101112131415161718191a1b1c1d1e1f"), .scrambler = {}});
    const std::string plain = Bytes("00112233445566778899aabbccddeeff");
    const std::string encrypted = Crypto::AES::Encrypt(plain);
    EXPECT_EQ(encrypted.substr(0, 16), Bytes("8ea2b7ca516745bfeafc49904b496089"));
    EXPECT_EQ(encrypted.size(), 32u);
    EXPECT_EQ(Crypto::AES::Encrypt(plain + plain).substr(16, 16), encrypted.substr(0, 16)) << "blocks are independent";
}

TEST(Crypto, DecryptsTextsOfEveryLength) {
    Crypto::SetKeys({.aes = std::string(32, 'k'), .scrambler = {}});
    for (const size_t length : {0, 1, 15, 16, 17}) {
        const std::string text(length, 'a');
        EXPECT_EQ(Crypto::AES::Encrypt(text).size(), length / 16 * 16 + 16);
        EXPECT_EQ(Crypto::AES::Decrypt(Crypto::AES::Encrypt(text)), text);
        EXPECT_EQ(Crypto::AES::DecryptFromBase64(Crypto::AES::EncryptToBase64(text)), text);
    }
}

TEST(Crypto, UsesTheKeysFromTheSettings) {
    Settings::Load();
    Crypto::LoadKeys();
    const std::string encrypted = Crypto::AES::Encrypt("text");
    Crypto::SetKeys({.aes = Settings::Get("AES_KEY"), .scrambler = {}});
    EXPECT_EQ(Crypto::AES::Decrypt(encrypted), "text");

    TestFolder folder;
    for (const std::string& key : {std::string(), std::string(31, 'k'), std::string(33, 'k')}) {
        Settings::Load(folder.Write("settings.txt", "XOR_KEY = x\nAES_KEY = " + key));
        EXPECT_THROW(Crypto::LoadKeys(), std::invalid_argument) << key;
    }
}

TEST(Crypto, RefusesBadInput) {
    Crypto::SetKeys({.aes = std::string(32, 'k'), .scrambler = {}});
    const std::string encrypted = Crypto::AES::Encrypt("text"), text = Crypto::AES::EncryptToBase64("text");
    EXPECT_ANY_THROW(Crypto::AES::Decrypt(encrypted.substr(1)));
    EXPECT_ANY_THROW(Crypto::AES::Decrypt(""));
    EXPECT_ANY_THROW(Crypto::AES::Decrypt(std::string(16, 'x')));
    for (const std::string& bad : {std::string(), text.substr(1), "====" + text, "    " + text, "!" + text.substr(1)}) {
        EXPECT_ANY_THROW(Crypto::AES::DecryptFromBase64(bad)) << bad;
    }
}

TEST(Crypto, ScramblesWithTheKeyThenZeros) {
    Crypto::SetKeys({.aes = std::string(32, 'k'), .scrambler = "AB"});
    std::string text(1030, '\0');
    Crypto::XOR::Encrypt(text, 2);
    EXPECT_EQ(text.substr(0, 5), std::string("\0\0AB\0", 5));
    EXPECT_EQ(text.substr(1024), std::string("\0\0AB\0\0", 6));
    Crypto::XOR::Encrypt(text, 2);
    EXPECT_EQ(text, std::string(1030, '\0'));
}
