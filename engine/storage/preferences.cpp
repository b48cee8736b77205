/*
 * Keeps the key-value pairs in one map that is filled from the file on first access. Getters and
 * setters work on the map alone; the flush methods turn the whole map into text and hand it to
 * storage. Since each flush writes everything, a later one makes up for one that failed.
 */
#include "engine/storage/preferences.h"

#include <map>
#include <utility>

#include "engine/base/numbers.h"
#include "engine/storage/storage.h"

namespace {

constexpr std::string_view PREFERENCES_FILE = "preferences.txt";

using preference_map = std::map<std::string, std::string, std::less<>>;
// Without a value the file has not been read yet, which differs from a map that was read and is
// empty.
std::optional<preference_map>& preferences_read() {
    static std::optional<preference_map> texts;
    return texts;
}

// One "key=text" a line; newlines in a text are written as "\n".
preference_map& all_preferences() {
    auto& texts = preferences_read();
    if (texts) return *texts;
    texts.emplace();
    std::string file = storage::read(PREFERENCES_FILE).value_or("");
    std::string key, text;
    bool is_in_key = true;
    for (size_t i = 0; i < file.size(); ++i) {
        if (file[i] == '\n') {
            // An entry is stored when its newline is reached, so the writer must end the last line
            // with one too.
            if (!is_in_key) texts->insert_or_assign(std::exchange(key, {}), std::exchange(text, {}));
            is_in_key = true;
        } else if (is_in_key) {
            // The first '=' ends the key and later ones belong to the text: "a=b=c" gives the key
            // "a" and the text "b=c".
            if (file[i] == '=')
                is_in_key = false;
            else
                key += file[i];
        } else if (file[i] == '\\' && i + 1 < file.size()) {
            // Undoes the escapes of preferences_text(): 'n' after a backslash becomes a newline,
            // and another character stands for itself, so a doubled backslash becomes a single
            // one.
            text += file[++i] == 'n' ? '\n' : file[i];
        } else {
            text += file[i];
        }
    }
    return *texts;
}

}  // namespace

std::string preferences::text(std::string_view in_key, std::string_view in_default) {
    auto& texts = all_preferences();
    auto found = texts.find(in_key);
    return found == texts.end() ? std::string(in_default) : found->second;
}

int preferences::integer(std::string_view in_key, int in_default) {
    int number = in_default;
    read_number(text(in_key), number);
    return number;
}

void preferences::set(std::string_view in_key, std::string_view in_text) {
    all_preferences().insert_or_assign(std::string(in_key), std::string(in_text));
}
void preferences::set(std::string_view in_key, int in_number) { set(in_key, std::to_string(in_number)); }
bool preferences::has(std::string_view in_key) { return all_preferences().contains(in_key); }

void preferences::remove(std::string_view in_key) {
    auto& texts = all_preferences();
    if (auto found = texts.find(in_key); found != texts.end()) texts.erase(found);
}

static std::string preferences_text() {
    std::string file;
    for (auto& [key, text] : all_preferences()) {
        // Keys are written unescaped, so they must not contain '=' or a newline.
        file += key + '=';
        for (char c : text) file += c == '\n' ? "\\n" : c == '\\' ? "\\\\" : std::string(1, c);
        file += '\n';
    }
    return file;
}

bool preferences::flush() {
    storage::wait();  // or an older queued write would overwrite this one
    return storage::write(PREFERENCES_FILE, preferences_text());
}
void preferences::flush_later() {
    // The text is built here, on the calling thread, so the job never touches the map while the
    // game changes it.
    storage::later([text = preferences_text()] { storage::write(PREFERENCES_FILE, text); });
}

// Changes that were not flushed are dropped with the map.
void preferences::forget() { preferences_read().reset(); }
