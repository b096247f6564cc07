#include "Bench.h"

#include <functional>

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <map>

#include "base/LogWatch.h"

namespace {

using Clock = std::chrono::steady_clock;

// Created on first use, because topics register themselves before main.
std::map<std::string_view, Bench::Call>& Topics() {
    static std::map<std::string_view, Bench::Call> topics;
    return topics;
}

// Runs the calls alternately, so that a busy machine slows them all down alike.
template <class... Calls>
void RunInTurns(const Calls&... turns) {
    const auto end = Clock::now() + std::chrono::seconds(1);
    for (int runs = 0; runs < 5 || Clock::now() < end; ++runs) (turns(), ...);
}

bool RunApart(const Bench::Call& cases) {
    std::fflush(stdout);
    if (fork() == 0) {
        cases();
        _exit(0);
    }
    int status = -1;
    wait(&status);
    return status == 0;
}

}  // namespace

Bench::Topic::Topic(std::string_view name, Call cases) {
    Topics().emplace(name, std::move(cases));
}

void Bench::Report(std::string_view name, double ours, double limit, const char* unit) {
    std::printf("  %-60.*s %9.3f %s %9.3f %s   x %.2f\n", static_cast<int>(name.size()), name.data(), ours, unit, limit,
                unit, ours / limit);
    std::fflush(stdout);
}

double Bench::Milliseconds(const Call& call) {
    const auto start = Clock::now();
    call();
    return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

void Bench::Compare(std::string_view name, const Call& ours, const Call& limit) {
    double bestOurs = 1e9, bestLimit = 1e9;
    RunInTurns([&] { bestOurs = std::min(bestOurs, Milliseconds(ours)); },
               [&] { bestLimit = std::min(bestLimit, Milliseconds(limit)); });
    Report(name, bestOurs, bestLimit);
}

void Bench::Compare(std::string_view name, const Call& ours, double limitMilliseconds) {
    CompareMeasured(name, [&] { return Milliseconds(ours); }, limitMilliseconds);
}

void Bench::CompareMeasured(std::string_view name, const std::function<double()>& ours, double limitMilliseconds) {
    double best = 1e9;
    RunInTurns([&] { best = std::min(best, ours()); });
    Report(name, best, limitMilliseconds);
}

bool Bench::Run(const std::vector<std::string_view>& names) {
    PrintOnlyTrouble();
    std::printf("%-62s %12s %12s   %s\n", "", "ours", "limit", "ratio");
    bool isWhole = true;
    for (const auto& [name, cases] : Topics()) {
        if (!names.empty() && !std::ranges::count(names, name)) continue;
        std::printf("\n%.*s\n", static_cast<int>(name.size()), name.data());
        if (RunApart(cases)) continue;
        std::printf("  has failed\n");
        isWhole = false;
    }
    return isWhole;
}
