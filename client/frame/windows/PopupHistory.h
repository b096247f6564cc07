#pragma once

#include <map>
#include <string>

#include "engine/objects/SingleComponent.h"

// Counts how often each popup has been opened since the game started, by the name of its template.
class PopupHistory : public Persistent<PopupHistory> {
public:
    void Note(const std::string& prefabName) { ++_opened[prefabName]; }
    bool WasOpened(const std::string& prefabName) const { return _opened.contains(prefabName); }
    int TimesOpened(const std::string& prefabName) const { return WasOpened(prefabName) ? _opened.at(prefabName) : 0; }

private:
    std::map<std::string, int> _opened;
};
