// The play-file steps of docs/bot.md:
//     bot MODE POLICY [restart_often] [trace] [BUILD] [minutes N] [expect RESULT]
//     life POLICY [restart_often] [trace] [BUILD] [faulty_network] [no_upgrades] [days N] [to_stage N]
#include <cstdio>
#include <map>

#include "engine/base/format_text.h"
#include "engine/host/live_path.h"
#include "engine/host/play/play_file.h"
#include "tests/bot/arena/arena_pilot.h"
#include "tests/bot/dungeons/dungeon_pilot.h"
#include "tests/bot/life/life.h"
#include "tests/bot/session.h"
#include "tests/bot/stage/stage_pilot.h"

namespace bot {

namespace {

using pilot_factory = std::unique_ptr<pilot> (*)(player&, policy);

// Gives each pilot class the same plain function type, so that one table can hold them. A new
// class needs a constructor that takes a player and a policy.
template <class T>
std::unique_ptr<pilot> make_pilot(player& inout_player, policy in_policy) {
    return std::make_unique<T>(inout_player, in_policy);
}

// The keys are the MODE words of the bot step; a word that isn't here makes the step invalid.
const std::map<std::string, pilot_factory> PILOTS = {{"stage", make_pilot<stage_pilot>},
                                                     {"arena", make_pilot<arena_pilot>},
                                                     {"mimic", make_pilot<mimic_pilot>},
                                                     {"tower", make_pilot<tower_pilot>}};
const std::map<std::string, policy> POLICIES = {{"careful", policy::CAREFUL},
                                                {"casual", policy::CASUAL},
                                                {"idle", policy::IDLE},
                                                {"random", policy::RANDOM}};

const std::map<std::string, build> BUILDS = {{"flurry", build::FLURRY},     {"bulwark", build::BULWARK},
                                             {"marksman", build::MARKSMAN}, {"storm", build::STORM},
                                             {"arsenal", build::ARSENAL},   {"attack", build::ATTACK},
                                             {"area", build::AREA}};

// POLICY [restart_often] [trace] [BUILD]
std::optional<session_options> parse_session_options(play_words& inout_words) {
    // An unknown policy gives no options, and both parsers then invalidate the step.
    const auto how = POLICIES.find(inout_words.word());
    if (how == POLICIES.end()) return {};
    // Braced initializers are evaluated from left to right, so the words are read in the order of
    // the grammar: restart_often before trace.
    session_options options{.how = how->second,
                            .restarts_often = inout_words.skip("restart_often"),
                            .traces = inout_words.skip("trace")};
    for (const auto& [name, taste] : BUILDS) {
        // Without a build word, taste keeps the default from session_options.
        if (inout_words.skip(name)) options.taste = taste;
    }
    return options;
}

// Passes on what fail() returns, so callers can use it directly as the result of their step. The
// screen is printed before the failure is recorded.
bool fail_on_screen(play_file& inout_play, const std::string& in_reason, bool in_prints_screen) {
    if (in_prints_screen) {
        for (const node* each : live_path::all("*")) std::fputs(live_path::outline(*each).c_str(), stdout);
    }
    return inout_play.fail(in_reason);
}

bool play_run(play_file& inout_play, pilot_factory in_factory, session_options in_options,
              const std::string& in_expected) {
    // Declared first and so destroyed last: the pilot and the session work on this player, and
    // arena_pilot keeps a reference to it.
    player hands(inout_play.host());
    hands.taste = in_options.taste;
    const auto mode = in_factory(hands, in_options.how);
    session run(hands, *mode, in_options);
    const bool has_finished = run.run();
    // Printed before the outcome is checked, so a failed run has its report too.
    std::printf("bot: %s\n", run.report().c_str());
    if (!has_finished) return fail_on_screen(inout_play, run.failure(), in_options.traces);
    // With nothing expected, any result of a finished run will do. Otherwise "defeat" against an
    // expected "clear" goes on to fail().
    return in_expected.empty() || mode->result() == in_expected ||
           inout_play.fail(format_text("the run should have ended in {}", in_expected));
}

play_file::action parse_bot_step(play_words& inout_words) {
    const auto mode = PILOTS.find(inout_words.word());
    // Read even if the mode is unknown, so that one test below covers both errors. It also keeps
    // mode->second from being used on end().
    std::optional<session_options> options = parse_session_options(inout_words);
    if (mode == PILOTS.end() || !options) {
        inout_words.invalidate();
        return {};
    }
    // Without this word the limit stays as session_options sets it.
    if (inout_words.skip("minutes")) options->limit_minutes = inout_words.number();
    // The captures are filled now, while the words are being parsed, and "expect" is therefore
    // read after "minutes". The action holds copies, since it runs later, when inout_words may be
    // gone.
    return [factory = mode->second, options, expected = inout_words.skip("expect") ? inout_words.word() : ""](
               play_file& play) { return play_run(play, factory, *options, expected); };
}

play_file::action parse_life_step(play_words& inout_words) {
    const std::optional<session_options> sessions = parse_session_options(inout_words);
    if (!sessions) {
        inout_words.invalidate();
        return {};
    }
    life_options options{.sessions = *sessions};
    options.has_faulty_network = inout_words.skip("faulty_network");
    // The word is negative and the option positive: no_upgrades present means upgrades is false.
    options.upgrades = !inout_words.skip("no_upgrades");
    // The optional words are tried in this order, so days comes before to_stage in a play file.
    if (inout_words.skip("days")) options.days = static_cast<int>(inout_words.number());
    if (inout_words.skip("to_stage")) options.last_stage = static_cast<int>(inout_words.number());
    // Captured by value, because the action outlives this function. Each time it runs it makes a
    // new player and a new life.
    return [options](play_file& play) {
        player hands(play.host());
        hands.taste = options.sessions.taste;
        life days(hands, options);
        // The screen is printed only if the life failed and trace was given.
        return days.live() || fail_on_screen(play, days.failure(), options.sessions.traces);
    };
}

// These constants exist for their initializers, which add the steps while the program's statics
// are set up.
const bool IS_LIFE_STEP_REGISTERED = play_file::add_step("life", parse_life_step);
const bool IS_BOT_STEP_REGISTERED = play_file::add_step("bot", parse_bot_step);

}  // namespace

}  // namespace bot
