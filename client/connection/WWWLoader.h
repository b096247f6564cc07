#pragma once

#include <vector>

#include "client/connection/WWWData.h"

// Fetches what a scene needs before it can start: first the requests that build on each other, then all others at once.
// When everything is in and no request is under way any more, its object ends; that is what "Loading" waits for. After
// a failure it stays, for the player is on his way back to the title.
class WWWLoader : public Component {
public:
    void Init();
    void OnFailed() { _bFailed = true; }

protected:
    virtual void AddData() {}
    virtual void AddAsyncData() {}

    // For the two above
    template <class... Requests>
    void AddInOrder() {
        (_LoadDataList.push_back(Object().Add<Requests>()), ...);
    }
    template <class... Requests>
    void AddAtOnce() {
        (_asyncLoadDataList.push_back(Object().Add<Requests>()), ...);
    }

private:
    void EndCheckNet(bool isResult);
    Routine Load();
    void Send(WWWData& www, bool isAsync);

    std::vector<Ref<WWWData>> _LoadDataList, _asyncLoadDataList;
    bool _bFailed = false;
};
