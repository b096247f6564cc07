#include "client/program/MemorySteps.h"

#include <malloc.h>
#include <unistd.h>

#include <fstream>

#include "engine/drawing/Pictures.h"
#include "engine/steps/Steps.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"
#include "engine/text/Font.h"
#include "phone/PhoneCalls.h"

#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();
#endif

namespace {

constexpr double kilobyte = 1 << 10, megabyte = 1 << 20;
constexpr const char* noted = "allocated bytes";

#ifdef __SANITIZE_ADDRESS__

int64_t Allocated() {
    return __sanitizer_get_current_allocated_bytes();
}

int64_t Resident() {
    return Allocated();
}

#else

int64_t Allocated() {
    const auto heap = mallinfo2();
    return heap.uordblks + heap.hblkhd;
}

int64_t Resident() {
    int64_t pages = 0, residentPages = 0;
    if (!(std::ifstream("/proc/self/statm") >> pages >> residentPages)) throw StepsFailure("it cannot be measured");
    return residentPages * sysconf(_SC_PAGESIZE);
}

#endif

// Leaves out the caches. They have limits of their own, and their changing size would hide a small leak.
int64_t AllocatedBesideCaches() {
    Font::DropSizes();
    Pictures::DropUnused();
    PhoneCalls::Take();
    return Allocated();
}

void ExpectMemory(Steps& steps, StepsLine& line) {
    if (steps.Tally(noted) == 0) throw StepsFailure("none was noted");
    const double resident = Resident() / megabyte;
    const double growth = (AllocatedBesideCaches() - steps.Tally(noted)) / kilobyte;
    fmt::print("memory: {:.1f} MB in all, {:.2f} MB allocated, {:+.0f} KB since it was noted\n", resident,
               Allocated() / megabyte, growth);
    std::fflush(stdout);
    if (resident > line.Number("the megabytes")) throw StepsFailure("it is {:.0f} MB", resident);
    if (growth > line.Number("the kilobytes")) throw StepsFailure("it has grown by {:.0f} KB", growth);
}

}  // namespace

void AddMemorySteps() {
    Steps::Add("note memory", [](Steps& steps, StepsLine&) { steps.Tally(noted) = AllocatedBesideCaches(); });
    Steps::Add("expect memory", ExpectMemory);
}
