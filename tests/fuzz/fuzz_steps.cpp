// The `fuzz` steps of play files: see docs/fuzzing.md.
#include <cstdio>
#include <set>

#include "engine/base/format_text.h"
#include "engine/base/log.h"
#include "engine/base/packing.h"
#include "engine/host/game_host.h"
#include "engine/host/play/play_file.h"
#include "engine/scene/scenes.h"
#include "engine/storage/storage.h"
#include "game/save/save_data_interface.h"
#include "game/save/save_data_mgr.h"
#include "server/packets/saves.h"
#include "server/service.h"
#include "server/subject.h"
#include "tests/fuzz/case_runner.h"
#include "tests/fuzz/explorer.h"
#include "tests/fuzz/mutator.h"
#include "tests/given/on_server.h"

namespace fuzz {

namespace {

using ns_save_data::save_data_interface;
using ns_save_data::save_type;

struct run_settings {
    int seed = 1;
    int save_cases = 1;      // from each state
    int response_cases = 1;  // for each response of a new shape
} settings;
case_runner cases;

mutator make_mutator() { return mutator(uint64_t(settings.seed) << 32 | cases.case_number()); }

bool report_cases(play_file& inout_play, std::string_view in_what) {
    const auto [given, played] = std::exchange(cases.counts(), {});
    std::puts(format_text("fuzz: {} {}, {} played", given, in_what, played).c_str());
    if (cases.failure_count() > 0)
        inout_play.fail(format_text("{} cases have failed", cases.failure_count()));
    return true;
}

// ---- saves

// Loading a record is far cheaper than playing with it, so several mutations are loaded and written back.
// Returns the last that the store accepted: a game that refuses one record falls back to other copies.
std::string mutate_record(const save_type& in_type, bool in_is_json, mutator& inout_random,
                          int& inout_kept_count) {
    constexpr int LOADS = 7, REFUSED_RECORD_ODDS = 300;
    save_data_interface& store = in_type.own();
    const auto write = [&] { return in_is_json ? store.save_to_str() : store.save_to_data(); };
    const std::string original = write();
    std::string kept = original, kept_notes;
    for (int i = 0; i < LOADS; ++i) {
        std::string mutated =
            in_is_json ? inout_random.mutated_json(original) : inout_random.mutated_bytes(original);
        ++cases.counts().given;
        const bool is_accepted =
            in_is_json ? store.load_from_str(mutated, true) : store.load_from_data(mutated);
        write();
        std::string notes = inout_random.take_notes();
        if (!is_accepted && !inout_random.one_in(REFUSED_RECORD_ODDS)) continue;
        kept = std::move(mutated);
        kept_notes = std::move(notes);
    }
    inout_kept_count += kept != original;
    case_runner::note(format_text("{}:{}", in_type.name, kept_notes));
    return kept;
}

// Replaces the device's files, or the server's copies which the next login must then take. Returns how many.
int mutate_saves(mutator& inout_random) {
    int count = 0;
    const bool is_on_server = inout_random.one_in(2);
    const bool is_sparse = inout_random.one_in(4);  // so that one record's damage can't always hide another's
    for (const save_type& type : ns_save_data::save_types()) {
        if ((is_on_server && !type.is_for_server) || (is_sparse && !inout_random.one_in(4))) continue;
        const std::string mutated = mutate_record(type, is_on_server, inout_random, count);
        if (!is_on_server) {
            storage::write(format_text("save_data_{}.dat", type.name), mutated);
            continue;
        }
        on_server([&](server::request& in) {
            in.data.change("INSERT OR REPLACE INTO saves VALUES (?, ?, ?)", in.account, type.name,
                           pack_text(mutated));
            server::saves::force_server_copy(in.data, in.account);
        });
    }
    return count;
}

[[noreturn]] void run_save_case(game_host& inout_host) {
    constexpr int PAGES = 3;
    logger::set_reader([](log_level, std::string_view) {});  // damaged input is rightly logged
    mutator random = make_mutator();
    const int count = mutate_saves(random);
    inout_host.restart();
    explorer player(inout_host, random);
    const bool has_entered = player.enter_game();
    if (has_entered) cases.counts().played += count;
    if (!has_entered) {
        player.tap_buttons(3);
    } else if (scenes::current() != "lobby") {
        player.play_run();
    } else {
        for (int i = 0; i < PAGES; ++i) player.visit_page();
    }
    ns_save_data::save_data_mgr::instance().save_all();
    cases.finish();
}

bool fuzz_saves(play_file& inout_play) {
    auto& saves = ns_save_data::save_data_mgr::instance();
    if (!saves.save_all() || !saves.save_to_server_direct(false, saves.index_list()))
        return inout_play.fail("the game could not be saved");
    inout_play.host().seconds(1);
    for (int i = 0; i < settings.save_cases; ++i) {
        if (cases.fork_case("saves")) run_save_case(inout_play.host());
    }
    return report_cases(inout_play, "saves");
}

// ---- responses

// Plays a file against the real server. Each response of a new shape also goes, mutated, to forked games,
// which play on in the same file.
class response_fuzzer {
  public:
    explicit response_fuzzer(game_host& in_host) : host_(in_host) {}

    bool run(const std::string& in_file);
    std::vector<std::string> unseen_packets() const;

  private:
    void on_response(std::string_view in_packet, http_response& inout_response);
    void begin_case(http_response& inout_response);

    game_host& host_;
    std::set<std::pair<std::string, int>> shapes_;  // a packet, and its response's rough length
    std::optional<mutator> random_;
};

bool response_fuzzer::run(const std::string& in_file) {
    auto& service = dynamic_cast<server::service&>(*http::backend());
    service.on_response = std::bind_front(&response_fuzzer::on_response, this);
    play_file requests;
    const bool has_passed = requests.open(in_file) && requests.run(host_);
    if (cases.is_child()) {
        explorer(host_, *random_).tap_buttons(5);
        cases.finish();
    }
    service.on_response = {};
    return has_passed;
}

void response_fuzzer::on_response(std::string_view in_packet, http_response& inout_response) {
    const auto separators = static_cast<size_t>(std::ranges::count(inout_response.body, '|'));
    if (cases.is_child() || !shapes_.emplace(in_packet, std::bit_width(separators)).second) return;
    // A bare result has few mutations.
    constexpr int BARE_RESULT_SHARE = 8;
    const int count =
        separators == 1 ? std::max(settings.response_cases / BARE_RESULT_SHARE, 1) : settings.response_cases;
    for (int i = 0; i < count; ++i) {
        if (cases.fork_case(in_packet)) return begin_case(inout_response);
    }
}

// Some cases play on for long, because a page may show only much later what the response has left behind.
void response_fuzzer::begin_case(http_response& inout_response) {
    constexpr int SHORT_FRAMES = 20, LONG_FRAMES = 900, LONG_CASE_ODDS = 25;
    random_ = make_mutator();
    random_->mutate(inout_response);
    case_runner::note("response:" + random_->take_notes());
    ++cases.counts().given;
    ++cases.counts().played;
    const int64_t last_frame =
        host_.frame_count() + (random_->one_in(LONG_CASE_ODDS) ? LONG_FRAMES : SHORT_FRAMES);
    host_.after_frame = [this, last_frame] {
        if (host_.frame_count() >= last_frame) cases.finish();
    };
}

std::vector<std::string> response_fuzzer::unseen_packets() const {
    std::vector<std::string> unseen;
    for (const server::packet* each : server::subject::packets()) {
        if (each->name == "app_store_verify") continue;  // only on iOS; play_store_verify has the same parser
        if (each->name == "version_set_req") continue;   // only after an update; its response is not read
        if (std::ranges::none_of(shapes_, [&](auto& in_shape) { return in_shape.first == each->name; }))
            unseen.emplace_back(each->name);
    }
    return unseen;
}

bool fuzz_responses(play_file& inout_play, const std::string& in_file) {
    response_fuzzer fuzzer(inout_play.host());
    if (!fuzzer.run(in_file)) inout_play.fail(in_file + " fails even without mutations");
    for (const std::string& each : fuzzer.unseen_packets()) inout_play.fail(in_file + " never sends " + each);
    return report_cases(inout_play, "responses");
}

play_file::action parse_fuzz_step(play_words& inout_words) {
    if (inout_words.skip("saves")) return fuzz_saves;
    if (inout_words.skip("responses"))
        return [file = inout_words.text()](play_file& play) { return fuzz_responses(play, file); };
    const auto number = [&](std::string_view in_name, int in_default) {
        return inout_words.skip(in_name) ? static_cast<int>(inout_words.number()) : in_default;
    };
    inout_words.require("with");
    const run_settings wanted{number("seed", 1), number("save_cases", 1), number("response_cases", 1)};
    return [wanted, only = number("only", -1)](play_file&) {
        settings = wanted;
        cases.only_case = only;
        return true;
    };
}

const bool IS_FUZZ_STEP_REGISTERED = play_file::add_step("fuzz", parse_fuzz_step);

}  // namespace

}  // namespace fuzz
