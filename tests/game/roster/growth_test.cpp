/*
 * Checks how soldiers grow, from level-ups, transcendence and awakening to unlocking, selling
 * pieces and using tickets, by comparing the player's holdings around an action. A case first puts
 * soldiers and goods in place, then hands the action as a lambda to changes_by, which returns just
 * the differences, or to expect_refused, which demands that the saved stores stay as they were. An
 * expected map thus also shows that no other counted number has moved. Goods and records live in
 * singletons shared by helpers and actions, so setup, action and reading must keep that order.
 */
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/roster/soldiers/growth/util_awakening.h"
#include "game/roster/soldiers/growth/util_levelup.h"
#include "game/roster/soldiers/growth/util_select_ticket.h"
#include "game/roster/soldiers/growth/util_sell.h"
#include "game/roster/soldiers/growth/util_transcendence.h"
#include "game/roster/soldiers/growth/util_unlock.h"
#include "game/roster/soldiers/soldier_stat_display.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/game/roster/roster_fixture.h"

using namespace ns_unit::soldier;
using goods_type = ns_goods::goods_enum::goods_type;

namespace {

class roster_growth : public roster_test, public owner {
  protected:
    using holdings = std::map<std::string, int64_t>;

    // The popup layers and the English texts must be in place before an action is refused, because
    // expect_refused reads the notice from the screen and compares it with the text of its key.
    roster_growth() : roster_test(scene_index::LOBBY) {
        prefab::find("ui/popup_layers")->make(scenes::root());
        lang_mgr::instance().init_base(true, lang_enum::lang_type::ENG);
        lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
    }

    static ns_user::user_info_mgr& purse() { return ns_user::user_info_mgr::instance(); }
    // Sets the balance instead of adding to it, so a second call in the same test starts from a
    // known amount. A failed assertion leaves only this function; the test itself runs on.
    static void give(goods_type in_goods, int in_amount) {
        ASSERT_TRUE(purse().set_goods(in_goods, in_amount, "test"));
    }
    static std::string goods(goods_type in_goods) { return format_text("goods {0}", in_goods); }

    // Every amount of goods and every number of every soldier.
    static holdings everything() {
        holdings now;
        for (int i = 0; i < static_cast<int>(goods_type::END); ++i) {
            const auto kind = static_cast<goods_type>(i);
            // Both amounts count as one, so a cost shows as the same loss whichever of them pays
            // it.
            now[goods(kind)] =
                purse().get_goods(kind) + static_cast<int64_t>(purse().get_goods_infinity(kind));
        }
        // A soldier without a record gets no keys here; changes_by then takes its earlier numbers
        // as zero.
        for (auto& [index, info] : roster().items()) {
            now[format_text("{0} lv", index)] = info->lv_base();
            now[format_text("{0} transcendence", index)] = info->transcendence();
            now[format_text("{0} awakening", index)] = info->awakening();
            now[format_text("{0} pieces", index)] = info->count();
        }
        return now;
    }

    // Runs an action that must succeed, and returns by how much it changed what.
    static holdings changes_by(const std::function<bool()>& in_action) {
        // The snapshot has to be complete before the action runs, since it is read from the same
        // live singletons that the action changes.
        holdings before = everything(), changes;
        const int saves =
            ns_save_data::save_data_mgr::instance().save_count(ns_save_data::save_data_enum::type::SOLDIER);
        EXPECT_TRUE(in_action());
        // Requires at least one more save of the soldier store, so an action that changes records
        // in memory only fails here.
        EXPECT_GT(
            ns_save_data::save_data_mgr::instance().save_count(ns_save_data::save_data_enum::type::SOLDIER),
            saves);
        for (auto& [what, amount] : everything()) {
            // before[what] gives 0 for a key that was not there, so a soldier gained at level 1
            // appears as a change of 1 while its zero transcendence stays out.
            if (amount != before[what]) changes[what] = amount - before[what];
        }
        return changes;
    }

    static std::string all_stores() {
        auto& saves = ns_save_data::save_data_mgr::instance();
        std::string texts;
        for (auto type : saves.index_list()) {
            // Stores outside the server save are skipped, so expect_refused does not notice a
            // change in them.
            if (saves.is_server_save_enable_type(type)) texts += saves.get_item(type)->save_to_str();
        }
        return texts;
    }

    // Without a notice key, the refusal is the shortage popup's to show.
    void expect_refused(const std::function<bool()>& in_action, std::string_view in_notice_key = {}) {
        const std::string before = all_stores();
        EXPECT_FALSE(in_action());
        EXPECT_EQ(all_stores(), before);
        if (in_notice_key.empty()) return;
        // The popup gets a few frames to appear before its text is read.
        w.frames(5);
        auto* notice = ns_popup::popup_mgr::instance().get_item(ns_popup::popup_enum::index::NOTICE);
        // Leaves the helper before a missing popup is read, and names the key that was expected.
        ASSERT_TRUE(notice) << in_notice_key;
        EXPECT_EQ(w.readable_text("notice/text"), lang_mgr::instance().get_text(in_notice_key));
    }

    BBNumber team_ratio(ability_index in_ability) {
        w.frames(2);
        return ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(in_ability);
    }
};

}  // namespace

// Soldier 101 goes from level 2 to 5, which makes the levels 9, 8, 7 and 5. The fourth highest is
// now 5, so 102 is lifted from 1 to 5 without charge, while 206, which has only pieces, stays out.
// The price fits 10 experience and 100 gold times the level being left: 20 + 30 + 40 = 90 and 200
// + 300 + 400 = 900.
TEST_F(roster_growth, a_level_up_pays_for_each_level_and_lifts_the_others_to_the_fourth_highest) {
    set_up({"soldier 102", "soldier 101 lv 2", "soldier 202 lv 9", "soldier 301 lv 8", "soldier 208 lv 7",
            "pieces 206 3"});
    give(goods_type::SOLDIER_EXP, 95);
    give(goods_type::GOLD, 900);
    int announced = -1;
    on(soldier_mgr::instance().event_levelup_succ, [&](int in_index) { announced = in_index; });

    EXPECT_EQ(changes_by([] { return util_levelup::do_levelup(record(101), 3); }),
              (holdings{{"101 lv", 3},
                        {"102 lv", 4},
                        {goods(goods_type::SOLDIER_EXP), -90},
                        {goods(goods_type::GOLD), -900}}));
    EXPECT_EQ(announced, 101);
}

// The price follows the raised level: stored level 2 plus the bonus of 3 is 5, hence 50 experience
// and 500 gold. Afterwards the record holds 3, and lv() reports 3 + 3 = 6.
TEST_F(roster_growth, a_level_bonus_raises_the_price_but_not_the_stored_level) {
    set_up({"soldier 202 lv 2"});
    give(goods_type::SOLDIER_EXP, 1000);
    give(goods_type::GOLD, 1000);
    ns_global_buff::global_buff_mgr::instance().add(
        scene_index::GAME, ns_global_buff::global_buff_enum::part::BUFF,
        {ability_index::LV_ADD_SOLDIER, 3.0f, ns_skill::skill_enum::target_type::TEAM_MY},
        team_type::MY_TEAM);
    EXPECT_EQ(
        changes_by([] { return util_levelup::do_levelup(record(202), 1); }),
        (holdings{{"202 lv", 1}, {goods(goods_type::SOLDIER_EXP), -50}, {goods(goods_type::GOLD), -500}}));
    EXPECT_EQ(record(202).lv(), 6);
}

TEST_F(roster_growth, refused_level_ups_change_nothing) {
    set_up({"soldier 202 lv 48", "soldier 102", "pieces 301 1"});
    give(goods_type::SOLDIER_EXP, 100'000);
    // One gold less than the 100 that the step from level 1 costs.
    give(goods_type::GOLD, 99);
    // The experience is there, the gold is not.
    expect_refused([] { return util_levelup::do_levelup(record(102), 1); });
    EXPECT_FALSE(util_levelup::is_enable_levelup_any());

    // With plenty of both goods, the refusals that follow must come from the level or from
    // ownership. Level 48 plus 3 would be 51, one above the maximum of 50.
    give(goods_type::GOLD, 100'000);
    expect_refused([] { return util_levelup::do_levelup(record(202), 3); }, "MAX_LV_DESC");
    expect_refused([] { return util_levelup::do_levelup(record(301), 2); }, "ERROR_NONE");  // not owned
    // Level 1 plus INT_MAX does not fit in an int, so the limit must hold even for a request whose
    // sum would overflow.
    expect_refused([] { return util_levelup::do_levelup(record(102), INT_MAX); }, "MAX_LV_DESC");
    // Soldier 202 still has room for a single level; only the step of 3 was too large.
    EXPECT_TRUE(util_levelup::is_enable_levelup(202));
}

// The step from 1 to 2 costs 20 pieces. Soldier 202 stands first in the list and pays them from
// its 25, so the 99 pieces of 208 stay untouched.
TEST_F(roster_growth, transcendence_takes_the_pieces_of_the_first_soldier_named) {
    set_up({"soldier 202 transcendence 1 pieces 25", "pieces 208 99"});
    EXPECT_TRUE(util_transcendence::is_enable_transcendence_any());
    EXPECT_EQ(changes_by([] { return util_transcendence::do_transcendence(202, {202, 208}); }),
              (holdings{{"202 transcendence", 1}, {"202 pieces", -20}}));
}

TEST_F(roster_growth, refused_transcendences_change_nothing) {
    set_up({"soldier 202 pieces 9", "soldier 301 transcendence 15 pieces 999", "pieces 208 99"});
    expect_refused([] { return util_transcendence::do_transcendence(202, {202}); });
    // An empty list names nobody who could pay, and is answered with a notice instead of the
    // shortage popup.
    expect_refused([] { return util_transcendence::do_transcendence(202, {}); }, "SOLDIER_PIECE_SHORTAGE");
    expect_refused([] { return util_transcendence::do_transcendence(301, {301}); }, "MAX_LV_DESC");
    // Soldier 208 has 99 pieces but is not owned, so pieces alone do not allow a transcendence.
    expect_refused([] { return util_transcendence::do_transcendence(208, {208}); }, "ERROR_NONE");
    EXPECT_FALSE(util_transcendence::is_enable_transcendence_any());
}

TEST_F(roster_growth, awakening_costs_pieces_and_stones_and_strengthens_the_team) {
    set_up({"soldier 301 transcendence 15 awakening 4 pieces 400", "pieces 102 1"});
    give(goods_type::SOLDIER_STONE, 260);
    EXPECT_EQ(
        changes_by([] { return util_awakening::do_awakening(301); }),
        (holdings{{"301 awakening", 1}, {"301 pieces", -400}, {goods(goods_type::SOLDIER_STONE), -250}}));
    EXPECT_AMOUNT(team_ratio(ability_index::ATK_AND_HP_MAX_ADD_ALL), 1.25);
    // Soldier 102 has a piece but is not unlocked, so its display shows the bare attack although
    // the team ratio has just risen to 1.25.
    const auto locked = make_stat_display(102, team_type::MY_TEAM);
    EXPECT_EQ(locked->attack, locked->attack_base);
}

TEST_F(roster_growth, refused_awakenings_change_nothing) {
    set_up({"soldier 202 transcendence 15 pieces 999", "soldier 301 transcendence 15 pieces 999"});
    give(goods_type::SOLDIER_STONE, 49);
    expect_refused([] { return util_awakening::do_awakening(301); });

    give(goods_type::SOLDIER_STONE, 999);
    expect_refused([] { return util_awakening::do_awakening(202); }, "ERROR_NONE");  // grade A
    // These are the two edges of the allowed range: transcendence 14 is one short of the required
    // 15, and awakening 5 is already the last step.
    for (auto state : {"soldier 301 transcendence 14", "soldier 301 transcendence 15 awakening 5"}) {
        set_up({state});
        expect_refused([] { return util_awakening::do_awakening(301); }, "ERROR_NONE");
        EXPECT_FALSE(util_awakening::is_enable_awakening_any());
    }
}

// The levels 30, 25, 20 and 12 make 12 the fourth highest, and that is where both newcomers start.
// The unlock takes 50 of the 53 pieces, while add_item costs nothing.
TEST_F(roster_growth, a_new_soldier_starts_at_the_sync_level_and_its_abilities_act_at_once) {
    set_up({"soldier 101 lv 30", "soldier 102 lv 25", "soldier 206 lv 20", "soldier 208 lv 12",
            "pieces 301 53"});
    record(301).set_transcendence(3);  // enough for its "have" ability
    // The record already has the needed transcendence, yet its ability gives nothing while the
    // soldier is locked. The ratio has to be read before the unlock to show this.
    EXPECT_EQ(team_ratio(ability_index::ATK_ADD_SOLDIER), 0);
    EXPECT_EQ(changes_by([] { return util_unlock::do_unlock(301); }),
              (holdings{{"301 lv", 12}, {"301 pieces", -50}}));
    EXPECT_AMOUNT(team_ratio(ability_index::ATK_ADD_SOLDIER), 1.05);
    EXPECT_EQ(changes_by([] { return roster().add_item(202); }), (holdings{{"202 lv", 12}})) << "a draw";
}

TEST_F(roster_growth, refused_unlocks_change_nothing) {
    set_up({"soldier 202 pieces 99", "pieces 301 49", "pieces 901 99"});
    expect_refused([] { return util_unlock::do_unlock(202); }, "HAVE_ALREADY");
    // One piece short of the 50 that an unlock costs.
    expect_refused([] { return util_unlock::do_unlock(301); }, "SOLDIER_PIECE_SHORTAGE");
    expect_refused([] { return util_unlock::do_unlock(901); }, "ERROR_NONE");
    EXPECT_FALSE(util_unlock::is_enable_unlock_any());
}

TEST_F(roster_growth, a_bulk_sale_sells_everything_or_nothing) {
    set_up({"soldier 202 pieces 10", "pieces 301 4"});
    util_sell::sale_map sale;
    sale.add(202, 7);
    sale.add(301, 5);
    // Soldier 202 could cover its 7 pieces, but 301 has 4 of the 5 asked for, so neither entry is
    // sold.
    expect_refused([&] { return util_sell::do_sell(sale); }, "SOLDIER_PIECE_SHORTAGE");
    expect_refused([] { return util_sell::do_sell(202, -1); }, "ERROR_NONE");

    // A second add for the same soldier replaces its amount: the sale now holds 4, not 5 + 4. The
    // powder comes to 14 + 20 = 34.
    sale.add(301, 4);
    EXPECT_EQ(
        changes_by([&] { return util_sell::do_sell(sale); }),
        (holdings{
            {"202 pieces", -7}, {"301 pieces", -4}, {goods(goods_type::SOLDIER_POWDER), 7 * 2 + 4 * 5}}));
}

// The first ticket brings soldier 301 itself, the second 50 of its pieces because it is owned by
// then. Either use adds 1 mileage, and the third try fails because both tickets are spent.
TEST_F(roster_growth, a_select_ticket_gives_the_soldier_and_then_its_pieces) {
    constexpr auto TICKET = goods_type::PICK_KEY_SOLDIER_S_SELECT;
    give(TICKET, 2);
    expect_refused([] { return util_select_ticket::do_select(TICKET, 202); }, "SOLDIER_PIECE_SELECT_EMPTY");
    expect_refused([] { return util_select_ticket::do_select(TICKET, 901); }, "SOLDIER_PIECE_SELECT_EMPTY");

    auto select = [] { return util_select_ticket::do_select(TICKET, 301); };
    EXPECT_EQ(changes_by(select),
              (holdings{{"301 lv", 1}, {goods(TICKET), -1}, {goods(goods_type::MILEAGE_SUMMON), 1}}));
    EXPECT_EQ(changes_by(select),
              (holdings{{"301 pieces", 50}, {goods(TICKET), -1}, {goods(goods_type::MILEAGE_SUMMON), 1}}));
    expect_refused(select);
}

// A request for 5 with 4 tickets is refused as a whole instead of being cut down. Of the 3 draws
// made, the first gives soldier 301 and the other two give 50 pieces each.
TEST_F(roster_growth, summon_tickets_turn_duplicates_into_pieces) {
    constexpr auto TICKET = goods_type::PICK_KEY_SOLDIER_S;
    give(TICKET, 4);
    expect_refused([] { return util_select_ticket::do_summon(TICKET, 5); });
    EXPECT_EQ(changes_by([] { return util_select_ticket::do_summon(TICKET, 3); }),
              (holdings{{"301 lv", 1},
                        {"301 pieces", 100},
                        {goods(TICKET), -3},
                        {goods(goods_type::MILEAGE_SUMMON), 3}}));
}

TEST_F(roster_growth, a_ticket_is_given_back_when_the_grant_fails) {
    constexpr auto TICKET = goods_type::PICK_KEY_SOLDIER_S_SELECT;
    give(TICKET, 1);
    // The soldier arrives from elsewhere just as the ticket is taken, so it can no longer be granted.
    on(ns_goods::goods_mgr::instance().event_goods_refresh,
       [](goods_type, ns_goods::goods_enum::refresh_type) { roster().add_item(301); });

    EXPECT_FALSE(util_select_ticket::do_select(TICKET, 301));
    // The failed grant also puts the game in its error state, and the mileage of the attempt is
    // not kept.
    EXPECT_TRUE(game_info_mgr::instance().is_error());
    EXPECT_EQ(purse().get_goods(TICKET), 1);
    EXPECT_EQ(purse().mileage(), 0);
}
