/*
 * Finds a text by language number and key. A language's file is read when the language is first
 * asked for, reduced to the server's own rows and kept until the program ends, so later lookups
 * don't touch the content.
 */
#include "server/texts.h"

#include <map>
#include <vector>

#include "engine/assets/content.h"
#include "engine/base/archive.h"
#include "engine/base/format_text.h"
#include "engine/base/log.h"

namespace server {

namespace {

// The position is the "lang_type", so the order must stay: 0 is "eng", 2 is "cn".
constexpr std::string_view LANGUAGE_CODES[] = {"eng", "kr",  "cn",  "tw",  "jp",  "ger", "fra",
                                               "por", "spn", "tai", "vet", "ind", "rus"};
constexpr std::string_view SERVER_KEY_PREFIX = "SERVER_";

using text_map = std::map<std::string, std::string, std::less<>>;

struct language_file {
    struct row {
        std::string key, text;
        void fields(archive& a) { a("i", key), a("s", text); }
    };
    std::vector<row> infos;
    void fields(archive& a) { a("infos", infos); }
};

text_map read_server_texts(std::string_view in_code) {
    language_file file;
    const auto json = content::read(format_text("lang/lang_{}.json", in_code));
    // After a failure the lookup goes on with whatever rows were read, perhaps none. That result
    // is kept too, so the file isn't tried again.
    if (!json || !read_json(*json, file)) log_error("server", "the language {} can't be read", in_code);
    text_map texts;
    for (auto& row : file.infos) {
        // Of two rows with the same key, the first one stays.
        if (row.key.starts_with(SERVER_KEY_PREFIX)) texts.emplace(std::move(row.key), std::move(row.text));
    }
    return texts;
}

}  // namespace

const std::string& localized_text(int64_t in_lang_type, std::string_view in_key) {
    static std::map<std::string_view, text_map> languages;
    // Static, because the function returns a reference, which must still be good after the call.
    static const std::string NONE;
    const bool is_known = in_lang_type >= 0 && in_lang_type < std::ssize(LANGUAGE_CODES);
    // The range was checked first; anything outside 0 to 12 uses entry 0.
    const std::string_view code = LANGUAGE_CODES[is_known ? in_lang_type : 0];
    const auto [language, is_new] = languages.try_emplace(code);
    if (is_new) language->second = read_server_texts(code);
    const auto found = language->second.find(in_key);
    return found == language->second.end() ? NONE : found->second;
}

}  // namespace server
