// The steps of tests/play/languages.play: see docs/texts.md.
#include <fnmatch.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <set>

#include "engine/assets/content.h"
#include "engine/base/format_text.h"
#include "engine/device/device.h"
#include "engine/device/phone_screen.h"
#include "engine/host/game_host.h"
#include "engine/host/live_path.h"
#include "engine/host/play/play_file.h"
#include "engine/host/play/text_check.h"
#include "engine/render/renderer.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/text/label.h"
#include "engine/ui/layouts.h"
#include "game/device/lang/lang_file.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/missing_texts.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/util_popup_info.h"

namespace tour_steps {

using action = play_file::action;
using ns_popup::popup_enum;
using ns_popup::popup_mgr;
using ns_popup::util_popup_info;

// Looking at every box in each frame would slow the play down; at 6, a text that stays for fewer
// frames can slip between two looks.
constexpr int WATCH_INTERVAL_FRAMES = 6;
constexpr int LOOK_MIN_FRAMES = 3;      // a popup opens two frames after its request
constexpr int LOOK_SETTLE_FRAMES = 60;  // texts may cross each other for this long while they move in
constexpr int LOOK_TIMEOUT_FRAMES = 900;
constexpr std::string_view SAMPLE_VALUE = "88,888";  // what `try` puts into placeholders

// What a device reports for each language, in the order of lang_enum::lang_codes().
constexpr const char* LANGUAGE_TAGS[] = {"en-US", "ko-KR", "zh-CN", "zh-TW", "ja-JP", "de-DE", "fr-FR",
                                         "pt-BR", "es-ES", "th-TH", "vi-VN", "id-ID", "ru-RU"};
// Catches a language added without its tag. The order is not checked here, and begin() uses one
// index for both lists.
static_assert(std::size(LANGUAGE_TAGS) == lang_enum::lang_codes().size());

// Numbered texts that the game probes until one is missing.
constexpr const char* OPTIONAL_KEYS[] = {"LOADING_FLAVOR_CH*", "LOBBY_STRIP_TIP_*", "HERO_STORY_*_[2-9]"};

// fnmatch returns 0 for a match. HERO_STORY_*_[2-9] covers HERO_STORY_12_3 but not
// HERO_STORY_12_1, so a missing first part is still reported.
bool matches(const char* in_pattern, const std::string& in_key) {
    return fnmatch(in_pattern, in_key.c_str(), 0) == 0;
}

// One language's round.
struct tour {
    // begin() replaces the whole struct and end() empties it, so visits, reports and picture
    // numbers never carry over from one language to the next.
    std::string code;
    lang_enum::lang_type language = lang_enum::lang_type::NONE;
    std::set<std::string> visited;        // "prefab/mail/mail_box", "scenes/lobby"
    std::set<std::string> reported;       // a problem fails the play once, however often it is seen
    std::map<std::string, int> pictures;  // by screen

    void report(play_file& play, const std::vector<std::string>& in_problems) {
        for (auto& each : in_problems) {
            // insert() tells whether the problem is new; only then does the play fail, which keeps
            // a lasting mistake from filling the output at each look.
            if (reported.insert(each).second) play.fail(each);
        }
    }
} current;

// ---- tour begin CODE, tour skip TEMPLATE, tour end

// Between the looks it watches for texts that only pass by, and for keys without a text.
void watch(play_file& play) {
    // Both callbacks hold a reference to the play and stay installed between steps, until end()
    // removes them.
    play.host().after_frame = [&play] {
        if (play.host().frame_count() % WATCH_INTERVAL_FRAMES != 0 || !lang_mgr::instance().did_init_asset())
            return;
        layouts::update();  // a scene is loaded at the very end of a frame
        current.report(play, text_check::box_problems());
    };
    // Runs whenever the game asks for a key that has no text, even if that text would never be
    // visible during a look.
    missing_texts::listener = [&play](std::string_view in_key) {
        const std::string key(in_key);
        if (std::ranges::none_of(OPTIONAL_KEYS, [&](auto* in_pattern) { return matches(in_pattern, key); }))
            current.report(play, {"no text for the key " + key});
    };
}

action begin(play_words& words) {
    const auto codes = lang_enum::lang_codes();
    const std::string code = words.word();
    // Gives the position of the code in lang_codes(), and the list's size for an unknown one,
    // which is rejected while the play is being parsed.
    const auto index = std::ranges::find(codes, code) - codes.begin();
    if (index == std::ssize(codes)) words.invalidate();
    return [code, index](play_file& play) {
        // The position doubles as the lang_type value, so the enum has to keep the order of
        // lang_codes().
        current = {code, static_cast<lang_enum::lang_type>(index)};
        device::set_language(LANGUAGE_TAGS[index]);
        watch(play);
        return true;
    };
}

// Every scene, every screen of the device, and every popup that has a template.
std::vector<std::string> shipped_screens() {
    // The names must be spelled exactly as look() stores them in visited, for example
    // "scenes/lobby" or "prefab/mail/mail_box"; otherwise end() reports a screen that was in fact
    // seen.
    std::vector<std::string> screens;
    for (const char* folder : {"scenes", "prefab/device"}) {
        for (auto& each : std::filesystem::directory_iterator(std::string("content/") + folder))
            screens.push_back(format_text("{}/{}", folder, each.path().stem().string()));
    }
    for (int i = 0; i < static_cast<int>(popup_enum::index::END); ++i) {
        const auto* info = util_popup_info::get_item(static_cast<popup_enum::index>(i));
        // Popups without a template file can't be looked at, so they are not demanded of the tour.
        if (info && std::filesystem::exists(format_text("content/prefab/{}.xml", info->path)))
            screens.push_back(format_text("prefab/{}", info->path));
    }
    return screens;
}

bool end(play_file& play) {
    // Reports each screen that was neither looked at nor skipped, so a newly added popup fails the
    // tour until a step covers it.
    for (auto& each : shipped_screens()) {
        if (!current.visited.contains(each)) play.fail(format_text("the tour never looked at {}", each));
    }
    // The callbacks go before the tour is emptied, so that nothing later is recorded in a tour
    // without a language.
    play.host().after_frame = {};
    missing_texts::listener = {};
    current = {};
    return true;
}

action parse_tour(play_words& words) {
    if (words.skip("begin")) return begin(words);
    if (words.skip("end")) return end;
    words.require("skip");
    // The name is read while parsing, and the lambda runs later, when the play gets to this step.
    return [screen = words.word()](play_file& play) {
        current.visited.insert(screen);
        // A skip of a screen that no longer exists fails, so outdated skips don't linger in the
        // play.
        return std::ranges::count(shipped_screens(), screen) > 0 || play.fail("there is no " + screen);
    };
}

// ---- look CONDITION

bool is_any_popup_fading() {
    const auto& popups = popup_mgr::instance();
    // With no popup open this is false, so a look at a bare scene doesn't wait.
    return std::ranges::any_of(popups.index_list(), [&](auto in_index) {
        return popups.get_item(in_index)->state() != popup_enum::state::NORMAL;
    });
}

// The first few looks at each screen, for translators.
void save_picture(play_file& play) {
    constexpr int PICTURES_A_SCREEN = 3;
    // The picture is named after what is on top: the scene, then the last popup that isn't a
    // notice, then a device screen if there is one.
    std::string screen = scenes::current();
    for (const auto index : popup_mgr::instance().index_list()) {
        const auto* info = util_popup_info::get_item(index);
        if (info->layer != popup_enum::layer::NOTICE) screen = std::filesystem::path(info->path).filename();
    }
    for (const phone_screen* each : scenes::forever().all_below<phone_screen>()) screen = each->body().name();
    // Counting starts at 1, so pictures 1 to 3 are saved and the fourth look returns here.
    const int number = ++current.pictures[screen];
    if (number > PICTURES_A_SCREEN) return;
    const std::string folder = "screenshots/tour_" + current.code;
    std::filesystem::create_directories(folder);
    if (!renderer::save_png(format_text("{}/{}_{}.png", folder, screen, number)))
        play.fail("can't write " + folder);
}

// Waits for the condition, records which screens are visible, then checks their texts. Problems
// fail the play through report(), but the step itself succeeds, so the tour goes on to the next
// screen.
action look(play_words& words) {
    return [condition = play_condition(words)](play_file& play) {
        // Starts as the reason for a timeout caused by fading; the condition is given the same
        // string, to say what it saw.
        std::string seen = "a popup is still fading";
        auto is_there = [&] { return condition.holds(play.variables, seen) && !is_any_popup_fading(); };
        // At least three frames run even if the condition already holds, or the look could end
        // before a requested popup opens. After 900 frames it gives up.
        for (int frames = 0; frames < LOOK_MIN_FRAMES || !is_there(); ++frames) {
            if (frames == LOOK_TIMEOUT_FRAMES || !play.host().frame()) return play.fail(seen);
        }
        if (lang_mgr::instance().current_lang_type() != current.language)
            return play.fail("the game is not in the tour's language");

        current.visited.insert("scenes/" + scenes::current());
        // All open popups count as visited, not just the top one.
        for (const auto index : popup_mgr::instance().index_list())
            current.visited.insert(format_text("prefab/{}", util_popup_info::get_item(index)->path));
        for (const phone_screen* each : scenes::forever().all_below<phone_screen>())
            current.visited.insert("prefab/device/" + each->body().name());
        if (lang_mgr::instance().did_init_asset()) current.report(play, text_check::box_problems());
        auto find_problems = [] {
            auto found = text_check::problems();
            std::ranges::copy(text_check::scale_problems(), std::back_inserter(found));
            return found;
        };
        // Texts that are still moving can overlap for a moment, so new problems get up to 60
        // frames to disappear. The loop ends early once the remaining ones have all been reported
        // before.
        auto problems = find_problems();
        auto has_new_problem = [&] {
            return std::ranges::any_of(problems,
                                       [](auto& in_each) { return !current.reported.contains(in_each); });
        };
        for (int frames = 0; frames < LOOK_SETTLE_FRAMES && has_new_problem() && play.host().frame();
             ++frames)
            problems = find_problems();
        current.report(play, problems);
        if (std::getenv("TOUR_PICTURES")) save_picture(play);
        return true;
    };
}

// ---- try PATTERN in PATH

action try_texts(play_words& words) {
    const std::string pattern = words.word();
    words.require("in");
    // Puts each text whose key matches into one visible label in turn, which tests texts that the
    // play would hardly reach by itself.
    return [pattern, path = words.word()](play_file& play) {
        const node* found = live_path::first(path);
        label* box = found ? found->find_below<label>() : nullptr;
        if (!box) return play.fail(format_text("{} is not a text that is shown", path));
        lang_file found_texts;
        // The texts of a language are split over two files, and the matching rows of both are
        // gathered before the label is touched.
        for (auto& name : {lang_mgr::get_filename_base(current.language),
                           lang_mgr::get_filename_resource(current.language)}) {
            lang_file file;
            read_json(content::read(name + ".json").value_or(""), file);
            std::ranges::copy_if(file.infos, std::back_inserter(found_texts.infos),
                                 [&](auto& in_row) { return matches(pattern.c_str(), in_row.key); });
        }

        const std::string own_text = box->text();
        for (auto& row : found_texts.infos) {
            // Fills placeholders {0} to {3} with a long number, then lays the screen out again,
            // since the checks measure placed boxes.
            set_text(box, format_text(row.text, SAMPLE_VALUE, SAMPLE_VALUE, SAMPLE_VALUE, SAMPLE_VALUE));
            layouts::update();
            layouts::settle();
            current.report(play, text_check::problems());
            if (box->style().is_plain && box->placed().overflows())  // which a player's own text may
                current.report(play, {format_text("{} is cut off in {}", row.key, path)});
        }
        // The label gets its own text back, so later steps see the screen as it was.
        box->set_text(own_text);
        // A pattern without a match fails; otherwise a renamed key would leave a step that tests
        // nothing.
        return !found_texts.infos.empty() || play.fail("no key matches " + pattern);
    };
}

// ---- for NAME in table FILE [COLUMN [with COLUMN VALUE]]

// The column's distinct values, or the rows' positions. Tables have one row a line.
std::vector<std::string> list_table(play_words& words) {
    std::ifstream file(format_text("content/tables/{}.json", words.word()));
    // Without a column the search text is empty and is found at the start of each line, so every
    // row qualifies.
    const std::string column = words.is_at_end() ? "" : format_text("\"{}\": ", words.word());
    std::string filter;
    if (words.skip("with")) {
        filter = format_text("\"{}\": ", words.word());
        filter += words.word();
    }
    std::vector<std::string> values;
    for (std::string line; std::getline(file, line);) {
        const size_t at = line.find(column);
        const bool is_row = line.starts_with("{\"") && !line.ends_with('[');
        if (!is_row || at == line.npos || line.find(filter) == line.npos) continue;
        // For column n, the row {"i": 7, "n": "PRICE"} leaves "PRICE"} here; the cut at the brace
        // and the removal of the quotes make it PRICE.
        std::string value = line.substr(at + column.size());
        value.resize(value.find_first_of(",}"));
        std::erase(value, '"');
        // The number of values so far is the row's position, counted from 0, so no two rows are
        // taken for duplicates.
        if (column.empty()) value = std::to_string(values.size());
        // Keeps the first of equal values, in the order of the table.
        if (std::ranges::count(values, value) == 0) values.push_back(value);
    }
    return values;
}

// Initialising this constant registers the steps and the list, so no other code has to call into
// this namespace.
const bool ARE_REGISTERED = play_file::add_step("tour", parse_tour) && play_file::add_step("look", look) &&
                            play_file::add_step("try", try_texts) && play_file::add_list("table", list_table);

}  // namespace tour_steps
