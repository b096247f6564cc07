#include "base/spare/ProgressData.h"

#include "base/text/TextFormat.h"

void ProgressData::InitValue(int progCur, int progTotal) {
    _progTotal = progTotal;
    _progCur = 0;
    Advance(progCur);
    _progOld = _progCur;
    _percentOld = _percentCur;
}

void ProgressData::Advance(int adv) {
    _progCur += adv;
    _percentCur = _progTotal == 0 ? 0 : 100.f * static_cast<float>(_progCur) / static_cast<float>(_progTotal);
}

bool ProgressData::IsPercentAdvanced(float advancedPercent) {
    if (_percentCur - _percentOld < advancedPercent) return false;
    _percentOld = _percentCur;
    return true;
}

bool ProgressData::IsProgressAdvanced(int advancedProg) {
    if (_progCur - _progOld < advancedProg) return false;
    _progOld = _progCur;
    return true;
}

std::string ProgressData::GetPercentString() const {
    return FormatText("{0,0:F2} %", _percentCur);
}

std::string ProgressData::GetProgressString() const {
    return FormatText("{0,5} / {1,5}", _progCur, _progTotal);
}

std::string ProgressData::GetProgressString2() const {
    return FormatText("{0,5} / {1,5} ( {2,0:F2} % )", _progCur, _progTotal, _percentCur);
}
