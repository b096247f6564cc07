#pragma once

#include <vector>

#include "client/connection/WWWData.h"

// Fetches what a scene needs before it can start: first the requests that build on each other, then all others at once.
// When everything has arrived and no request is under way, the loader's object is destroyed, which is what the scene
// "Loading" waits for. After a failure the object stays, because the player is on the way back to the title.
class WWWLoader : public Component {
public:
    void Init();
    void OnFailed() { _bFailed = true; }

protected:
    virtual void AddData() {}
    virtual void AddAsyncData() {}

    // AddData and AddAsyncData use these two functions to add requests.
    template <class... Requests>
    void AddInOrder() {
        (_LoadDataList.push_back(Object().Add<Requests>()), ...);
    }
    template <class... Requests>
    void AddInParallel() {
        (_asyncLoadDataList.push_back(Object().Add<Requests>()), ...);
    }

private:
    void EndCheckNet(bool isResult);
    Routine Load();
    void Send(WWWData& www, bool isAsync);

    std::vector<Ref<WWWData>> _LoadDataList, _asyncLoadDataList;
    bool _bFailed = false;
};
