#pragma once

#include <pthread.h>

#include <cstddef>

// Makes the system refuse new threads for as long as the object exists, by asking for a stack that fits into no memory.
class RefusedThreads {
public:
    RefusedThreads() {
        pthread_getattr_default_np(&_usual);
        pthread_attr_t endless = _usual;
        pthread_attr_setstacksize(&endless, size_t{1} << 60);
        pthread_setattr_default_np(&endless);
    }
    ~RefusedThreads() { pthread_setattr_default_np(&_usual); }
    RefusedThreads(const RefusedThreads&) = delete;
    RefusedThreads& operator=(const RefusedThreads&) = delete;

private:
    pthread_attr_t _usual;
};
