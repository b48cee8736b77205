#pragma once
#include <ctime>

// The processor time that the calling thread has used, which other load on the machine doesn't add to.
inline double thread_cpu_ms() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}
