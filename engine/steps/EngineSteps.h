#pragma once

#include <span>
#include <string_view>

class Steps;
class StepsLine;

struct NamedStep {
    std::string_view words;
    void (*run)(Steps& steps, StepsLine& line);
};

// Those that need to know nothing of the game; Steps.h says what each does.
std::span<const NamedStep> EngineSteps();
