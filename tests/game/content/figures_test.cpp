// Checks every shipped figure against docs/figures.md.
#include <gtest/gtest.h>

#include <set>

#include "engine/assets/content.h"
#include "engine/motion/skeleton_data.h"
#include "game/app/game_loop.h"
#include "game/device/sound/sound_enum.h"
#include "game/roster/monsters/tables/monster_data.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/tables/table_registry.h"
#include "tests/world.h"

namespace {

// Upper limits on clip length in seconds. expect_clip_follows allows a slack of 0.001 on top, so a
// monster's attack of 0.7005 s still passes.
constexpr float MONSTER_ACTION_SEC = 0.7f, SOLDIER_ACTION_SEC = 0.9f, BOSS_SKILL_SEC = 2.5f;
constexpr float HURT_SEC = 0.5f;  // the HURT state's own time limit
// LOOP is a marker and not a limit: a rule whose max_sec is 0 demands a looping clip and leaves
// its length unchecked. A limit that is computed must therefore stay above 0.
constexpr float DEATH_SEC = 1.2f, ENTRANCE_SEC = 1.2f, LOOP = 0;

// One demand on one clip. Several rules may name the same clip, each with its own key. The views
// point at string literals, so a rule owns no text.
struct clip_rule {
    std::string_view name;
    float max_sec;
    std::string_view key = {};  // must occur exactly once
};

// The least that a figure must have. Further clips and bones in the figure are not reported.
struct figure_rules {
    std::vector<clip_rule> clips;
    std::vector<std::string_view> bones;
};

// Builds the rules from the figure's name and from the figure itself. A name that is not listed
// here still gets the general monster or soldier rules, so a new figure is checked without an
// entry.
figure_rules rules_for_figure(const std::string& in_name, const skeleton_data& in_figure) {
    const std::set<std::string> chapter_bosses{"lord_gloam", "mudgrum", "squallmaw", "squallmaw_2",
                                               "cinderhorn"};
    if (in_name == "pim" || in_name == "burble")
        return {{{"idle", LOOP}, {"talk", LOOP}, {"cheer", SOLDIER_ACTION_SEC}, {"appear", ENTRANCE_SEC}}};

    figure_rules rules{{{"idle", LOOP},
                        {"walk", LOOP},
                        {"damage", HURT_SEC},
                        {"death", DEATH_SEC},
                        {"appear", ENTRANCE_SEC}},
                       {"hit", "bullet1", "top"}};
    // The bone "side" decides which set applies. A monster drawn without it would be held to the
    // soldier clips, which is why the last test demands the bone for every monster row.
    const bool is_monster = in_figure.find_bone("side") >= 0;
    if (!is_monster) {
        rules.clips.insert(rules.clips.end(), {{"attack", SOLDIER_ACTION_SEC, "attack"},
                                               {"skill", SOLDIER_ACTION_SEC, "skill"},
                                               {"cheer", SOLDIER_ACTION_SEC},
                                               {"frame", LOOP},
                                               {"talk", LOOP}});
        return rules;
    }
    const bool is_chapter_boss = chapter_bosses.contains(in_name);
    const auto* wind_up = in_figure.find_animation("attack_ready");
    // The wind-up and the blow share one time budget. With an attack_ready of 0.3 s, the attack
    // itself may last 0.7 - 0.3 = 0.4 s.
    rules.clips.push_back({"attack", MONSTER_ACTION_SEC - (wind_up ? wind_up->what->length : 0), "attack"});
    rules.clips.push_back({"skill", is_chapter_boss ? BOSS_SKILL_SEC : MONSTER_ACTION_SEC, "skill"});
    rules.bones.insert(rules.bones.end(), {"skill_hit", "skill_bullet1"});
    if (is_chapter_boss) rules.bones.push_back("mouth");
    if (in_name == "cinderhorn") rules.clips.push_back({"skill_2", BOSS_SKILL_SEC, "skill"});
    // For these two the wind-up is required. For other monsters it is optional and, when present,
    // only shortens the attack above.
    if (in_name == "eagle_swordman" || in_name == "fencing_prawn")
        rules.clips.push_back({"attack_ready", MONSTER_ACTION_SEC});
    // These rules come on top of the general one for "attack", so this clip needs three different
    // keys, each once.
    if (in_name == "mushroom_fighter") {
        for (auto key : {"atk_effect_right", "atk_effect_left"})
            rules.clips.push_back({"attack", MONSTER_ACTION_SEC, key});
    }
    return rules;
}

// The ASSERT leaves only this function, so a figure without one clip still has its remaining rules
// checked.
void expect_clip_follows(const skeleton_data& in_figure, const clip_rule& in_rule) {
    SCOPED_TRACE(in_rule.name);
    const auto* animation = in_figure.find_animation(in_rule.name);
    ASSERT_TRUE(animation);
    const clip& found = *animation->what;
    EXPECT_FALSE(animation->tracks.empty()) << "moves nothing";
    // This works in both directions: a LOOP rule rejects a clip that ends, and a timed rule
    // rejects one that loops.
    EXPECT_EQ(found.is_loop, in_rule.max_sec == LOOP);
    if (!found.is_loop) EXPECT_LE(found.length, in_rule.max_sec + 0.001f);
    if (!in_rule.key.empty()) EXPECT_EQ(std::ranges::count(found.calls, in_rule.key, &clip::call::name), 1);
    for (auto& call : found.calls) {
        // A call at the very end fails too: in a clip of 0.5 s, one at 0.5 is not below the
        // length.
        EXPECT_LT(call.time, found.length) << call.name << " is never reached";
        auto effect = ns_sound::sound_enum::effect_type::NONE;
        if (call.name == "sound") EXPECT_TRUE(read_name(call.text, effect)) << "no sound " << call.text;
    }
    // A misspelt picture is not logged: it just hides the face or the effect.
    for (auto& track : animation->tracks)
        EXPECT_EQ(std::ranges::count(track.drawings, -1), 0) << track.curve->who << " lacks a picture";
}

}  // namespace

// The world fails the test for any logged error: an unreadable line or a missing drawing.
TEST(figures, have_the_clips_keys_bones_and_drawings_that_the_game_uses) {
    world w;
    int count = 0;
    for (auto& name : content::list("motion/unit")) {
        if (content::file("motion/unit/" + name + ".skeleton").empty()) continue;
        SCOPED_TRACE(name);
        ++count;
        const skeleton_data& figure = *skeleton_data::find("unit/" + name);
        const figure_rules rules = rules_for_figure(name, figure);
        for (auto& rule : rules.clips) expect_clip_follows(figure, rule);
        for (auto bone : rules.bones) EXPECT_GE(figure.find_bone(bone), 0) << bone;
        for (auto& slot : figure.slots()) {
            // Path and picture must come together. A path without a picture fails, and so does a
            // picture without a path.
            for (auto& drawing : slot.drawings) EXPECT_EQ(!drawing.picture(), drawing.path.empty());
        }
        for (auto& skin : figure.skins()) {
            for (auto& change : skin.changes) EXPECT_TRUE(change.other.picture());
        }
    }
    // Without this the test would pass when the folder lists no figure at all.
    EXPECT_GT(count, 0);
}

// Goes the other way round, from the table rows to the figures, so a row whose figure was never
// shipped is found. The tables must be loaded before index_list is read.
TEST(figures, exist_for_every_monster_and_soldier_row) {
    world w;
    game_loop::load_without_login();
    ASSERT_TRUE(local_json_data::table_registry::load_all());
    auto& monsters = ns_unit::monster::local_data::instance();
    for (int key : monsters.index_list()) {
        const std::string& name = monsters.get_data_using_list_index(key)->filename;
        const auto* figure = skeleton_data::find("unit/" + name);
        // The null test comes first, since the bone can only be looked up in a figure that was
        // found.
        EXPECT_TRUE(figure && figure->find_bone("side") >= 0) << name;
    }
    auto& soldiers = ns_unit::soldier::local_data::instance();
    auto& pictures = ns_unit::soldier::soldier_mgr::instance();
    for (int key : soldiers.index_list()) {
        const auto& row = *soldiers.get_data_using_list_index(key);
        SCOPED_TRACE(row.filename);
        EXPECT_TRUE(skeleton_data::find("unit/" + row.filename));
        EXPECT_TRUE(pictures.get_pic(row.index));
        EXPECT_TRUE(pictures.get_pic_soul(row.index));
        EXPECT_TRUE(pictures.get_pic_skill(row.id_active));
    }
}
