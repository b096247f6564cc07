#pragma once

#include <cstdint>
#include <string>

#include "engine/objects/SingleComponent.h"

class UIInput;
class UILabel;

// For developers: a field for the milliseconds by which every request is to wait, and how long the last one took.
class NetSimulator : public Persistent<NetSimulator> {
public:
    int64_t GetDelayValue() const;  // 0 for what is no number
    double GetDelaySeconds() const { return static_cast<double>(GetDelayValue()) / 1000; }

    // Reports of progress come all the time and are left out.
    void SetElapseValue(const std::string& className, int64_t ms);

    void Created() override;

private:
    Ref<UIInput> _delay;
    Ref<UILabel> _elapse;
};
