/*
 * Checks the lineups below the screens: how they are saved and repaired, which one a battle mode
 * uses, who may be placed, and how an edit becomes final. The stores hold one lineup for each
 * preset, and the scene decides which preset counts. An edit starts with a temporary copy, which
 * is either thrown away or saved; listeners hear of a save a frame later. Drag previews are worked
 * out from that copy without changing it. The opponent's store is filtered on loading and writes
 * nothing.
 */
#include "game/app/scenes/scene_index.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/party/party_preset_info_mgr.h"
#include "game/meta/soldiers/party/party_preset_mgr.h"
#include "tests/game/roster/roster_fixture.h"

using namespace ns_party;
using namespace ns_party_preset;

namespace {

// Being an owner lets the fixture itself subscribe to the editor's events.
class lineups : public roster_test, public owner {
  protected:
    lineups() : roster_test(scene_index::LOBBY) {}

    static party_info_mgr& mine() { return party_info_mgr_my::instance(); }
    static party_mgr& editor() { return party_mgr::instance(); }

    // Gives the soldiers in slot order, with -1 for an empty slot.
    static std::vector<int> soldiers_of(const party_info& in_lineup) {
        std::vector<int> soldiers;
        for (auto& entry : in_lineup.items()) soldiers.push_back(entry.item);
        return soldiers;
    }
    static std::string empty_lineup(int in_preset) {
        return format_text(R"("{0}":{"preset_":{0},"items_":{"0":-1,"1":-1,"2":-1,"3":-1}})", in_preset);
    }
};

}  // namespace

TEST_F(lineups, saved_texts_are_repaired_and_otherwise_written_back_unchanged) {
    const std::string others = empty_lineup(1) + "," + empty_lineup(2) + "," + empty_lineup(3);
    const std::string full =
        R"({"items":{"0":{"preset_":0,"items_":{"0":202,"1":-1,"2":-1,"3":-1}},)" + others + "}}";
    // Missing presets are added as empty lineups behind the loaded ones. A lineup that is there
    // stays as it is, even with two slots instead of four, with null for its slots or with the
    // unknown preset 7.
    const std::pair<std::string, std::string> loaded_and_written[] = {
        {full, full},
        {"{}", R"({"items":{)" + empty_lineup(0) + "," + others + "}}"},
        {R"({"items":{"0":{"preset_":0,"items_":{"0":202,"1":-1}}}})",
         R"({"items":{"0":{"preset_":0,"items_":{"0":202,"1":-1}},)" + others + "}}"},
        {R"({"items":{"7":{"preset_":7,"items_":null}}})",
         R"({"items":{"7":{"preset_":7,"items_":null},)" + empty_lineup(0) + "," + others + "}}"},
    };
    for (auto& [loaded, written] : loaded_and_written) {
        ASSERT_TRUE(mine().load_from_str(loaded)) << loaded;
        EXPECT_EQ(mine().save_to_str(), written);
        // A text that breaks off is refused, and the lineups of the load before it must survive.
        EXPECT_FALSE(mine().load_from_str(R"({"items":{"0":)"));
        EXPECT_EQ(mine().save_to_str(), written);
    }
    w.errors.clear();

    auto& presets = party_preset_info_mgr_my::instance();
    EXPECT_EQ(presets.save_to_str(), R"({"current_preset_items":{"100":0,"200":1,"201":2,"202":3}})");
    // The values 1 and 5 are not taken over, as each key has a fixed preset: 100 goes back to 0
    // and 202 to 3. The loaded keys stay in front and the missing ones follow.
    ASSERT_TRUE(presets.load_from_str(R"({"current_preset_items":{"100":1,"202":5}})"));
    EXPECT_EQ(presets.save_to_str(), R"({"current_preset_items":{"100":0,"202":3,"200":1,"201":2}})");
}

TEST_F(lineups, an_opponent_fields_four_slots_and_each_soldier_once) {
    auto& theirs = party_info_mgr_enemy::instance();
    ASSERT_TRUE(theirs.load_from_str(
        R"({"items":{"0":null,"1":{"preset_":1,"items_":{"9":102,"3":202,"-1":101,"1":202,"0":301,"4":208}}}})"));
    // The slots 9, 4 and -1 do not exist and are dropped. 202 appears in slots 3 and 1 and stays
    // in the lower one, although slot 3 comes first in the text.
    EXPECT_EQ(soldiers_of(*theirs.get_item(1)), (std::vector{301, 202, -1, -1}));
    EXPECT_TRUE(theirs.is_party_empty(0));
    EXPECT_EQ(theirs.save_to_str(), "");
}

TEST_F(lineups, each_battle_mode_uses_its_own_lineup) {
    // Preset 2 gets no lineup, which is why DUNGEON_MIMIC counts 0 below, while DUNGEON_VELL finds
    // the two soldiers of preset 3.
    set_up({"lineup 202 301 101", "lineup 102 preset 1", "lineup 208 206 preset 3"});
    const std::pair<scene_index, int> counts[] = {
        {scene_index::LOBBY, 3},         {scene_index::GAME, 3},         {scene_index::PVP, 1},
        {scene_index::DUNGEON_MIMIC, 0}, {scene_index::DUNGEON_VELL, 2}, {scene_index::INTRO, 0}};
    for (auto [scene, count] : counts) {
        enter(scene);
        EXPECT_EQ(editor().get_party_count(team_type::MY_TEAM), count) << name_of(scene);
    }
    // The loop ended in INTRO. Its count was 0 although preset 0 has three soldiers, so the intro
    // fields nobody from the preset that it reports.
    EXPECT_EQ(party_preset_mgr::instance().preset_real(), 0);  // in the intro, too

    enter(scene_index::GAME);
    EXPECT_EQ(editor().get_party_count(team_type::MY_TEAM, ns_unit::unit_enum::faction::ORDER), 2);
    EXPECT_EQ(editor().get_party_count(team_type::MY_TEAM, ns_unit::unit_enum::role::SUPPORTER), 1);
    // The arena is tied to its own lineup and cannot be switched to preset 0.
    EXPECT_FALSE(party_preset_info_mgr_my::instance().set_current_preset(scene_index::PVP, 0, false));
}

TEST_F(lineups, only_an_owned_soldier_is_placed_and_only_once) {
    set_up({"lineup 202", "pieces 301 5"});
    // 202 is in the lineup already, 5 pieces do not unlock 301, and 102 and 555 are not owned.
    for (int refused : {202, 301, 102, 555}) EXPECT_FALSE(editor().equip_set(0, 1, refused)) << refused;
    EXPECT_EQ(soldiers_of(*mine().get_item(0)), (std::vector{202, -1, -1, -1}));

    set_up({"soldier 102"});
    EXPECT_TRUE(editor().equip_set(0, 3, 102));
    // The index -1 empties a slot, so it passes without being an owned soldier.
    EXPECT_TRUE(editor().equip_set(0, 0, -1));
    EXPECT_EQ(soldiers_of(*mine().get_item(0)), (std::vector{-1, -1, -1, 102}));
    // 202 is back on the bench and three slots are free, so something can still be placed.
    EXPECT_TRUE(editor().is_equip_enable_any());
}

TEST_F(lineups, edits_count_only_once_they_are_saved) {
    set_up({"lineup 202", "soldier 102"});
    std::vector<std::string> heard;
    on(editor().event_refresh, [&](team_type, int in_preset, int in_slot) {
        heard.push_back(format_text("refresh {0} {1}", in_preset, in_slot));
    });
    on(editor().event_save_succ,
       [&](int in_preset) { heard.push_back(format_text("saved {0}", in_preset)); });

    editor().start_party_set_mode(0);
    editor().party_info_temp()->equip_set(1, 102);
    // Throws the temporary copy away. The next start has to copy the saved lineup again, or 102
    // would still be in it.
    editor().reset_party_set_mode(true);
    EXPECT_FALSE(mine().is_equipped(0, 102));

    editor().start_party_set_mode(0);
    EXPECT_FALSE(editor().is_equipped(0, 102, true));
    editor().party_info_temp()->equip_set(2, 102);
    ASSERT_TRUE(editor().party_save(0, false));
    EXPECT_EQ(soldiers_of(*mine().get_item(0)), (std::vector{202, -1, 102, -1}));
    // The saved lineup changes at once, but the events wait for the next frame. Slot -1 in the
    // refresh means the whole lineup. That nothing else is heard shows that the discarded edit was
    // silent.
    EXPECT_TRUE(heard.empty());
    w.frame();
    EXPECT_EQ(heard, (std::vector<std::string>{"refresh 0 -1", "saved 0"}));
}

TEST_F(lineups, a_drag_previews_the_lineup_that_the_drop_would_give) {
    // A 0 in the setup line leaves a slot empty, so slot 2 starts as -1.
    set_up({"lineup 202 102 0 208", "soldier 301"});
    editor().start_party_set_mode(0);
    const struct {
        int soldier, source, target;
        bool is_drop_out;
        std::vector<int> preview;  // empty: none
    } cases[] = {
        {301, -1, 1, false, {202, 301, -1, 208}},
        {202, -1, 2, false, {}},
        {202, 0, 1, false, {102, 202, -1, 208}},
        {202, 0, 2, true, {-1, 102, 202, 208}},
        {202, 0, 0, false, {}},
        {208, 3, -1, true, {202, 102, -1, -1}},
        {208, 3, -1, false, {}},
        {301, -1, -1, true, {}},
    };
    for (auto& each : cases) {
        editor().start_drag_power_preview(each.soldier, each.source);
        editor().set_drag_power_preview_target(each.target, each.is_drop_out);
        const auto preview = editor().make_party_info_drag_preview();
        EXPECT_EQ(preview ? soldiers_of(*preview) : std::vector<int>(), each.preview)
            << each.source << " to " << each.target;
    }
    // After all the previews the edited lineup is still the one from the start.
    EXPECT_EQ(soldiers_of(*editor().party_info_temp()), (std::vector{202, 102, -1, 208}));
}
