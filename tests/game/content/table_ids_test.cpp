// Every id in a shipped table points at something. A new column that holds an id needs a line here.
#include <gtest/gtest.h>

#include <set>

#include "engine/assets/content.h"
#include "engine/base/format_text.h"
#include "engine/base/letters.h"
#include "engine/base/records/value_tree.h"
#include "engine/base/texts.h"
#include "game/app/game_loop.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "tests/world.h"

namespace {

// One value and the row it came from. Rows count from 1 in file order. Integers are kept as text,
// so an id written as 5 in one table matches "5" in another.
struct table_cell {
    int row;
    std::string value;
};

// All values under that name, also in a row's lists and inner records.
void collect_cells(const tree_value& in_value, bool in_is_wanted, std::string_view in_column, int in_row,
                   std::vector<table_cell>& out) {
    using kind = tree_value::kind;
    // Only texts and integers are collected. A wanted value of another kind adds no cell itself,
    // though the loop below still goes through what a list or record holds.
    if (in_is_wanted && in_value.what == kind::TEXT) out.push_back({in_row, std::string(in_value.text())});
    if (in_is_wanted && in_value.what == kind::INTEGER)
        out.push_back({in_row, std::to_string(in_value.signed_value)});
    // The tree lies flat in memory: the first child directly follows its parent, and next() jumps
    // over a whole subtree. The parent's own next() is therefore the end of its children.
    for (const tree_value* each = &in_value + 1; each < in_value.next(); each = each->next()) {
        // In a record, names and values alternate. This reads the name, steps on to its value and
        // decides anew whether it is wanted. In a list the decision is inherited: for the column
        // "soldiers", {"round": 4, "soldiers": [7, 9]} gives the two cells 7 and 9 with the same
        // row.
        if (in_value.what == kind::RECORD) in_is_wanted = each++->text() == in_column;
        collect_cells(*each, in_is_wanted, in_column, in_row, out);
    }
}

// "table.column". A column that no row has fails the test.
std::vector<table_cell> cells_of(const std::string& in_column) {
    const auto names = split(in_column, ".");
    value_tree tree;
    std::string error;
    std::vector<table_cell> cells;
    // When parsing fails, the cells stay empty and the check below reports it together with the
    // parser's message.
    if (tree.parse_json(content::read("tables/" + names[0] + ".json").value_or(""), error)) {
        // Value 0 is the outer record, 1 is the name "infos" and 2 is the list of rows.
        const tree_value& rows = tree.values.at(2);  // {"infos": [...]}
        int row = 1;
        for (const tree_value* each = &rows + 1; each != rows.next(); each = each->next())
            collect_cells(*each, false, names[1], row++, cells);
    }
    // An ASSERT cannot be used in a function that returns a value, so the caller goes on with an
    // empty list after this failure.
    EXPECT_FALSE(cells.empty()) << in_column << " does not exist " << error;
    return cells;
}

// "table a b" is table.a and table.b.
std::vector<std::string> columns_of(std::string_view in_columns) {
    // The first word is the table and is dropped from the result: "talent n d" becomes "talent.n"
    // and "talent.d".
    auto words = split(in_columns, " ");
    for (size_t i = 1; i < words.size(); ++i) words[i] = words[0] + "." + words[i];
    return {words.begin() + 1, words.end()};
}

// The spellings for "refers to nothing". A 0 is not among them, so a column that holds 0 needs a
// row with that id.
bool is_no_id(const std::string& in_value) { return in_value.empty() || in_value == "-" || in_value == "-1"; }

TEST(table_ids, name_a_row_of_their_table) {
    // Each entry has the column that defines the ids, followed by the columns whose values must
    // occur in it. The defining column need not be unique. Tables that must match row for row in
    // both directions, such as stage and stage_maze, are listed twice with the roles swapped. A
    // table may also refer to itself, as fallback_id does.
    const std::pair<std::string, std::vector<std::string_view>> REFERENCES[] = {
        {"ability.i",
         {"unit_soldier_passive ab_i", "unit_soldier_have ab_i", "skill_passive a_i", "jewel ab_i",
          "talent ab_i", "maze_obj_adventure_item ab_i", "maze_obj_shrine ab_i", "maze_obj_trap ab_i",
          "maze_obj_blessing t1_ab_i t2_ab_i", "maze_obj_destiny s_ab_i f_ab_i"}},
        {"buff.i", {"unit_soldier_active bf_i", "skill_active b_i"}},
        {"skill.i", {"unit_soldier sk_i", "unit_monster_skill sk_i"}},
        {"skill_active.i", {"skill u_t_i"}},
        {"skill_obj.i", {"skill_active so_c so_p so_i"}},
        {"bullet.i", {"bullet_unit bu1_i bu2_i"}},
        {"bullet_unit.i", {"unit_monster_v2 bullet_type"}},
        {"unit_soldier.i",
         {"pickup_rotation soldier", "pvp_npc_team soldiers", "data_iap_condition_soldier i_s"}},
        {"unit_soldier_active.id", {"unit_soldier s_a"}},
        {"unit_soldier_passive.id", {"unit_soldier s_p_1 s_p_2 s_p_3 s_p_4 s_p_5"}},
        {"unit_soldier_have.id", {"unit_soldier s_h_1 s_h_2"}},
        {"unit_soldier_soul.g", {"unit_soldier g", "unit_soldier_transcendence tr"}},
        {"unit_monster_v2.monster_id",
         {"unit_monster_v2 fallback_id", "unit_monster_skill b_i",
          "unit_monster_stage_set monster_1 monster_2 monster_3"}},
        {"unit_monster_class_v2.monster_class_id",
         {"unit_monster_v2 monster_class_id", "unit_monster_class_v2 next_phase_id"}},
        {"unit_monster_class_v2.class_type",
         {"unit_monster_pool_v2 class_1 class_2 class_3 class_4 class_5"}},
        {"unit_monster_skill_active.ma_id", {"unit_monster_class_v2 active_skill_id"}},
        {"unit_monster_skill_passive.mp_id",
         {"unit_monster_class_v2 passive_skill_id_1 passive_skill_id_2 passive_skill_id_3"}},
        {"equipment.i", {"pvp_npc_team equipment"}},
        {"equipment_type.t", {"equipment t", "unit_soldier ep", "shop_first_entry_slot t"}},
        {"stage.id", {"stage_maze id"}},
        {"stage_maze.id", {"stage id"}},
        {"stage.st",
         {"unit_monster_stage_set stage", "shop_first_entry_slot st", "dungeon_vell_floor ref_st",
          "data_parade_stage t"}},
        {"pvp_round_ratio.round", {"pvp_npc_team round"}},
        {"profile_frame.i", {"pvp_league frame"}},
        {"iap.id",
         {"iap_product id", "shop_soldier id_dia", "shop_pvp id_dia", "shop_vell id_dia",
          "shop_mileage id_dia", "shop_mileage_pickup id_dia", "shop_trading id_dia",
          "data_parade_stage id_dia"}},
        {"iap_product.id", {"iap id"}},
        {"contents_unlock.content_id", {"contents_unlock parent_content"}},
        {"quest_beta.quest_id", {"quest_beta prev_quest_id"}}};

    world w;
    for (const auto& [target, sources] : REFERENCES) {
        std::set<std::string> ids;
        // A set, because several rows may share a value, as monster classes may share a
        // class_type. Only whether the value occurs matters.
        for (const auto& cell : cells_of(target)) ids.insert(cell.value);
        for (const auto source : sources) {
            for (const auto& column : columns_of(source)) {
                // Failures do not stop the loops, so one run lists every broken reference with its
                // column and row.
                for (const auto& [row, id] : cells_of(column))
                    EXPECT_TRUE(is_no_id(id) || ids.contains(id))
                        << column << ", row " << row << ": no " << target << " is " << id;
            }
        }
    }
}

// Here the cells hold text keys and not ids, so they are looked up in lang_mgr instead of in
// another table.
TEST(table_ids, name_a_text) {
    constexpr std::string_view KEYS[] = {"ability d",
                                         "skill d",
                                         "unit_hero n j",
                                         "unit_soldier n j tk",
                                         "unit_soldier_active n d",
                                         "unit_soldier_passive n",
                                         "unit_monster_v2 name_lang",
                                         "equipment n",
                                         "equipment_type n",
                                         "jewel d",
                                         "talent n d",
                                         "data_skin n",
                                         "iap n",
                                         "maze_obj_adventure_item n d",
                                         "maze_obj_shrine n",
                                         "maze_obj_trap n",
                                         "maze_obj_blessing n de",
                                         "maze_obj_destiny n de",
                                         "shop_soldier n",
                                         "shop_pvp n",
                                         "shop_vell n",
                                         "shop_mileage n",
                                         "shop_mileage_pickup n",
                                         "shop_trading n"};
    world w;
    // The lookups go through lang_mgr, so the game is loaded first. The test above reads nothing
    // but the JSON files and does without.
    game_loop::load_without_login();
    for (const auto source : KEYS) {
        for (const auto& column : columns_of(source)) {
            // A cell that stands for nothing may lack a text. For any other, an empty answer
            // counts as a missing key.
            for (const auto& [row, key] : cells_of(column))
                EXPECT_TRUE(is_no_id(key) || !lang_mgr::instance().get_text(key).empty())
                    << column << ", row " << row << ": " << key;
        }
    }
    // The cell is only the end of the key: a category "abc" is looked up as MONSTER_TRICK_ABC. The
    // exception for empty cells does not apply here, so every row needs a real category.
    for (const auto& [row, trick] : cells_of("unit_monster_class_v2.class_category"))
        EXPECT_NE(lang_mgr::instance().get_text("MONSTER_TRICK_" + upper_case(trick)), "")
            << "unit_monster_class_v2.class_category, row " << row << ": " << trick;
}

TEST(table_ids, name_a_reward_with_a_name_and_a_picture) {
    // Each entry names two columns of one table, first the reward's type and then its index. The
    // code below uses the first two columns by position, so their order matters.
    constexpr std::string_view REWARDS[] = {"shop_soldier r_t r_i",
                                            "shop_pvp r_t r_i",
                                            "shop_vell r_t r_i",
                                            "shop_mileage r_t r_i",
                                            "shop_mileage_pickup r_t r_i",
                                            "shop_trading r_t r_i",
                                            "data_roulette_1 r_t r_i",
                                            "data_roulette_2 r_t r_i",
                                            "mail_gift r_t r_i",
                                            "data_attendance_daily r_t r_i",
                                            "data_attendance_newbie r_t r_i",
                                            "data_attendance_special r_t r_i",
                                            "data_attendance_event r_t r_i",
                                            "data_parade_stage r1_t r1_i",
                                            "iap_product type index"};
    world w;
    game_loop::load_without_login();
    const auto& rewards = ns_reward::reward_mgr::instance();
    for (const auto source : REWARDS) {
        const auto columns = columns_of(source);
        const auto types = cells_of(columns[0]), indexes = cells_of(columns[1]);
        // Types and indexes are paired by position, not by row number. If a row had only one of
        // the two, every later pair would be shifted, so unequal counts end the test.
        ASSERT_EQ(types.size(), indexes.size()) << source;
        for (size_t i = 0; i < types.size(); ++i) {
            // The type is stored as a number. A cell that is not numeric makes stoi throw, which
            // also fails the test.
            const auto type = static_cast<ns_reward::reward_enum::type>(std::stoi(types[i].value));
            // A row without a reward names a product. The dormant offers' skin has no table row.
            if (type == decltype(type)::NONE || type == decltype(type)::SKIN) continue;
            // Read only after the skip above, so a row without a reward may hold an index that is
            // not a number.
            const int index = std::stoi(indexes[i].value);
            EXPECT_TRUE(!rewards.str_reward(type, index).empty() && rewards.get_pic(type, index))
                << columns[1] << ", row " << types[i].row;
        }
    }
}

}  // namespace
