#pragma once

#include <functional>
#include <string_view>
#include <vector>

// Speed of our code against the limit that the bare library or a budget sets: one printed line a case.
//
// A subject has a file to itself, which no other file names:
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

// Both calls do the same work on the same input; the best of many runs counts.
void Compare(std::string_view name, const Call& ours, const Call& limit);

// For work that must fit into a given time.
void Compare(std::string_view name, const Call& ours, double limitMilliseconds);

// For one part of the work that must fit, such as its longest frame: the call says how many milliseconds that took.
void CompareMeasured(std::string_view name, const std::function<double()>& ours, double limitMilliseconds);
double Milliseconds(const Call& call);

// For what can be measured only once, or is no time.
void Report(std::string_view name, double ours, double limit, const char* unit = "ms");

// Keeps a result that nobody reads from being optimised away.
template <class T>
void Keep(const T& result) {
    asm volatile("" : : "g"(&result) : "memory");
}

// The topics of these names, all when there are none; false when one has failed. Each runs in a process of its own:
// it finds nothing warm, is charged with nobody else's memory, and need not tidy up.
bool Run(const std::vector<std::string_view>& names);

}  // namespace Bench
