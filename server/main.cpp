#include "base/Log.h"

int main() {
    Log::Normal("Emberstage");
}
