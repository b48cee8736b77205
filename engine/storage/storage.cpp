/*
 * Checks file names and passes each operation on to the folder in use, which is the built-in
 * memory one until use() selects another. later() sends work to a thread if that folder is slow
 * and otherwise runs it on the spot. The folder, the thread and the job counter share one static
 * state.
 */
#include "engine/storage/storage.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/storage/folder.h"
#include "engine/storage/preferences.h"
#include "engine/storage/worker_thread.h"

namespace {

struct storage_state {
    memory_folder memory;
    folder* used = &memory;
    // Declared after the memory folder, so at exit it is destroyed first and its remaining jobs
    // still find that folder.
    std::unique_ptr<worker_thread> work;  // started with the first disk job
    int job_count = 0;
};
storage_state& all_files() {
    static storage_state state;
    return state;
}

// A name must not escape the folder, be hidden, or depend on case sensitivity.
bool is_plain_name(std::string_view in_name) {
    // There is no '/' among the allowed characters and no leading dot, so "../save" and ".save"
    // are refused, as is "Save" for its capital.
    return !in_name.empty() && in_name[0] != '.' && std::ranges::all_of(in_name, [](char c) {
        return (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '.' || c == '_' || c == '-';
    });
}

// Also logs what is wrong.
bool check_name(std::string_view in_name) {
    if (is_plain_name(in_name)) return true;
    log_error("storage", "'{}' is not a valid file name", in_name);
    return false;
}

}  // namespace

std::optional<std::string> storage::read(std::string_view in_name) {
    return check_name(in_name) ? all_files().used->read(in_name) : std::nullopt;
}
bool storage::write(std::string_view in_name, std::string_view in_bytes) {
    return check_name(in_name) && all_files().used->write(in_name, in_bytes);
}
bool storage::remove(std::string_view in_name) {
    return check_name(in_name) && all_files().used->remove(in_name);
}
std::vector<std::string> storage::list() {
    auto names = all_files().used->list();
    // Leaves just names that read() and remove() would accept.
    std::erase_if(names, [](const std::string& each) { return !is_plain_name(each); });
    return names;
}
void storage::settle() { all_files().used->settle(); }
std::string storage::path_of(std::string_view in_name) {
    return check_name(in_name) ? all_files().used->path_of(in_name) : std::string();
}

int storage::later(std::function<void()> in_work) {
    auto& all = all_files();
    ++all.job_count;
    // Returns 0 for a job that has already run. The thread's ids start at 1, so waiting for 0
    // returns at once and is_done(0) is true.
    if (!all.used->is_slow()) return in_work(), 0;
    if (!all.work) all.work = std::make_unique<worker_thread>();
    return all.work->add(std::move(in_work));
}
void storage::wait(int in_number) {
    if (all_files().work) all_files().work->wait(in_number);
}
// A job on the thread must not call this: it would wait for its own end.
void storage::wait() {
    if (all_files().work) all_files().work->wait();
}
bool storage::is_done(int in_number) { return !all_files().work || all_files().work->is_done(in_number); }
int storage::job_count() { return all_files().job_count; }

void storage::use(folder* in_folder) {
    // Comes first, because the destructor runs the queued jobs to their end and they must still
    // write to the old folder.
    all_files().work.reset();
    all_files().memory.files.clear();
    all_files().used = in_folder ? in_folder : &all_files().memory;
    preferences::forget();
}
