#include <fstream>
#include <iostream>
#include <regex>
#include <set>

#include "engine/base/format_text.h"
#include "game/device/lang/lang_enum.h"
#include "game/device/lang/lang_file.h"
#include "tools/texts/text_book.h"

namespace {

using std::filesystem::path;

const path LANG = "content/lang";
constexpr std::string_view ENGLISH = "eng";
constexpr std::string_view OWN_WORDS = "grammar";  // the subject for texts that only one language needs

int tell(const text_book& in_book) {
    for (auto& each : in_book.faults()) std::cerr << each << "\n";
    return static_cast<int>(in_book.faults().size());
}

// Writes two files per language: the texts needed during boot, and all others.
int pack(const path& in_to) {
    text_book english(LANG / ENGLISH), common(LANG / "all");
    int faults = tell(common);
    std::filesystem::create_directories(in_to / "base");
    for (auto code : lang_enum::lang_codes()) {
        text_book book(LANG / code);
        faults += tell(book);
        lang_file boot, rest;
        for (auto& each : common.entries()) rest.infos.push_back({each.key, each.text});
        // Untranslated texts fall back to English.
        for (auto& each : english.entries()) {
            auto* own = book.find(each.key);
            (each.subject == "boot" ? boot : rest).infos.push_back({each.key, own ? own->text : each.text});
        }
        for (auto& each : book.entries()) {
            if (each.subject == OWN_WORDS) rest.infos.push_back({each.key, each.text});
        }
        std::ofstream(in_to / "base" / format_text("lang_base_{}.json", code)) << write_json(boot);
        std::ofstream(in_to / format_text("lang_{}.json", code)) << write_json(rest);
    }
    return faults;
}

// The keys used by code and templates, each with its first use.
std::map<std::string, std::string> shown_keys() {
    static const std::regex KEYS(
        R"re((?:\blang_enum::|"@|\b(?:get_text|show_error_notice)\(")([A-Z][A-Z0-9_]*)\b)re");
    std::map<std::string, std::string> keys;
    for (auto* folder : {"game", "content/prefab", "content/scenes"}) {
        for (auto& each : std::filesystem::recursive_directory_iterator(folder)) {
            if (!each.is_regular_file()) continue;
            std::ifstream file(each.path());
            std::string line;
            for (int number = 1; std::getline(file, line); ++number) {
                line.resize(std::min({line.size(), line.find("//"), line.find("<!--")}));
                for (std::sregex_iterator found(line.begin(), line.end(), KEYS), end; found != end; ++found)
                    keys.emplace((*found)[1], format_text("{}:{}", each.path().string(), number));
            }
        }
    }
    return keys;
}

// The placeholders and markup tags, which a translation must keep, in any order.
std::multiset<std::string> places_in(const std::string& in_text) {
    static const std::regex PLACES(R"(\{\d+\}|<[^>]*>)");
    return {std::sregex_token_iterator(in_text.begin(), in_text.end(), PLACES), std::sregex_token_iterator()};
}

// Reports keys without a text and translations that lose a placeholder.
int check() {
    text_book english(LANG / ENGLISH), common(LANG / "all");
    int faults = tell(english) + tell(common);
    auto complain = [&](auto&&... in_words) {
        std::cerr << format_text(in_words...) << "\n";
        ++faults;
    };
    std::set<std::string> said;
    for (auto* book : {&english, &common}) {
        for (auto& each : book->entries()) said.insert(each.key);
    }
    for (auto code : lang_enum::lang_codes()) {
        text_book book(LANG / code);
        for (auto& each : book.entries()) {
            for (std::string_view mark : {"'", "\"", "..."}) {
                if (each.text.find(mark) != std::string::npos)
                    complain("{}: {} is a typewriter's; print has its own", each.place, mark);
            }
            auto* original = english.find(each.key);
            if (each.subject == OWN_WORDS) {
                said.insert(each.key);
            } else if (!original) {
                complain("{}: there is no English text for {}", each.place, each.key);
            } else if (places_in(original->text) != places_in(each.text)) {
                complain("{}: the placeholders of {} differ from \"{}\"", each.place, each.key,
                         original->text);
            }
        }
    }
    for (auto& [key, place] : shown_keys()) {
        if (!said.contains(key))
            complain("{}: no file in {} defines {}", place, (LANG / ENGLISH).string(), key);
    }
    return faults;
}

bool is_translated(const std::string& in_subject) {
    return std::ranges::any_of(lang_enum::lang_codes(), [&](auto in_code) {
        return in_code != ENGLISH && std::filesystem::exists(LANG / in_code / (in_subject + ".txt"));
    });
}

// Lists the missing translations of one language as lines to fill in. Without a language it lists those of
// all, but skips the subjects that exist in English only.
int lacking(std::string_view in_code) {
    text_book english(LANG / ENGLISH);
    int count = 0;
    for (auto code : lang_enum::lang_codes()) {
        if (!in_code.empty() && code != in_code) continue;
        text_book book(LANG / code);
        std::string subject;
        for (auto& each : english.entries()) {
            if (book.find(each.key) || (in_code.empty() && !is_translated(each.subject))) continue;
            if (std::exchange(subject, each.subject) != each.subject)
                std::cout << format_text("\n# {}/{}/{}.txt\n", LANG.string(), code, subject);
            std::cout << format_text("{} = {}\n", each.key, text_book::as_written(each.text));
            ++count;
        }
    }
    return count;
}

}  // namespace

int main(int in_count, char** in_arguments) {
    std::string_view verb = in_count > 1 ? in_arguments[1] : "";
    std::string_view what = in_count > 2 ? in_arguments[2] : "";
    if (verb == "pack" && !what.empty()) return pack(what) > 0;
    if (verb == "check") return check() > 0;
    if (verb == "lacking") return lacking(what) > 0;
    std::cerr << "Texts of content/lang, from the folder that holds it:\n"
                 "    texts check           reports keys without a text, and broken translations\n"
                 "    texts lacking [kr]    lists what isn't translated yet\n"
                 "    texts pack FOLDER     packs the languages for the game\n";
    return 2;
}
