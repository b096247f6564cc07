#include "Bench.h"
#include "engine/device/Device.h"

int main(int argc, char** argv) {
    Device::Start({.dataFolder = std::filesystem::temp_directory_path() / "emberstage-bench", .isOffscreen = true});
    return Bench::Run({argv + 1, argv + argc}) ? 0 : 1;
}
