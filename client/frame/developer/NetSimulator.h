#pragma once

#include <cstdint>
#include <string>

#include "engine/objects/SingleComponent.h"

class UIInput;
class UILabel;

// For developers: an input field with a delay in milliseconds for requests to the game server, and a label that shows
// how long the last request took.
class NetSimulator : public Persistent<NetSimulator> {
public:
    int64_t GetDelayValue() const;  // 0 if the field doesn't contain a number
    double GetDelaySeconds() const { return static_cast<double>(GetDelayValue()) / 1000; }

    // Ignores progress reports, because they are sent all the time.
    void SetElapseValue(const std::string& className, int64_t ms);

    void Created() override;

private:
    Ref<UIInput> _delay;
    Ref<UILabel> _elapse;
};
