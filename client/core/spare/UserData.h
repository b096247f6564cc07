#pragma once

#include <string>
#include <string_view>
#include <vector>

// Preferences that detect changes made outside the game. Each value has a check record. If the two don't match, the
// default is returned.
class UserData {
public:
    // Salt words, one of which is drawn for each write. Set them before the first write.
    static inline std::vector<std::string> keys;

    static void SetInt(std::string_view key, int value);
    static void SetFloat(std::string_view key, float value);
    static void SetString(std::string_view key, std::string_view value);

    static int GetInt(std::string_view key, int defaultValue = 0);
    static float GetFloat(std::string_view key, float defaultValue = 0);
    static std::string GetString(std::string_view key, std::string_view defaultValue = {});

    static bool HasKey(std::string_view key);
    static void DeleteKey(std::string_view key);
    static void DeleteAll();  // deletes all preferences of the device, not only these

    static std::string Md5(std::string_view strToEncrypt);

private:
    static void SaveEncryption(std::string_view key, std::string_view type, std::string_view value);
    static bool CheckEncryption(std::string_view key, std::string_view type, std::string_view value);
};
