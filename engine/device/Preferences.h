#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

// Small values stored on the device: a string, an integer or a float per key. Reading a value as another type returns
// `defaultValue`. Main thread only.
class Preferences {
public:
    // Combines several saves into one: calls of Save take effect only when the last group ends, and then count as one.
    class Group {
    public:
        Group();
        ~Group();
        Group(const Group&) = delete;
        Group& operator=(const Group&) = delete;
    };

    // Reads the file. A damaged file is set aside, and everything starts empty. Throws if the file exists but can't be
    // read, because starting empty would cost guests their account.
    static void Start(const std::filesystem::path& file);
    // Waits for the last save, then forgets all values. Without Start, values live in memory until this call.
    static void Stop();

    static bool Has(std::string_view key);
    static std::string GetText(std::string_view key, std::string_view defaultValue = {});
    static int32_t GetInt(std::string_view key, int32_t defaultValue = 0);
    static float GetFloat(std::string_view key, float defaultValue = 0);

    static void SetText(std::string_view key, std::string_view value);
    static void SetInt(std::string_view key, int32_t value);
    static void SetFloat(std::string_view key, float value);
    static void DeleteKey(std::string_view key);
    static void DeleteAll(std::string_view prefix = {});  // all values whose keys begin with the prefix

    // Saves the current values. A background thread writes them; if several saves are pending, it writes only the
    // newest.
    static void Save();
    // Waits until everything saved is on disk. Returns false if the last write failed.
    static bool Flush();
};
