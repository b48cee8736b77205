/*
 * Searches the language folders and the project's code, templates and tables for mistakes in
 * texts, and returns them as messages that start with a place. One group of helpers compares a
 * translation with its English text: its form, placeholders, numbers and wording. The other group
 * finds keys or literal words line by line, through for_each_line(), and the keys are looked up in
 * the set from defined_keys(). The functions at the end combine these helpers, and they load the
 * books anew on each call.
 */
#include "tools/texts/text_checks.h"

#include <algorithm>
#include <fstream>
#include <functional>
#include <regex>
#include <set>

#include "engine/base/format_text.h"
#include "game/device/lang/lang_enum.h"
#include "tools/texts/text_book.h"

namespace text_checks {
namespace {

using std::filesystem::path;
using mistakes = std::vector<std::string>;

// The staff's tools are in English only.
constexpr std::string_view UNTRANSLATED[] = {"game/tools/", "content/prefab/test/", "content/prefab/op_tool/",
                                             "content/scenes/test_damage", "content/scenes/op_tool"};
// The same in every language. Players type RESET and DELETE to confirm.
constexpr std::string_view UNIVERSAL_WORDS[] = {"UID", "RESET", "DELETE"};
constexpr int COPY_MIN_WORDS = 5;  // a shorter text may be the same in two languages

// Group 0 is the whole match, and 1 is what the first parentheses caught, such as a key without
// its quotes.
std::vector<std::string> matches_of(const std::regex& in_pattern, const std::string& in_text,
                                    int in_group = 0) {
    return {std::sregex_token_iterator(in_text.begin(), in_text.end(), in_pattern, in_group), {}};
}

// Calls back with each line of the files below a folder, without its comment, and with "file:line".
void for_each_line(const path& in_project, std::string_view in_folder,
                   const std::function<void(const std::string&, const std::string&)>& in_call) {
    if (!std::filesystem::is_directory(in_project / in_folder)) return;
    for (auto& each : std::filesystem::recursive_directory_iterator(in_project / in_folder)) {
        // The path is made relative to the project so that it can be compared with the starts in
        // UNTRANSLATED. An entry there without a final slash also covers files whose names begin
        // that way.
        const std::string name = each.path().lexically_relative(in_project).string();
        auto is_below = [&](std::string_view in_start) { return name.starts_with(in_start); };
        if (!each.is_regular_file() || name.ends_with(".md") || std::ranges::any_of(UNTRANSLATED, is_below))
            continue;
        std::ifstream file(each.path());
        std::string line;
        for (int number = 1; std::getline(file, line); ++number) {
            // find() returns npos, the largest size_t, where there is no such mark, so the
            // smallest of the three is the start of the first comment or the full length.
            line.resize(std::min({line.size(), line.find("//"), line.find("<!--")}));
            // The patterns applied to these lines all need a double quote, so other lines can be
            // skipped early.
            if (line.find('"') != line.npos) in_call(line, format_text("{}:{}", name, number));
        }
    }
}

// ---- texts

const std::regex PLACES(R"(\{\d+\}|<[^>]*>)");

// The placeholders and markup tags, which a translation must keep, in any order.
std::multiset<std::string> places_in(const std::string& in_text) {
    if (in_text.find_first_of("{<") == in_text.npos) return {};
    const auto places = matches_of(PLACES, in_text);
    // A multiset ignores order but keeps counts: "{0} of {1}" matches "{1}: {0}", while a second
    // {0} would make a difference.
    return {places.begin(), places.end()};
}

std::multiset<std::string> numbers_in(const std::string& in_text) {
    static const std::regex NUMBERS("[0-9]+");
    // Placeholders and tags go first, or the digits in {0} and <size=20> would count as numbers.
    // The space keeps neighbours apart: "1{0}2" has the numbers 1 and 2, not 12.
    const auto numbers = matches_of(NUMBERS, std::regex_replace(in_text, PLACES, " "));
    return {numbers.begin(), numbers.end()};
}

// A translation may have more numbers: some languages write "one" and "twice" in digits.
bool has_numbers_of(const std::string& in_english, const std::string& in_translation) {
    const auto needed = numbers_in(in_english);
    // includes() needs sorted ranges, which multisets are, and it respects counts: two 3s in the
    // English need two in the translation. The numbers are compared as strings, so "1,000" and
    // "1.000" both give "1" and "000".
    return needed.empty() || std::ranges::includes(numbers_in(in_translation), needed);
}

// Empty if every brace is part of a placeholder, and every tag is known and closed in order.
std::string markup_mistake(const std::string& in_text) {
    // The single characters come last, so they match only where no placeholder or known tag does.
    // A token of size 1 is therefore always a stray mark. A color needs 6 or 8 hex digits.
    static const std::regex TOKENS(
        R"(\{\d+\}|<(?:b|color=#(?:[0-9A-Fa-f]{2}){3,4}|size=\d+%?|/b|/color|/size)>|[{}<>])");
    if (in_text.find_first_of("{}<>") == in_text.npos) return {};
    std::vector<std::string> open;
    for (auto& token : matches_of(TOKENS, in_text)) {
        if (token.size() == 1)
            return format_text("a {} that is not part of a placeholder or a known tag", token);
        if (token[0] == '{') continue;
        const bool is_closing = token[1] == '/';
        const size_t start = is_closing ? 2 : 1;
        // The name ends at '=' or '>': "<color=#ff0000>" gives "color", and "</b>" gives "b", so
        // an opening and a closing tag can be compared.
        const std::string name = token.substr(start, token.find_first_of("=>") - start);
        if (!is_closing)
            open.push_back(name);
        else if (open.empty() || open.back() != name)
            return format_text("a {} that closes nothing", token);
        else
            open.pop_back();
    }
    // Tags must nest, so the last open one is the only one that may close. "<b><size=20>x</b>"
    // already failed above, as "size" was on top.
    return open.empty() ? "" : format_text("a <{}> that is never closed", open.back());
}

void check_form(const text_book& in_book, mistakes& out) {
    // The book only collects its reading errors, so they have to be passed on here to appear in
    // the result.
    out.insert(out.end(), in_book.errors().begin(), in_book.errors().end());
    for (auto& each : in_book.entries()) {
        // Loading has already replaced apostrophes between two letters; this finds the others,
        // such as one at the start of a word.
        for (std::string_view mark : {"'", "\"", "..."}) {
            if (each.text.find(mark) != std::string::npos)
                out.push_back(format_text("{}: write the typographic form of {}", each.place, mark));
        }
        if (auto mistake = markup_mistake(each.text); !mistake.empty())
            out.push_back(format_text("{}: {} has {}", each.place, each.key, mistake));
    }
}

// French and German put a space before these marks. An ordinary one lets a line begin with the mark.
void check_spaces(const text_book& in_book, std::string_view in_language, mistakes& out) {
    // The » stands outside the brackets because it takes several bytes in UTF-8, and a bracket
    // matches a single char.
    static const std::regex FRENCH(" (?:[?!:;%]|»)|« "), GERMAN(" %");
    if (in_language != "fra" && in_language != "ger") return;
    for (auto& each : in_book.entries()) {
        if (std::regex_search(each.text, in_language == "fra" ? FRENCH : GERMAN))
            out.push_back(format_text("{}: {} needs a non-breaking space", each.place, each.key));
    }
}

bool is_copied(const std::string& in_english, const std::string& in_translation) {
    static const std::regex WORDS("[A-Za-z]{2,}");
    // Equal texts pass if they are short: "Level {0} of {1}" has two words of at least two
    // letters, below the limit of five.
    return in_english == in_translation && std::ssize(matches_of(WORDS, in_english)) >= COPY_MIN_WORDS;
}

// ---- keys

std::set<std::string> defined_keys(const path& in_project) {
    std::set<std::string> keys;
    for (auto& folder : std::filesystem::directory_iterator(in_project / LANG)) {
        const bool is_base = folder.path().filename() == ENGLISH || folder.path().filename() == COMMON;
        const text_book book(folder.path());
        for (auto& each : book.entries()) {
            // A key that only a translation has doesn't count as defined, unless its subject is
            // OWN_WORDS; then one language is enough.
            if (is_base || each.subject == OWN_WORDS) keys.insert(each.key);
        }
    }
    return keys;
}

// Code names a key by an upper-case literal. A literal that the line has as an identifier too, as a table of
// names does, is none. One word, or a word of the data tables, is a key only where the line is about texts.
std::vector<std::string> keys_in_code(const std::string& in_line, const std::string& in_place) {
    // The literal must end in a letter or digit, so the beginning of a key, such as "SHOP_", isn't
    // taken for one. The lookahead rejects a literal directly followed by a brace.
    static const std::regex LITERALS(R"re("@?([A-Z][A-Z0-9_]*[A-Z0-9])"(?!\{))re");
    // The character before the name must not be a quote, an @ or part of a word, so the literals
    // themselves don't match. In {SHOP_OPEN, "SHOP_OPEN"} the first is an identifier, which rules
    // out the second.
    static const std::regex IDENTIFIERS(R"re((?:^|[^"@\w])([A-Z][A-Z0-9_]+)\b)re");
    static const std::regex ABOUT_TEXTS(R"re(text\w*\(|notice|_key\b|\bkey\b|_KEY\b|_lang\w*\(|"@)re");
    // Voices, records, parts of keys and others that only look like keys.
    static const std::regex OTHER_NAMES(
        "OK|E1|D_S[2-6]|SIZE_MAX|SCRIPT_[12]|BATTLE_END|PHASE_CHANGE|USER_MAINTENANCE|ATTACK_BUFFS|"
        "DAMAGE_BONUSES|DEBUFFS_AND_ENRAGE|KURURU_APPEAR_1|WEAPON_FAIRY_(BUY|LEAVE)");
    auto keys = matches_of(LITERALS, in_line, 1);
    if (keys.empty()) return keys;
    const auto identifiers = matches_of(IDENTIFIERS, in_line, 1);
    const bool reads_tables =
        in_place.find("_data.cpp") != in_place.npos || in_place.find("/tables/") != in_place.npos;
    const bool is_about_texts = std::regex_search(in_line, ABOUT_TEXTS);
    std::erase_if(keys, [&](const std::string& in_literal) {
        // load("CLOSE") is dropped, as it has no underscore and the line doesn't mention texts,
        // but text("CLOSE") is kept. load("SHOP_EMPTY") is kept too, except in the data tables,
        // where each literal counts as a word.
        const bool is_word = reads_tables || in_literal.find('_') == in_literal.npos;
        return std::ranges::count(identifiers, in_literal) > 0 || std::regex_match(in_literal, OTHER_NAMES) ||
               (is_word && !is_about_texts);
    });
    return keys;
}

}  // namespace

mistakes broken_texts(const path& in_project) {
    mistakes found;
    const text_book english(in_project / LANG / ENGLISH);
    // The common texts have no English counterpart to compare with, so only their form is checked.
    check_form(text_book(in_project / LANG / COMMON), found);
    for (auto code : lang_enum::lang_codes()) {
        const text_book book(in_project / LANG / code);
        check_form(book, found);
        check_spaces(book, code, found);
        for (auto& each : book.entries()) {
            if (code == ENGLISH || each.subject == OWN_WORDS) continue;
            const auto* original = english.find(each.key);
            // The null test must come first, as the other branches read the original. Only the
            // first mistake in this chain is reported for a text, so another may appear once that
            // one is corrected.
            if (!original)
                found.push_back(format_text("{}: there is no English text for {}", each.place, each.key));
            else if (places_in(original->text) != places_in(each.text))
                found.push_back(format_text("{}: the placeholders or tags of {} differ from \"{}\"",
                                            each.place, each.key, text_book::as_written(original->text)));
            else if (!has_numbers_of(original->text, each.text))
                found.push_back(format_text("{}: {} lacks a number of \"{}\"", each.place, each.key,
                                            text_book::as_written(original->text)));
            else if (is_copied(original->text, each.text))
                found.push_back(format_text("{}: {} is a copy of the English", each.place, each.key));
        }
    }
    return found;
}

mistakes undefined_keys(const path& in_project) {
    static const std::regex IN_TEMPLATES(R"re("@([A-Z][A-Z0-9_]*)")re");
    // The columns for names, descriptions, jobs and sayings.
    static const std::regex IN_TABLES(R"re("(?:n|d|de|j|tk|name_lang)": *"([A-Z][A-Z0-9_]+)")re");
    // Loaded once, before the folders are searched, because it reads every language folder.
    const auto defined = defined_keys(in_project);
    mistakes found;
    // The second argument extracts the keys from a line. It also gets the place, which
    // keys_in_code() needs to recognise data tables; the two lambdas below ignore it.
    auto check = [&](std::string_view in_folder, auto in_keys_in) {
        for_each_line(in_project, in_folder, [&](const std::string& in_line, const std::string& in_place) {
            for (auto& key : in_keys_in(in_line, in_place)) {
                if (!defined.contains(key))
                    found.push_back(format_text("{}: there is no text for {}", in_place, key));
            }
        });
    };
    for (auto* folder : {"game", "server"}) check(folder, keys_in_code);
    for (auto* folder : {"content/prefab", "content/scenes"})
        check(folder, [](auto& in_line, auto&) { return matches_of(IN_TEMPLATES, in_line, 1); });
    check("content/tables", [](auto& in_line, auto&) { return matches_of(IN_TABLES, in_line, 1); });
    return found;
}

mistakes literal_words(const path& in_project) {
    // Two letters must come before any @ or {, so text="Close" is found, but text="@SHOP_EMPTY"
    // and text="{0} left" are not.
    static const std::regex WORDS(R"re(\b(?:text|title|label|caption|hint)="([^"@{]*[A-Za-z]{2}[^"]*)")re");
    mistakes found;
    for (auto* folder : {"content/prefab", "content/scenes"}) {
        for_each_line(in_project, folder, [&](const std::string& in_line, const std::string& in_place) {
            for (auto& each : matches_of(WORDS, in_line, 1)) {
                // The whole value must equal a universal word: "RESET" passes, "RESET all" is
                // reported.
                if (std::ranges::count(UNIVERSAL_WORDS, each) == 0)
                    found.push_back(format_text("{}: \"{}\" needs a key", in_place, each));
            }
        });
    }
    return found;
}

mistakes missing_translations(const path& in_project) {
    mistakes found;
    const text_book english(in_project / LANG / ENGLISH);
    for (auto code : lang_enum::lang_codes()) {
        const text_book book(in_project / LANG / code);
        for (auto& each : english.entries()) {
            // The place is that of the English line, since the translation has none. The list is
            // grouped by language, and within one it follows the English entries.
            if (!book.find(each.key))
                found.push_back(format_text("{}: {} lacks {}", each.place, code, each.key));
        }
    }
    return found;
}

}  // namespace text_checks
