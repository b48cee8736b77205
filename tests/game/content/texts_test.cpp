// The shipped texts against the fonts, the keys that code builds, and the story's talk boxes. `texts check`
// covers the keys that are written out, and tests/play/languages.play the screens.
#include <gtest/gtest.h>

#include <set>

#include "engine/assets/content.h"
#include "engine/base/utf8.h"
#include "engine/host/live_path.h"
#include "engine/host/play/text_check.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "engine/text/label.h"
#include "engine/ui/layouts.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_loop.h"
#include "game/commerce/offers/iap_condition_mgr.h"
#include "game/commerce/offers/package_effect_mgr.h"
#include "game/device/lang/lang_file.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/missing_texts.h"
#include "game/liveops/achievement/achievement_data.h"
#include "game/liveops/mission/mission_daily_data.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_str.h"
#include "game/scenes/front/lobby/strip/strip_info.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/util_popup_info.h"
#include "tests/given/given.h"
#include "tests/world.h"

namespace texts_cases {

using lang_enum::lang_type;
using ns_tutorial::talk_line;
using ns_tutorial::tutorial_enum;
using ns_tutorial::tutorial_mgr;

// The enumerators from in_first up to END.
template <class Enum>
std::vector<Enum> all_of(int in_first = 0) {
    // Counts through the numbers, so the enum must have an END and no gaps before it. END itself
    // is left out.
    std::vector<Enum> all;
    for (int i = in_first; i < static_cast<int>(Enum::END); ++i) all.push_back(static_cast<Enum>(i));
    return all;
}

// Switches the stored setting and both sets of texts, the base ones and the resource ones, so that
// they agree. The state lies in singletons and stays until the next call.
void use_language(lang_type in_language) {
    game_info_mgr::instance().set_lang_type(in_language);
    lang_mgr::instance().init_base(true, in_language);
    lang_mgr::instance().init_asset_using_resource(in_language);
}

// The characters that one of the current language's fonts would draw as an empty box.
std::u32string missing_glyphs(std::string_view in_text) {
    std::u32string missing;
    for (const char32_t letter : code_points(in_text)) {
        auto lacks = [&](const char* in_font) {
            // Each character is shaped alone, so its neighbours cannot change the result. Glyph 0
            // is by convention the font's box for an unknown character.
            const auto& glyphs = font::find(in_font)->shape(utf8_of(std::u32string(1, letter)));
            return std::ranges::any_of(glyphs, [](auto& each) { return !each.face || each.id == 0; });
        };
        // One lacking font is enough to report a character, as any of the three may be asked to
        // draw it. A line feed is never drawn and is skipped.
        if (letter != '\n' &&
            std::ranges::any_of(std::array{"normal/regular", "normal/bold", "serif/regular"}, lacks))
            missing += letter;
    }
    return missing;
}

// The lines of all tutorials and stories, as their scripts show them.
std::vector<talk_line> all_talk_lines() {
    std::vector<talk_line> lines;
    auto& tutorials = tutorial_mgr::instance();
    struct : owner {
    } listener;
    // Scripts announce their lines through this event, so playing them is enough to collect the
    // texts. A text that was already seen is dropped, which matters because the same scripts run
    // under both arms.
    listener.on(tutorials.event_talk_show, [&](const talk_line& in_line) {
        if (std::ranges::count(lines, in_line.text, &talk_line::text) == 0) lines.push_back(in_line);
    });
    for (const char* arm : {"ab_arm A", "ab_arm B"}) {
        given(arm);
        for (const auto script : all_of<tutorial_mgr::index>()) {
            tutorials.start(script, true);
            // Shows the steps one after another, from 1, until the script itself has ended. A
            // script that never ended would keep this loop running.
            for (int step = 1; tutorials.is_playing_anything(); ++step) tutorials.show(step);
        }
    }
    return lines;
}

// Whether a line wraps so late that only a short word is left for the next one.
bool leaves_a_word(const text_layout& in_text) {
    const auto& lines = in_text.lines();
    return std::ranges::adjacent_find(lines, [&](auto& above, auto& below) {
               const bool is_wrapped = !in_text.letters()[static_cast<size_t>(above.last - 1)].ends_line;
               return is_wrapped && below.width < above.width / 3;
           }) != lines.end();
}

// Chinese has no spaces, so most line breaks that follow no punctuation fall inside a word.
bool breaks_chinese_word(const text_layout& in_text) {
    return std::ranges::any_of(in_text.lines(), [&](auto& each) {
        // Looks at the kind of break before each line's first letter and reports the kinds
        // strictly between the two bounds. This relies on the order of the line_break enumerators.
        const line_break before = in_text.letters()[static_cast<size_t>(each.first)].before;
        return before > line_break::IN_PHRASE && before < line_break::AFTER_PHRASE;
    });
}

TEST(texts, the_fonts_have_every_character_of_every_language) {
    world w;
    game_loop::load_without_login();
    for (const auto language : all_of<lang_type>()) {
        use_language(language);
        // A set, so that each character is shaped once per language however often the texts use
        // it.
        std::set<char32_t> letters;
        for (auto& name :
             {lang_mgr::get_filename_base(language), lang_mgr::get_filename_resource(language)}) {
            lang_file file;
            ASSERT_TRUE(read_json(content::read(name + ".json").value_or(""), file)) << name;
            for (auto& row : file.infos)
                std::ranges::copy(code_points(row.text), std::inserter(letters, letters.end()));
        }
        EXPECT_EQ(utf8_of(missing_glyphs(utf8_of(std::u32string(letters.begin(), letters.end())))), "")
            << lang_mgr::get_filename_resource(language);
    }
    // Proves that the search can find something. If the fonts ever gain this letter, another one
    // that they lack has to be planted.
    EXPECT_EQ(utf8_of(missing_glyphs("aж한ሀ")), "ሀ") << "a planted one is found";
    // Leaves English behind instead of the last language of the loop.
    use_language(lang_type::ENG);
}

TEST(texts, every_key_that_code_builds_from_an_id_has_a_text) {
    world w;
    game_loop::load_without_login();
    prefab::find("ui/popup_layers")->make(scenes::root());
    std::set<std::string> missing;
    // Hears each key that is looked up without having a text. The calls below are made only for
    // these lookups, so their results are dropped.
    missing_texts::listener = [&](std::string_view in_key) { missing.emplace(in_key); };

    // The lines themselves are not needed here. Playing the scripts looks up the keys that they
    // build.
    all_talk_lines();
    for (const auto& each : ns_achievement::local_data::instance().achievements())
        each.last_detail_data().str_desc();
    for (const auto* row : ns_mission::daily::local_data::instance().missions()) row->name();
    for (const auto tier : all_of<ns_jewel::jewel_enum::tier>()) ns_jewel::jewel_mgr::str_tier(tier);
    // Starts at 1, so the enumerator with the value 0 is not asked for a name.
    for (const auto tier : all_of<ns_equipment_hero::equipment_hero_enum::tier>(1))
        ns_equipment_hero::equipment_hero_mgr::str_tier(tier);
    // LEAGUE_MAX is itself a league, unlike the END of the enums, so it is included.
    for (int league = ns_pvp::pvp_enum::LEAGUE_MIN; league <= ns_pvp::pvp_enum::LEAGUE_MAX; ++league) {
        for (const bool is_brief : {false, true}) ns_pvp::pvp_mgr::str_league(league, is_brief);
    }
    for (const auto type : all_of<ns_iap::package_effect_mgr::type>()) {
        ns_iap::package_effect_mgr::instance().str_name(type);
        ns_iap::package_effect_mgr::instance().str_desc(type);
    }
    for (const int choice : {1, 2, 3}) {
        ns_iap_condition::iap_condition_mgr::instance().str_expect(choice);
        ns_iap_condition::iap_condition_mgr::instance().str_select(choice);
    }
    using ns_lobby_strip::lobby_strip_enum;
    for (const auto feed : all_of<lobby_strip_enum::feed_type>())
        ns_lobby_strip::strip_item_info_mgr::instance().get_text(lobby_strip_enum::category::FEED,
                                                                 static_cast<int>(feed));
    ns_jewel::jewel_mgr::str_tier(ns_jewel::jewel_enum::tier::END);  // a planted one
    // The listener refers to the local set, so it must be removed before this function returns.
    missing_texts::listener = {};
    // Comparing the whole set checks two things: no real key lacks a text, and the planted one was
    // heard.
    EXPECT_EQ(missing, std::set<std::string>{"JEWEL_TIER_7"});

    const auto& soldiers = ns_unit::soldier::local_data::instance();
    for (const int index : soldiers.index_list()) {
        const auto& row = *soldiers.get_data_using_list_index(index);
        // Only enabled soldiers need a story. A disabled row passes without one.
        EXPECT_TRUE(!row.is_enable || ns_unit::soldier::util_str::has_story(row)) << row.story_lang;
    }
}

TEST(texts, every_story_line_fits_its_box_in_every_language) {
    for (const auto language : all_of<lang_type>()) {
        world w;
        game_loop::load_without_login();
        use_language(language);
        prefab::find("ui/popup_layers")->make(scenes::root());
        const auto lines = all_talk_lines();
        // With no lines the loop below would check nothing and still pass.
        ASSERT_FALSE(lines.empty());

        auto& tutorials = tutorial_mgr::instance();
        w.seconds(1);
        w.show("tutorial/screen");
        for (const auto& line : lines) {
            tutorials.event_tutorial_ui_reset.raise(true);
            tutorials.event_mask_touch_enable.raise(tutorial_enum::mask_touch_type::ALL);  // shows the ▼
            tutorials.event_talk_show.raise(line);
            // The reset, the mask and the line take effect first, and the frame then gives the
            // label its layout before it is measured.
            w.frame();
            const node* box = live_path::first("tutorial/txt_desc");
            ASSERT_TRUE(box);
            const label& text = *box->find_below<label>();
            EXPECT_FALSE(leaves_a_word(text.placed())) << line.text;
            // Only the two Chinese languages get this check. The one for a lone short word applies
            // to all.
            if (language == lang_type::ZH_CN || language == lang_type::ZH_TW)
                EXPECT_FALSE(breaks_chinese_word(text.placed()))
                    << line.text << "\nneeds a \\n between phrases";
            for (auto& problem : text_check::problems()) {  // the scripts have also loaded a scene
                // Problems elsewhere on the screen are ignored here, and only those inside the
                // tutorial's own nodes count.
                if (problem.find("/tutorial/") != problem.npos) ADD_FAILURE() << problem;
            }
        }
    }
}

// A third line would cover the offers.
TEST(texts, a_lesson_in_the_shop_has_two_lines_in_every_language) {
    world w;
    game_loop::load_without_login();
    label* line = nullptr;
    // The screen has many labels, and the wanted one is recognised by its parent's name. The
    // parent is switched on so that the label takes part in the layout.
    for (label* each : w.show("tutorial/screen")->all_below<label>()) {
        if (each->body().parent()->name() != "talk_simple_shop") continue;
        line = each;
        each->body().parent()->set_active(true);
    }
    ASSERT_TRUE(line);
    for (const auto language : all_of<lang_type>()) {
        use_language(language);
        lang_file file;
        read_json(content::read(lang_mgr::get_filename_resource(language) + ".json").value_or(""), file);
        int count = 0;
        for (auto& row : file.infos) {
            auto begins = [&](std::string_view in_start) { return row.key.starts_with(in_start); };
            // The lessons are picked by the start of their keys, straight from the language file,
            // without playing a tutorial.
            if (!begins("TUTO_INVEN_SHOP_GUIDE") && !begins("TUTO_EQUIPMENT") && !begins("TUTO_HINT_SHOP"))
                continue;
            line->set_text(row.text);
            // The new text has to be laid out before its lines can be counted.
            layouts::update();
            layouts::settle();
            EXPECT_LE(line->placed().lines().size(), 2) << row.text;
            ++count;
        }
        // Guards against renamed keys: if the three beginnings matched hardly anything, the loop
        // would pass without having checked much.
        EXPECT_GT(count, 10);
    }
}

// The full load is left out on purpose, and init_base is the only loading of texts here. A popup
// that needs a later text would show its key, which the check reports.
TEST(texts, popups_that_can_open_during_the_boot_need_only_the_first_texts) {
    world w;
    w.show("ui/popup_layers");
    const auto open = [&](const char* in_popup) {
        EXPECT_TRUE(given(in_popup));
        w.seconds(0.6f);
        for (const auto& problem : text_check::problems())
            if (problem.find("shows a key") != problem.npos) ADD_FAILURE() << in_popup << ": " << problem;
    };
    for (const auto language : all_of<lang_type>()) {
        lang_mgr::instance().init_base(true, language);
        for (const char* popup : {"popup disconnect @SAVE_DISK_FAIL true", "popup update 1.2.0 false",
                                  "popup update_minor 1.0.1", "server_exception 1", "popup inquiry"}) {
            open(popup);
            // Closes the popup before the next one opens, so that a problem is reported under the
            // right command.
            given("no_popups");
        }
    }
}

// The tour sees a few states of each popup. This shows the labels of the other states, one at a time.
TEST(texts, every_hidden_label_of_a_popup_fits_its_box_in_every_language) {
    world w;
    game_loop::load_without_login();
    node& screen = *w.show_text(R"(<box anchor="fill"/>)");
    // A set, so the same problem found in several hidden states is reported once.
    std::set<std::string> problems;
    for (const auto language : all_of<lang_type>()) {
        use_language(language);
        for (const auto index : all_of<ns_popup::popup_enum::index>()) {
            const auto* info = ns_popup::util_popup_info::get_item(index);
            const bool is_translated = info && !info->path.starts_with("test/");
            // Skips popups without an entry, those under test/ and those whose file does not
            // exist. The return value of find is used below without a check, so this has to come
            // first.
            if (!is_translated || !content::read(format_text("prefab/{}.xml", info->path))) continue;
            node& popup = *prefab::find(info->path)->make(screen);
            popup.set_name(std::string(info->path));
            for (const label* each : popup.all_below<label>()) {
                // Labels that are visible from the start are passed over, as are those whose text
                // does not begin with @.
                if (each->body().is_active() || !each->text().starts_with('@')) continue;
                std::vector<node*> revealed;
                // Climbs until it meets a node that is active and notes only the nodes that are
                // switched off themselves. For a label that is on, inside a panel that is off, the
                // list holds just the panel.
                for (node* above = &each->body(); !above->is_active(); above = above->parent()) {
                    if (!above->is_active_self()) revealed.push_back(above);
                }
                for (node* hidden : revealed) hidden->set_active(true);
                layouts::update();
                // The staff's buttons hide themselves again.
                if (each->body().is_active()) problems.insert(text_check::box_problem(*each));
                // Restores the popup's first state, so that the next label is not measured among
                // the ones revealed before it.
                for (node* hidden : revealed) hidden->set_active(false);
            }
            popup.destroy();
        }
        w.frame();
    }
    // A label without a problem leaves an empty entry in the set, which must not be reported as a
    // failure.
    problems.erase("");
    for (auto& each : problems) ADD_FAILURE() << each;
}

}  // namespace texts_cases
