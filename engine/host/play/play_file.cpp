/*
 * Turns a play file into nested blocks of closures, then runs them against a game. Parsing is
 * recursive: a line that opens a block reads the lines up to its closer from the same stream
 * before its own action is returned, and an include does so from another file. While parsing and
 * while running, place_ follows the current step, so that fail() can name it. Malformed lines,
 * failed steps and logged errors gather in one list of failures, which decides what open() and
 * run() return.
 */
#include "engine/host/play/play_file.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/device/device.h"
#include "engine/host/game_host.h"

namespace {

// Created on the first call, so initialisers of statics in other files can add steps in whatever
// order they run. The keys are views: the characters of a verb have to outlive the map, as those
// of a string literal do.
auto& step_parsers() {
    static std::map<std::string_view, play_file::parser, std::less<>> parsers;
    return parsers;
}

auto& value_lists() {
    static std::map<std::string_view, play_file::lister, std::less<>> listers;
    return listers;
}
}  // namespace

struct play_file::source {
    std::string file;
    int include_depth;
    std::ifstream stream{file};
    int line = 0;
};

// False if the verb is already taken; the earlier parser then stays.
bool play_file::add_step(std::string_view in_verb, parser in_parser) {
    return step_parsers().emplace(in_verb, in_parser).second;
}

bool play_file::add_list(std::string_view in_source, lister in_lister) {
    return value_lists().emplace(in_source, in_lister).second;
}

// Lines logged on the constructing thread are judged at once. Those of other threads are queued,
// because take_log() changes failures_ and reads place_, which no lock guards.
play_file::play_file() {
    const auto main_thread = std::this_thread::get_id();
    logger::set_reader([this, main_thread](log_level in_level, std::string_view in_line) {
        if (std::this_thread::get_id() == main_thread) return take_log(in_level, in_line);
        std::lock_guard guard(log_lock_);
        log_of_threads_.emplace_back(in_level, in_line);
    });
}

void play_file::take_log(log_level in_level, std::string_view in_line) {
    // An allowed text may stand anywhere in the logged line. An allowed error is still printed,
    // like a line of a lower level.
    auto is_allowed = [&](auto& in_text) { return in_line.find(in_text) != in_line.npos; };
    if (in_level == log_level::ERROR && std::ranges::none_of(allowed_errors_, is_allowed))
        fail(format_text("logged error: {}", in_line));
    else
        std::printf("%.*s\n", static_cast<int>(in_line.size()), in_line.data());
}

void play_file::take_log_of_threads() {
    std::vector<std::pair<log_level, std::string>> lines;
    {
        // The lock is held just for the swap, so other threads can go on logging while the lines
        // are judged and printed.
        std::lock_guard guard(log_lock_);
        lines.swap(log_of_threads_);
    }
    for (auto& [level, line] : lines) take_log(level, line);
}

// The reader holds `this`, so it has to go before the members do.
play_file::~play_file() { logger::set_reader({}); }

bool play_file::fail(const std::string& in_reason) {
    failures_.push_back(format_text("{}: {}", place_, in_reason));
    std::fprintf(stderr, "%s\n", failures_.back().c_str());
    return false;
}

std::string play_file::summary() const {
    if (failures_.empty()) return format_text("{}: passed, {} steps", file_, steps_run_);
    return format_text("{}: {} failures, the first at {}", file_, failures_.size(), failures_.front());
}

// A finger is made on first use and stays, pressed or not, until release_fingers(). It needs
// host_, which run() sets, so a step may call this while it runs but not while it is parsed.
virtual_finger& play_file::finger(int in_number) {
    return fingers_.try_emplace(in_number, *host_, in_number).first->second;
}

// ---- parsing

bool play_file::open(const std::string& in_file, const std::string& in_only) {
    device::set_language(device::DEFAULT_LANGUAGE);  // play files expect English texts
    place_ = file_ = in_file;
    only_ = in_only;
    parse_file(in_file, 0, steps_);
    place_ = in_file;
    if (!only_.empty() && !is_only_listed_) fail("no loop lists " + only_);
    return failures_.empty();
}

bool play_file::parse_file(const std::string& in_file, int in_depth, block& out) {
    constexpr int MAX_INCLUDE_DEPTH = 8;
    source text{in_file, in_depth};
    text.stream.peek();  // a folder opens, but can't be read
    // The file given to open() has depth 0, so includes nest up to 8 deep. A file that includes
    // itself ends here instead of recursing without end.
    if (!text.stream || in_depth > MAX_INCLUDE_DEPTH) return fail("can't read " + in_file);
    // A closer that comes back to this level is an `else` or `end` without an opener.
    return parse_block(text, out).empty() || fail("no block is open here");
}

std::string play_file::parse_block(source& inout_source, block& out) {
    for (std::string line; std::getline(inout_source.stream, line);) {
        std::string place = format_text("{}:{}", inout_source.file, ++inout_source.line);
        // Values go into the raw line before it is split: with $item as sword, `tap $item` is
        // parsed as `tap sword`. Included files share loop_values_, so the names work there too.
        for (auto& [name, value] : loop_values_) {
            line = replaced(line, name, value);
            place += format_text(" [{}]", value);
        }
        place_ = place;
        play_words words(line);
        if (words.is_at_end() || words.peek().starts_with('#')) continue;
        bool closes_block = words.peek() == "else" || words.peek() == "end";
        std::string closer = closes_block ? words.word() : "";
        action parsed = closes_block ? nullptr : parse_step(inout_source, words);
        // Parsing a nested block has moved place_ on. A missing `end` is thus reported at the line
        // that opened the block.
        place_ = place;
        if (!words.is_valid() || !words.is_at_end()) fail("malformed step: " + line);
        if (closes_block) return closer;
        // A malformed line adds a step as well, possibly with an empty action, which throws when
        // called. A play has to be run only if open() returned true.
        out.push_back({place, std::move(parsed)});
    }
    return {};
}

// Looks beside the including file first, then in the folders above it.
static std::filesystem::path find_include(const std::filesystem::path& in_from, const std::string& in_name) {
    // From plays/shop/buy.play the name is tried in plays/shop, then in plays. If neither has it,
    // the path beside the including file is returned, and parse_file() reports that one.
    for (auto folder = in_from.parent_path(); folder.has_relative_path(); folder = folder.parent_path()) {
        if (std::filesystem::exists(folder / in_name)) return folder / in_name;
    }
    return in_from.parent_path() / in_name;
}

play_file::action play_file::parse_step(source& inout_source, play_words& inout_words) {
    std::string verb = inout_words.word();
    if (verb == "if") return parse_if(inout_source, inout_words);
    if (verb == "repeat") return parse_repeat(inout_source, inout_words);
    if (verb == "for") return parse_for(inout_source, inout_words);
    if (verb == "include") {
        block included;
        parse_file(find_include(inout_source.file, inout_words.text()), inout_source.include_depth + 1,
                   included);
        return [included](play_file& play) { return play.run_block(included); };
    }
    auto found = step_parsers().find(verb);
    if (found != step_parsers().end()) return found->second(inout_words);
    inout_words.invalidate();
    return {};
}

play_file::action play_file::parse_if(source& inout_source, play_words& inout_words) {
    play_condition condition(inout_words);
    block then, otherwise;
    std::string closer = parse_block(inout_source, then);
    if (closer == "else") closer = parse_block(inout_source, otherwise);
    // Also catches a second `else` and the end of the file, where the closer is empty.
    if (closer != "end") inout_words.invalidate();
    return [=](play_file& play) {
        std::string seen;
        return play.run_block(condition.holds(play.variables, seen) ? then : otherwise);
    };
}

// `repeat 5 until ...` runs at most 5 rounds and none if the goal already holds. Without a goal it
// runs exactly the count.
play_file::action play_file::parse_repeat(source& inout_source, play_words& inout_words) {
    int count = static_cast<int>(inout_words.number());
    std::optional<play_condition> goal;
    if (inout_words.skip("until")) goal.emplace(inout_words);
    block body;
    if (parse_block(inout_source, body) != "end") inout_words.invalidate();
    return [=](play_file& play) {
        std::string place = play.place_, seen;
        auto is_reached = [&] { return goal && goal->holds(play.variables, seen); };
        for (int i = 0; i < count && !is_reached(); ++i) {
            if (!play.run_block(body)) return false;
        }
        play.place_ = place;
        // The goal is tested once more, since the last round may have reached it.
        return !goal || is_reached() || play.fail(format_text("after {} rounds {}", count, seen));
    };
}

// Parses the body once for each value.
play_file::action play_file::parse_for(source& inout_source, play_words& inout_words) {
    const std::string name = "$" + inout_words.word();
    inout_words.require("in");
    std::vector<std::string> values;
    if (auto list = value_lists().find(inout_words.peek()); list != value_lists().end()) {
        inout_words.word();
        values = list->second(inout_words);
    } else {
        while (!inout_words.is_at_end()) values.push_back(inout_words.word());
    }
    if (values.empty()) inout_words.invalidate();
    // The chosen value replaces the list in whichever loops contain it; other loops keep their
    // values.
    if (std::ranges::count(values, only_) > 0) {
        values = {only_};
        is_only_listed_ = true;
    }

    const auto body_start = inout_source.stream.tellg();
    const int first_line = inout_source.line;
    block rounds;
    for (auto& value : values) {
        // The previous round may have hit the file's end, and a failed stream would not seek. The
        // line number goes back too, so places stay right.
        inout_source.stream.clear();
        inout_source.stream.seekg(body_start);
        inout_source.line = first_line;
        loop_values_.emplace_back(name, value);
        // Rounds are appended to one block: 3 values and a body of 2 steps give 6 steps.
        if (parse_block(inout_source, rounds) != "end") inout_words.invalidate();
        loop_values_.pop_back();
    }
    return [rounds = std::move(rounds)](play_file& play) { return play.run_block(rounds); };
}

// ---- running

bool play_file::run(game_host& in_host) {
    host_ = &in_host;
    // The result is dropped, as failures_ also holds failed checks that let the play go on.
    run_block(steps_);
    return failures_.empty();
}

// False passes up through the enclosing `if`, `repeat`, `for` and `include`, and so ends the whole
// play.
bool play_file::run_block(const block& in_block) {
    for (auto& each : in_block) {
        place_ = each.place;
        if (host_->profile) host_->profile->place = place_;
        ++steps_run_;
        if (!host_->is_running()) return fail("the game quit before this step");
        const bool goes_on = each.run(*this);
        if (after_step) after_step();
        take_log_of_threads();
        if (!goes_on) return false;
    }
    return true;
}
