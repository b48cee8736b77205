#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class folder;

// The game's only interface to persistent files. Names consist of lower-case letters, digits, '.', '_' and
// '-'.
class storage {
  public:
    static std::optional<std::string> read(std::string_view in_name);
    static bool write(std::string_view in_name, std::string_view in_bytes);  // atomic
    static bool remove(std::string_view in_name);
    static std::vector<std::string> list();  // without files that a person or another program put there
    static void settle();                    // makes earlier writes survive a power cut
    // For a library that manages its own file. Empty if storage is in memory.
    static std::string path_of(std::string_view in_name);

    // Queues a job on the worker thread, because one synced write stalls a frame for about 7 ms. Jobs run in
    // order and may call all of the above. In memory the job runs at once. Returns its id, for wait().
    static int later(std::function<void()> in_work);
    static void wait(int in_number);
    static void wait();  // for all jobs
    static bool is_done(int in_number);
    static int job_count();  // all so far, so that a test can notice saves without reading the files

    // Waits for the queued jobs, then switches folders. The folder must outlive its use. Null, the default,
    // selects a fresh one in memory.
    static void use(folder* in_folder);
};
