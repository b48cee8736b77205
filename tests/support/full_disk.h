#pragma once
#include <sys/resource.h>

#include <csignal>

// As a full disk: while one lives, no file of this process can grow beyond that size.
class full_disk {
  public:
    explicit full_disk(rlim_t in_bytes) {
        getrlimit(RLIMIT_FSIZE, &before_);
        const rlimit limit{in_bytes, before_.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    ~full_disk() {
        setrlimit(RLIMIT_FSIZE, &before_);
        std::signal(SIGXFSZ, signal_before_);
    }
    full_disk(const full_disk&) = delete;

  private:
    rlimit before_{};
    void (*signal_before_)(int) = std::signal(SIGXFSZ, SIG_IGN);  // writes fail instead of ending the process
};
