#pragma once

#include <string>
#include <string_view>
#include <vector>

// Preferences that notice when they are edited outside the game: each has a check record beside it, and a value that
// does not fit its record reads as the default.
class UserData {
public:
    // Salt words, one of which is drawn for each write. Set them before the first.
    static inline std::vector<std::string> keys;

    static void SetInt(std::string_view key, int value);
    static void SetFloat(std::string_view key, float value);
    static void SetString(std::string_view key, std::string_view value);

    static int GetInt(std::string_view key, int defaultValue = 0);
    static float GetFloat(std::string_view key, float defaultValue = 0);
    static std::string GetString(std::string_view key, std::string_view defaultValue = {});

    static bool HasKey(std::string_view key);
    static void DeleteKey(std::string_view key);
    static void DeleteAll();  // every preference of the device

    static std::string Md5(std::string_view strToEncrypt);

private:
    static void SaveEncryption(std::string_view key, std::string_view type, std::string_view value);
    static bool CheckEncryption(std::string_view key, std::string_view type, std::string_view value);
};
