#pragma once

#include <sys/time.h>

namespace bot {

// Ends the process with SIGPROF once it has used this much more processor time, which tells an endless loop
// from a busy machine. Zero cancels it.
inline void set_watchdog(int in_cpu_sec) {
    const itimerval limit{.it_value = {in_cpu_sec, 0}};
    setitimer(ITIMER_PROF, &limit, nullptr);
}

}  // namespace bot
