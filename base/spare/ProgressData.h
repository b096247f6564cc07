#pragma once

#include <string>

// Tracks progress towards a total and reports when it has advanced by a given step since the last report.
class ProgressData {
public:
    ProgressData(int progCur, int progTotal) { InitValue(progCur, progTotal); }

    void InitValue(int progCur, int progTotal);
    void Advance(int adv);

    bool IsPercentAdvanced(float advancedPercent);
    bool IsProgressAdvanced(int advancedProg);
    bool IsProgressDone() const { return _progCur >= _progTotal; }
    bool IsProgressZero() const { return _progCur == 0; }

    std::string GetPercentString() const;    // "50.00 %"
    std::string GetProgressString() const;   // "    7 /   120"
    std::string GetProgressString2() const;  // both

    int _progTotal;
    int _progCur;
    int _progOld;
    float _percentCur;
    float _percentOld;
};
