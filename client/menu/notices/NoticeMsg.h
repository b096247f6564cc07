#pragma once

#include <deque>
#include <set>
#include <string>
#include <vector>

#include "engine/objects/SingleComponent.h"

struct NoticeInfo;

// The strip across which the server's notices scroll: one at a time, each three times, and not again until the game is
// restarted. The strip waits while a window is open.
class NoticeMsg : public Persistent<NoticeMsg> {
public:
    static void Add(const std::vector<NoticeInfo>& list);
    static void Hide();  // ends the current notice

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
    int _showCount = 0;  // passes left after this one
};
