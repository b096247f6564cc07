#pragma once

#include <span>
#include <string_view>

class Steps;
class StepsLine;

struct NamedStep {
    std::string_view words;
    void (*run)(Steps& steps, StepsLine& line);
};

// All steps that don't depend on this particular game. Steps.h explains each of them.
std::span<const NamedStep> EngineSteps();
