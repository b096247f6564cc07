#pragma once

#include <deque>
#include <set>
#include <string>
#include <vector>

#include "engine/objects/SingleComponent.h"

struct NoticeInfo;

// The strip on which the server's notices run past: one at a time, each three times, and not again until the game is
// started anew. Where a window opens, it waits.
class NoticeMsg : public Persistent<NoticeMsg> {
public:
    static void Add(const std::vector<NoticeInfo>& list);
    static void Hide();  // the one that runs

    void Created() override;
    void Update() override;

private:
    void Show(const std::string& text);
    void StartPass();
    void Finish();

    std::set<int> _readList;
    std::deque<std::string> _workQueue;
    Ref<SceneObject> _background;
    bool _isRunning = false;
    int _showCount = 0;  // passes after this one
};
