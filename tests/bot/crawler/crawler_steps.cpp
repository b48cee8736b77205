// The play-file steps of docs/crawler.md:
//     crawl [begin [trace] | along | pause | allow PATTERN | expect PATTERN | reached SCREEN... | end]
//     monkey INPUTS [drawn N] [trace] [report]
#include <fnmatch.h>

#include <cstdio>

#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "engine/host/game_host.h"
#include "engine/host/live_path.h"
#include "engine/host/play/play_file.h"
#include "engine/input/input.h"
#include "tests/bot/crawler/crawler.h"
#include "tests/bot/crawler/monkey.h"
#include "tests/bot/crawler/screen.h"

namespace bot::crawler_steps {

using action = play_file::action;

// `crawl along` looks only on frames whose number divides by 30. A frame that is skipped, because
// a finger is down or the screen is changing, is not made up for: the next look is 30 frames on.
constexpr int LOOK_INTERVAL_FRAMES = 30;

// From `crawl begin` to `crawl end`.
struct crawl {
    explicit crawl(game_host& in_host) : walker(in_host) {}

    crawler walker;
    // A pattern in expected is in allowed too, so that what was asked for doesn't fail the play
    // when it is found.
    std::vector<std::string> allowed, expected;  // patterns of findings
};
// Empty outside a crawl. The after_frame hook reads it without a check, so the hook has to be gone
// before this is reset.
std::optional<crawl> current;

// The pattern has to cover the whole finding, so a part of one needs stars on both sides. Without
// flags, a star also matches the slashes in a control's place.
bool matches(const std::string& in_pattern, const std::string& in_finding) {
    return fnmatch(in_pattern.c_str(), in_finding.c_str(), 0) == 0;
}

void crawl_along(play_file& inout_play) {
    // The hook stays on the host until `pause` or `end` takes it off, and looks around between the
    // steps that follow.
    inout_play.host().after_frame = [&host = inout_play.host()] {
        const bool may_look = host.frame_count() % LOOK_INTERVAL_FRAMES == 0 && input::touches().empty();
        if (may_look && !screen::is_changing()) current->walker.crawl_if_new();
    };
}

void end(play_file& inout_play) {
    inout_play.host().after_frame = {};
    const journal& notes = current->walker.notes();
    const journal::notes findings = current->walker.findings();
    for (const auto& [finding, route] : findings) {
        // The route is a list with one place a line; "a\nb" is shown as "a > b", to keep the
        // failure to two lines.
        if (std::ranges::none_of(current->allowed,
                                 [&](auto& in_pattern) { return matches(in_pattern, finding); }))
            inout_play.fail(format_text("{}\n    after {}", finding, replaced(route, "\n", " > ")));
    }
    for (const std::string& pattern : current->expected) {
        if (std::ranges::none_of(findings, [&](auto& in_note) { return matches(pattern, in_note.first); }))
            inout_play.fail("the crawler did not find " + pattern);
    }
    std::string screens;
    for (const auto& each : notes.all(journal::SCREEN)) screens += " " + each.first;
    std::printf("crawler: tapped %zu of the %zu controls that it saw, on %zu screens:%s\n",
                notes.all(journal::TAPPED).size(), notes.all(journal::SEEN).size(),
                notes.all(journal::SCREEN).size(), screens.c_str());
    current.reset();
}

// The words are read now, but the work runs when the play gets to the step. Only then is there a
// current crawl to act on.
action parse_running_step(play_words& inout_words) {
    const auto always = [](auto in_work) -> action {
        return [=](play_file& play) {
            in_work(play);
            return true;
        };
    };
    if (inout_words.skip("along")) return always(crawl_along);
    if (inout_words.skip("pause")) return always([](play_file& play) { play.host().after_frame = {}; });
    if (inout_words.skip("end")) return always(end);
    // `expect` is tried first, and `allow` only if that fails, so is_expected tells afterwards
    // which of the two it was.
    if (const bool is_expected = inout_words.skip("expect"); is_expected || inout_words.skip("allow")) {
        return always([is_expected, pattern = inout_words.rest()](play_file&) {
            current->allowed.push_back(pattern);
            if (is_expected) current->expected.push_back(pattern);
        });
    }
    if (inout_words.skip("reached")) {
        std::vector<std::string> screens;
        while (!inout_words.is_at_end()) screens.push_back(inout_words.word());
        return always([screens](play_file& play) {
            for (const std::string& each : screens) {
                if (!current->walker.notes().has(journal::SCREEN, each))
                    play.fail("the crawler never reached " + each);
            }
        });
    }
    // Without one of the words above, the step crawls from the present screen.
    return always([](play_file&) { current->walker.crawl(); });
}

action parse_crawl(play_words& inout_words) {
    if (inout_words.skip("begin")) {
        // A second `begin` replaces the crawl, and its notes and patterns go with it.
        return [traces = inout_words.skip("trace")](play_file& play) {
            current.emplace(play.host()).walker.traces = traces;
            return true;
        };
    }
    // Whether a crawl has begun can't be told while parsing, since `begin` is itself a step that
    // runs later.
    return [step = parse_running_step(inout_words)](play_file& play) {
        return current ? step(play) : play.fail("`crawl begin` has to come first");
    };
}

// The options are tried in a fixed order: drawn, stays, trace, report.
action parse_monkey(play_words& inout_words) {
    const int inputs = static_cast<int>(inout_words.number());
    const int drawn = inout_words.skip("drawn") ? static_cast<int>(inout_words.number()) : 0;
    const bool stays = inout_words.skip("stays");
    const bool traces = inout_words.skip("trace");
    return [inputs, drawn, stays, traces, reports = inout_words.skip("report")](play_file& play) {
        monkey tester(play.host());
        tester.drawn_inputs = drawn;
        tester.stays = stays;
        tester.traces = traces;
        const bool has_passed = tester.run(inputs);
        if (reports) std::fputs(monkey::report().c_str(), stdout);
        std::fflush(stdout);  // a failure goes to stderr, and must not land inside a line
        // After a traced failure, the outlines of the live nodes show the screen on which the run
        // got stuck.
        if (!has_passed && traces) {
            for (const node* each : live_path::all("*"))
                std::fputs(live_path::outline(*each).c_str(), stdout);
        }
        return has_passed || play.fail(tester.failure());
    };
}

// Initializing this constant registers both steps, so nothing has to call into this file.
const bool ARE_REGISTERED =
    play_file::add_step("crawl", parse_crawl) && play_file::add_step("monkey", parse_monkey);

}  // namespace bot::crawler_steps
