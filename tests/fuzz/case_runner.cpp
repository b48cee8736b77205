/*
 * Forks a child for the case, waits for it, and counts a nonzero wait status as a failure. What
 * the child writes to stderr lands in a memory file that the parent also holds, so the parent can
 * print its tail after a crash. The input counts outlive the child in the same way, in a shared
 * mapping.
 */
#include "tests/fuzz/case_runner.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/time.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>

namespace fuzz {

namespace {

constexpr int CASE_CPU_SEC_MAX = 40;  // many times what the longest case takes under the sanitizers
constexpr int CASE_WALL_SEC_MAX = 600;
constexpr long CASE_MEMORY_KB_MAX = 2'000'000;
constexpr off_t REPORT_BYTES_MAX = 24'000;

// Aborting inside the handler makes the sanitizers print where the case was.
void check_case_limits(int) {
    rusage used{};
    getrusage(RUSAGE_SELF, &used);
    if (used.ru_utime.tv_sec < CASE_CPU_SEC_MAX && used.ru_maxrss < CASE_MEMORY_KB_MAX) return;
    case_runner::note("ERROR: the case hangs, or its memory grows without bound");
    std::abort();
}

void watch_case_limits() {
    constexpr itimerval TWICE_A_SECOND{{0, 500'000}, {0, 500'000}};
    std::signal(SIGVTALRM, check_case_limits);
    // This timer counts CPU time in user mode, so a child that sleeps or waits on a lock gets no
    // ticks. The alarm below covers that: SIGALRM kills the process by default.
    setitimer(ITIMER_VIRTUAL, &TWICE_A_SECOND, nullptr);
    alarm(CASE_WALL_SEC_MAX);
}

std::string tail_of_file(int in_file) {
    const off_t size = lseek(in_file, 0, SEEK_END);
    std::string tail(std::min(size, REPORT_BYTES_MAX), '\0');
    tail.resize(std::max<ssize_t>(pread(in_file, tail.data(), tail.size(), size - std::ssize(tail)), 0));
    return tail;
}

}  // namespace

bool case_runner::fork_case(std::string_view in_name) {
    ++case_number_;
    // Skipped cases still take a number, so a case keeps its number when it runs alone.
    if (only_case >= 0 && only_case != case_number_) return false;
    // The mapping must exist before the fork, or the child would count in one of its own.
    counts();
    std::fflush(nullptr);
    const int report = memfd_create("report", 0);
    const pid_t child = fork();
    if (child == 0) {
        dup2(open("/dev/null", O_WRONLY), STDOUT_FILENO);
        if (only_case < 0) dup2(report, STDERR_FILENO);
        watch_case_limits();
        return is_child_ = true;
    }
    // A signal counts as well as an exit code: abort gives status 6, or 134 with a core dump.
    if (int status = 0; child < 0 || waitpid(child, &status, 0) != child || status != 0) {
        ++failure_count_;
        std::printf("fuzz: case %d (%s) failed with status %d\n%s\nfuzz: end of case\n", case_number_,
                    std::string(in_name).c_str(), status, tail_of_file(report).c_str());
    }
    close(report);
    return false;
}

// The renderer's threads were not forked, so the child cannot shut down normally.
void case_runner::finish() { _exit(0); }

void case_runner::note(std::string_view in_text) {
    std::fprintf(stderr, "%.*s\n", static_cast<int>(in_text.size()), in_text.data());
}

case_runner::input_counts& case_runner::counts() {
    if (!counts_) {
        void* shared =
            mmap(nullptr, sizeof *counts_, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        counts_ = new (shared) input_counts;
    }
    return *counts_;
}

}  // namespace fuzz
