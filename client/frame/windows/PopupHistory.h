#pragma once

#include <set>
#include <string>

#include "engine/objects/SingleComponent.h"

// The popups that have been opened since the start, by the names of their templates.
class PopupHistory : public Persistent<PopupHistory> {
public:
    void Note(const std::string& prefabName) { _opened.insert(prefabName); }
    bool WasOpened(const std::string& prefabName) const { return _opened.contains(prefabName); }

private:
    std::set<std::string> _opened;
};
