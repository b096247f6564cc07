#include <filesystem>

#include "Bench.h"
#include "client/core/Option.h"
#include "engine/device/Preferences.h"

// Options are read and saved within frames, so neither may hold a frame up.
const Bench::Topic topic("options", [] {
    const auto file = std::filesystem::temp_directory_path() / "emberstage-bench-options.json";
    Preferences::Start(file);
    for (int i = 0; i < 2'000; ++i) Preferences::SetText("mark " + std::to_string(i), std::string(50, 'a'));

    Option::SetLanguage(SupportLanguage::Language::Thai);
    Bench::Compare(
        "10,000 options read",
        [] {
            int sum = 0;
            for (int i = 0; i < 5'000; ++i)
                sum += static_cast<int>(Option::GetLanguage()) + Option::GetOptionWorldOpen(i % 10);
            Bench::Keep(sum);
        },
        5);
    Bench::Compare("an option saved, among 2,000", [value = 0]() mutable { Option::SetOption("count", ++value); }, 2);
    Preferences::Stop();
    std::filesystem::remove(file);
});
