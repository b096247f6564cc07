#include "client/connection/ConnectionHooks.h"

ConnectionHooks& ConnectionHooks::Get() {
    static ConnectionHooks hooks;
    return hooks;
}
