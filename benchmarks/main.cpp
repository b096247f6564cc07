#include "Bench.h"

int main(int argc, char** argv) {
    Bench::Run({argv + 1, argv + argc});
}
