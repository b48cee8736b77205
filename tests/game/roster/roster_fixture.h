/*
 * Gives the roster tests a small cast of soldiers whose numbers can be checked by hand. The
 * fixture builds a world, then a headless battle in the chosen scene, and then loads its own rows
 * over the soldier tables. A test describes the player's state as text lines passed to set_up, and
 * reads the outcome from the battle or from a soldier's record. The managers behind this are
 * singletons, so the rows and the state lines reach the game code without being handed over.
 */
#pragma once
#include <gtest/gtest.h>

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/tables/soldier_cost_tables.h"
#include "game/save/tables/table_registry.h"
#include "tests/given/given.h"
#include "tests/support/headless_battle.h"

using scene_index = ns_scene::scene_enum::index;
using team_type = ns_team::team_enum::team_type;

// Only the actual value is cast, so a BBNumber can be passed as it is. The tolerance is absolute:
// 0.001 for an attack of 10 as well as for 2500 HP.
#define EXPECT_AMOUNT(actual, expected) EXPECT_NEAR(static_cast<double>(actual), expected, 0.001)

// Takes the rows as comma-separated objects without the enclosing brackets. ASSERT_TRUE needs a
// function that returns void, so the constructor cannot use it directly and goes through this
// helper.
template <class Table>
void load_rows(const std::string& in_rows) {
    ASSERT_TRUE(Table::instance().load_data("{\"infos\":[" + in_rows + "]}")) << in_rows;
}

// Stops at the first line that is refused, so the lines after it have no effect. The failure ends
// this function but not the test that called it.
inline void set_up(std::initializer_list<std::string_view> in_lines) {
    for (auto line : in_lines) ASSERT_TRUE(given(line)) << line;
}

// The shipped tables, but with six soldiers in round numbers, so that tuning the game breaks no rule test.
//   202  A, Order tanker, 100 attack, 1000 HP; taunts        301  S, Order dealer, 200 attack, 500 HP
//   101  B, Chaos; lowers the attack of all foes             206  A, Neutral; raises the team's attack
//   102, 208  plain                                          901  disabled
// 202 and 301 have passive 1 (own attack +10/20/30%), passive 3 (Order HP +10/20/30%), passive 5 (own
// damage +50%) and "have" 2 (soldiers' attack +5/10/20%). Level L costs 10 L experience and 100 L gold.
class roster_test : public testing::Test {
  protected:
    using soldier_info = ns_unit::soldier::soldier_info;

    explicit roster_test(scene_index in_scene = scene_index::GAME) : battle(w, in_scene) {
        using namespace ns_unit::soldier;
        const std::string skill = R"("sk_r":100,"sk_c":5,"tg_rg":2,"tg_t":0,"en":1,)";
        // Hit and taunt fill in v_2 alone, so their value exists at skill level 2 and at no other
        // level.
        load_rows<local_data_active>(
            R"({"id":"hit",)" + skill + R"("tg_c":1,"v_2":150},)" + R"({"id":"taunt",)" + skill +
            R"("tg_c":1,"bf_i":0,"bf_r":100,"bf_d":2,"v_2":3},)" + R"({"id":"hex",)" + skill +
            R"("tg_c":0,"bf_i":2,"bf_r":25,"bf_d":4},)" + R"({"id":"cheer",)" + skill +
            R"("tg_c":1,"bf_i":1,"bf_r":50,"bf_d":4})");
        load_rows<local_data_passive>(R"({"id":"p_1","ab_i":133,"r_1":0.1,"r_2":0.2,"r_3":0.3,"en":1},
            {"id":"p_3","ab_i":41,"r_1":0.1,"r_2":0.2,"r_3":0.3,"en":1}, {"id":"p_5","ab_i":173,"r_1":0.5,"en":1})");
        // These ratios are percentages, 5 for +5%, while the passive rows above use fractions, 0.1
        // for +10%.
        load_rows<local_data_have>(R"({"id":"h_2","ab_i":0,"r_1":5,"r_2":10,"r_3":20,"en":1})");
        std::string levels;
        // JSON allows no comma after the last row, so each row but the first brings its own in
        // front.
        for (int lv = 1; lv <= 50; ++lv)
            levels +=
                format_text(R"({0}{"lv":{1},"e":{2},"g":{3}})", lv > 1 ? "," : "", lv, 10 * lv, 100 * lv);
        load_rows<local_data_lv>(levels);
        load_rows<local_data_soul>(R"({"g":0,"st":10,"pw":1},{"g":1,"st":25,"pw":2},{"g":2,"st":50,"pw":5})");
        load_rows<local_data_transcendence>(
            R"({"tr":1,"lv":1,"m_c":10},{"tr":1,"lv":2,"m_c":20},{"tr":2,"lv":15,"m_c":150})");
        const std::string common = R"("i_e":1,"p_e":1,"sk_i":7,"ep":1,)";
        const std::string abilities = R"(,"s_p_1":"p_1","s_p_3":"p_3","s_p_5":"p_5","s_h_2":"h_2"},)";
        // The abilities text closes its row and adds the comma, so it has to come last in a row.
        // Rows without abilities close themselves.
        load_rows<local_data>(
            R"({"i":202,)" + common + R"("g":1,"ft":0,"rl":0,"st_a":100,"st_h":1000,"s_a":"taunt")" +
            abilities + R"({"i":301,)" + common + R"("g":2,"ft":0,"rl":2,"st_a":200,"st_h":500,"s_a":"hit")" +
            abilities + R"({"i":101,)" + common +
            R"("g":0,"ft":2,"rl":3,"st_a":10,"st_h":400,"s_a":"hex"},)" + R"({"i":206,)" + common +
            R"("g":1,"ft":1,"rl":3,"st_a":10,"st_h":400,"s_a":"cheer"},)" + R"({"i":102,)" + common +
            R"("g":0,"ft":1,"rl":1,"st_a":10,"st_h":400,"s_a":"hit"},)" + R"({"i":208,)" + common +
            R"("g":1,"ft":1,"rl":2,"st_a":10,"st_h":400,"s_a":"hit"},)" +
            R"({"i":901,"i_e":0,"sk_i":3,"g":2,"st_a":10,"st_h":400,"s_a":"hit"})");
    }

    static ns_unit::soldier::soldier_info_mgr_my& roster() {
        return ns_unit::soldier::soldier_info_mgr_my::instance();
    }
    // Expects an index that get_item can find, as the result is dereferenced at once.
    static soldier_info& record(int in_index) { return *roster().get_item(in_index); }
    static void enter(scene_index in_scene) { ns_scene::scene_mgr::instance().reset_scene(in_scene); }

    // Must stay above battle: members are built in order of declaration, and battle is constructed
    // from this world.
    world w;
    headless_battle battle;
};
