// The story's texts and the voice files against the scripts and the tables.
#include <gtest/gtest.h>

#include <fstream>

#include "engine/audio/sound_clip.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/app/game_loop.h"
#include "game/battle/units/unit_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/device/sound/sound_voice_mgr.h"
#include "game/roster/monsters/tables/monster_data.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "tests/given/given.h"
#include "tests/world.h"

namespace {

using namespace ns_tutorial;

// Runs every script without waiting, and returns each text that was shown with the name over it.
std::map<std::string, std::string> play_all_scripts() {
    // Keyed by the text itself, so a text that is shown more than once keeps the name from its
    // last showing.
    std::map<std::string, std::string> shown;
    auto& tutorials = tutorial_mgr::instance();
    tutorials.on(tutorials.event_talk_show, [&](const talk_line& in_line) {
        shown[in_line.text] =
            in_line.name + ns_unit::unit_mgr::str_unit_name(in_line.unit_type, in_line.unit_index);
    });
    // The arms can play different scripts, so a line that belongs to one of them would be missed
    // by running the other alone.
    for (const char* arm : {"ab_arm A", "ab_arm B"}) {
        given(arm);
        for (int i = 0; i < static_cast<int>(tutorial_enum::index::END); ++i) {
            // Forced, because a script that finished under arm A would refuse to start again under
            // arm B.
            tutorials.start(static_cast<tutorial_enum::index>(i), true);
            // Starting already shows step 0, so the loop goes on from 1. Showing a step directly
            // needs no tap or delay, and the loop ends when the script has run past its last step.
            for (int step = 1; tutorials.is_playing_anything(); ++step) tutorials.show(step);
        }
    }
    // The handler writes to a local map through a reference, so it must be gone before the
    // function returns.
    tutorials.off(tutorials.event_talk_show);
    return shown;
}

// The voices are generated from the speaker comments, so those must agree with the scripts.
TEST(story_content, every_line_is_shown_by_a_script_under_the_name_in_its_comment) {
    world w;
    game_loop::load_without_login();
    // The tutorial screen lives on these layers. Without them the scripts do not start and no text
    // would be collected.
    prefab::find("ui/popup_layers")->make(scenes::root());
    const auto shown = play_all_scripts();

    std::ifstream file("content/lang/eng/tutorial_story.txt");
    // Without the file the loop below would have no lines to check and the test would pass.
    ASSERT_TRUE(file);
    std::string speaker;
    for (std::string line; std::getline(file, line);) {
        // A speaker comment holds for the lines after it until the next one. These comments have
        // to consist of the name alone, since everything after "# " is compared.
        if (line.starts_with("# ")) speaker = line.substr(2);
        if (!line.starts_with("TUTO_")) continue;
        // The key ends at the first space. The text is then fetched through the language manager,
        // because the scripts show the translated text and not the key.
        const std::string key = line.substr(0, line.find(' '));
        const auto found = shown.find(lang_mgr::instance().get_text(key));
        ASSERT_NE(found, shown.end()) << key;
        // These two may speak without a name over the text. An empty name for another speaker is
        // an error.
        const bool may_be_unnamed = speaker == "Narrator" || speaker == "Gloam";
        EXPECT_TRUE(found->second.ends_with(speaker) || (may_be_unnamed && found->second.empty()))
            << key << ": " << found->second;
    }
}

TEST(story_content, every_soldier_and_monster_has_its_voice_files) {
    using ns_sound::sound_enum;
    using enum ns_unit::unit_enum::unit_type;
    world w;
    game_loop::load_without_login();
    // Once a line is known to have no file, playing it fails.
    const auto has_voice = [](auto in_type, int in_index, sound_enum::voice_type in_voice) {
        ns_sound::sound_helper::instance().preload_voice(in_type, in_index, in_voice);
        return ns_sound::sound_helper::instance().play_effect_voice(in_type, in_index, in_voice, true);
    };
    const auto& monsters = ns_unit::monster::local_data::instance();
    for (const int key : monsters.index_list()) {
        // The list holds keys of the table, while voices are looked up by the index stored in the
        // row.
        const int index = monsters.get_data_using_list_index(key)->index;
        EXPECT_TRUE(has_voice(MONSTER, index, sound_enum::voice_type::APPEAR)) << index;
    }
    const auto& soldiers = ns_unit::soldier::local_data::instance();
    for (const int key : soldiers.index_list()) {
        const int index = soldiers.get_data_using_list_index(key)->index;
        // Works in both directions: a soldier needs a file for each named voice except APPEAR, and
        // an APPEAR file for a soldier fails the test too.
        for (const auto& [voice, name] : sound_enum::VOICE_NAMES)
            EXPECT_EQ(has_voice(SOLDIER, index, voice), voice != sound_enum::voice_type::APPEAR)
                << index << " " << name;
    }
    EXPECT_TRUE(sound_clip::exists(
        ns_sound::sound_voice_mgr::instance().get_path_story("heros", "TUTO_INTRO_BATTLE_TALK_2")));
}

}  // namespace
