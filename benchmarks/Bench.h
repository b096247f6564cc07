#pragma once

#include <functional>
#include <string_view>
#include <vector>

// Measures our code against a limit, which is either the bare library or a time budget. Prints one line per case.
//
// Each topic has a file of its own and registers itself:
//
//     const Bench::Topic topic("fonts", [] {
//         Bench::Compare("line of text set / bare shaping", [&] { ... }, [&] { ... });
//     });
namespace Bench {

using Call = std::function<void()>;

class Topic {
public:
    Topic(std::string_view name, Call cases);
};

// Both calls do the same work on the same input. The best of many runs counts.
void Compare(std::string_view name, const Call& ours, const Call& limit);

// For work that has a time limit.
void Compare(std::string_view name, const Call& ours, double limitMilliseconds);

// For one part of the work that has a time limit, such as its longest frame. `ours` returns the milliseconds of that
// part.
void CompareMeasured(std::string_view name, const std::function<double()>& ours, double limitMilliseconds);
double Milliseconds(const Call& call);

// For what can be measured only once, or isn't a time.
void Report(std::string_view name, double ours, double limit, const char* unit = "ms");

// Keeps the compiler from optimising away a result that nothing reads.
template <class T>
void Keep(const T& result) {
    asm volatile("" : : "g"(&result) : "memory");
}

// Runs the topics with these names, or all if there are none. Returns false if one failed. Each topic runs in its own
// process, so it starts cold, its memory can be measured, and it needn't clean up.
bool Run(const std::vector<std::string_view>& names);

}  // namespace Bench
