/*
 * Runs one of three jobs on the language folders: packing them for the game, checking them, or
 * listing what is untranslated. Each job prints what it finds and returns a count, which main()
 * turns into the exit code: 0 for none, 1 for some, and 2 for a wrong call. The source paths are
 * relative, so the working directory matters.
 */
#include <fstream>
#include <iostream>

#include "engine/base/format_text.h"
#include "game/device/lang/lang_enum.h"
#include "game/device/lang/lang_file.h"
#include "tools/texts/text_book.h"
#include "tools/texts/text_checks.h"

namespace {

using std::filesystem::path;
using namespace text_checks;

constexpr std::string_view BOOT_SUBJECTS[] = {"boot", "device"};

int report(const std::vector<std::string>& in_mistakes) {
    for (auto& each : in_mistakes) std::cerr << each << "\n";
    return static_cast<int>(in_mistakes.size());
}

// Writes two files per language: the texts needed during boot, and all others.
int pack(const path& in_to) {
    // The common texts are loaded once, and their mistakes are reported once, though they go into
    // the second file of every language.
    text_book english(LANG / ENGLISH), common(LANG / COMMON);
    int errors = report(common.errors());
    std::filesystem::create_directories(in_to / "base");
    for (auto code : lang_enum::lang_codes()) {
        text_book book(LANG / code);
        errors += report(book.errors());
        lang_file boot, rest;
        for (auto& each : common.entries()) rest.infos.push_back({each.key, each.text});
        // Untranslated texts fall back to English.
        for (auto& each : english.entries()) {
            // The loop runs over the English keys, so a key that only the translation has is left
            // out here. The next loop adds such keys if their subject is OWN_WORDS.
            auto* own = book.find(each.key);
            const bool is_early = std::ranges::count(BOOT_SUBJECTS, each.subject) > 0;
            (is_early ? boot : rest).infos.push_back({each.key, own ? own->text : each.text});
        }
        for (auto& each : book.entries()) {
            if (each.subject == OWN_WORDS) rest.infos.push_back({each.key, each.text});
        }
        std::ofstream(in_to / "base" / format_text("lang_base_{}.json", code)) << write_json(boot);
        std::ofstream(in_to / format_text("lang_{}.json", code)) << write_json(rest);
    }
    // Mistakes don't stop the packing; they show in the messages and the exit code.
    return errors;
}

int check() {
    int count = 0;
    for (auto* find : {broken_texts, undefined_keys, literal_words}) count += report(find("."));
    return count;
}

// Lists the missing translations of one language as lines to fill in.
int lacking(std::string_view in_code) {
    const text_book english(LANG / ENGLISH), book(LANG / in_code);
    int count = 0;
    std::string subject;
    for (auto& each : english.entries()) {
        if (book.find(each.key)) continue;
        // exchange() stores the new subject and returns the previous one, so a heading appears at
        // each change. This relies on a book keeping the entries of one file together.
        if (std::exchange(subject, each.subject) != each.subject)
            std::cout << format_text("\n# {}/{}/{}.txt\n", LANG.string(), in_code, subject);
        std::cout << format_text("{} = {}\n", each.key, text_book::as_written(each.text));
        ++count;
    }
    return count;
}

}  // namespace

int main(int in_count, char** in_arguments) {
    std::string_view verb = in_count > 1 ? in_arguments[1] : "";
    std::string_view what = in_count > 2 ? in_arguments[2] : "";
    if (verb == "pack" && !what.empty()) return pack(what) > 0;
    // The comparison keeps the exit code at 0 or 1. Where a system keeps just 8 bits, a count of
    // 256 would otherwise read as success.
    if (verb == "check") return check() > 0;
    if (verb == "lacking") return (what.empty() ? report(missing_translations(".")) : lacking(what)) > 0;
    std::cerr << "Works on content/lang; run it in the project folder:\n"
                 "    texts check           reports keys without a text, and broken translations\n"
                 "    texts lacking [kr]    lists what isn't translated yet\n"
                 "    texts pack FOLDER     packs the languages for the game\n";
    return 2;
}
