#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

// Small values that live on the device: a text, a whole number or a float under a text key. A value of another kind
// than the one asked for reads as absent. For the main thread.
class Preferences {
public:
    // Many changes, one save: calls of Save have no effect before the last group has ended, and then count as one.
    class Group {
    public:
        Group();
        ~Group();
        Group(const Group&) = delete;
        Group& operator=(const Group&) = delete;
    };

    // Reads the file. A damaged one is set aside, and everything starts empty. Throws when it cannot be read: to start
    // empty would cost a guest his account.
    static void Start(const std::filesystem::path& file);
    // Waits for the last save. Without a file, values last until here.
    static void Stop();

    static bool Has(std::string_view key);
    static std::string GetText(std::string_view key, std::string_view absent = {});
    static int32_t GetInt(std::string_view key, int32_t absent = 0);
    static float GetFloat(std::string_view key, float absent = 0);

    static void SetText(std::string_view key, std::string_view value);
    static void SetInt(std::string_view key, int32_t value);
    static void SetFloat(std::string_view key, float value);
    static void DeleteKey(std::string_view key);
    static void DeleteAll();

    // Keeps the values as they are now. The writing is done beside the frame; of several saves the newest is written.
    static void Save();
    // Waits until everything saved is on disk. False when the last write failed.
    static bool Flush();
};
