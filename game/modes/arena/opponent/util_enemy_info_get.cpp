/*
 * Finds an arena opponent through a chain of requests in which each response handler starts the
 * next step. The opponent found is kept in pvp_mgr between the steps, and the saves end up in the
 * enemy stores. did_process_ is cleared when a search begins and set by its outcome or by cancel,
 * after which the handlers ignore what still arrives. A player who cannot be used leads to a
 * template team, while a template that cannot be loaded ends the search as failed.
 */
#include "game/modes/arena/opponent/util_enemy_info_get.h"

#include <algorithm>

#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/core/text/util_string.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/core/time/time_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/modes/arena/opponent/util_npc_make.h"
#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/net/http/data_list.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/roster/hero/hero_info_mgr.h"
#include "game/roster/hero/hero_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/sync/save_data_connect_mgr.h"
#include "game/ui/notices/notice_mgr.h"

CREATE_MANAGER(ns_pvp::util_enemy_info_get)

namespace ns_pvp {
namespace {

using ns_delay_timer::delay_timer_helper;
namespace packet_enum = ns_network::packet_enum;
using ns_network::session;
using ns_save_data::str_items;
using save_type = ns_save_data::save_data_enum::type;

constexpr std::string_view DELAY_ID_GET_NPC = "pvp_send_get_npc",
                           DELAY_ID_PRESENTATION = "pvp_start_battle_send";
constexpr int NPC_SCORE = 1000;

// The responses of both searches hold a uid, a battle number, a league and the snapshot.
std::optional<pvp_user_info> parse_found_team(const lib_network::response& in_response) {
    // A response can be ok and still name nobody: an empty uid, "-1" or a negative battle number
    // all count as no opponent.
    const std::string& uid = in_response.text(2);
    if (!in_response.is_ok() || uid.empty() || uid == "-1" || in_response.number(3) < 0) return {};
    return pvp_user_info{
        .uid = uid,
        .db_index = 0,
        .league = in_response.number(4),
        .no_data_battle = in_response.number(3),
        .snapshot = {in_response.text(5), in_response.text(6), in_response.text(7), in_response.text(8)}};
}

// Two saves that refer to each other replace the downloaded ones together or not at all.
void overlay_pair(str_items& inout_saves, save_type in_first, std::string_view in_first_packed,
                  save_type in_second, std::string_view in_second_packed) {
    // Both are unpacked before either is added. If the equipment unpacks but its placement comes
    // out empty, the downloaded versions of both stay in use.
    auto first = util_string::decompress(in_first_packed), second = util_string::decompress(in_second_packed);
    if (!first || !second || first->empty() || second->empty()) return;
    inout_saves.add(in_first, *std::move(first));
    inout_saves.add(in_second, *std::move(second));
}

// A hero and at least one soldier, each of them owned, and none twice.
bool is_enemy_lineup_playable() {
    const auto* hero = ns_unit::hero::hero_info_mgr::get_hero(ns_team::team_enum::team_type::ENEMY_TEAM);
    if (!hero || !ns_unit::hero::hero_mgr::instance().get_data(hero->index())) return false;
    const auto* lineup =
        ns_party::party_info_mgr_enemy::instance().get_item(ns_scene::scene_enum::index::PVP);
    if (!lineup || lineup->is_party_empty()) return false;
    // Slots holding -1 are empty and pass. The comparison with get_slot finds duplicates: for a
    // soldier in slots 1 and 3 it gives one slot, so the check fails for the other.
    return std::ranges::all_of(lineup->index_list(), [&](int in_slot) {
        const int soldier = lineup->get_soldier_index(in_slot);
        return soldier == -1 || (in_slot >= 0 && in_slot < ns_party::party_enum::SLOT_COUNT_MAX &&
                                 lineup->get_slot(soldier) == in_slot &&
                                 ns_unit::soldier::soldier_info_mgr_enemy::instance().is_alive(soldier));
    });
}

}  // namespace

bool util_enemy_info_get::enemy_find() {
    auto& arena = pvp_mgr::instance();
    if (!arena.check_unlock(true)) return false;
    // The opponent must be empty and did_process_ false before the request goes out, or
    // is_response_due would drop the response.
    arena.reset_enemy_info();
    did_process_ = false;
    return pvp_connect_mgr::send(packet_enum::PVP_FIND_ENEMY_REQ, pvp_connect_mgr::make_fields(),
                                 {this, &util_enemy_info_get::onEnemyFindAns});
}

void util_enemy_info_get::cancel() {
    // This makes the handlers ignore a response that is already on its way, and removing the
    // delays and requests below stops the steps that have not run yet.
    did_process_ = true;
    if (pvp_mgr::exists()) pvp_mgr::instance().did_find_enemy_ani_succ = false;
    for (const auto id : {DELAY_ID_GET_NPC, DELAY_ID_PRESENTATION})
        delay_timer_helper::instance().remove_item_using_sec(id);
    // A battle that were opened later would count as abandoned.
    for (const auto packet :
         {packet_enum::PVP_FIND_ENEMY_REQ, packet_enum::PVP_FIND_NPC_REQ, packet_enum::LOAD_REQ,
          packet_enum::PVP_ENEMY_DATA_GET_REQ, packet_enum::PVP_START_BATTLE_REQ})
        lib_network::http_connect_mgr::instance().remove_item_using_packet_name(packet);
}

bool util_enemy_info_get::is_response_due() const {
    // A search response counts only while no opponent is stored, so a second one cannot replace
    // the opponent whose saves are being fetched.
    return !did_process_ && pvp_mgr::instance().is_enemy_empty();
}

void util_enemy_info_get::onEnemyFindAns(const response& in_response) {
    if (!is_response_due()) return;
    auto& arena = pvp_mgr::instance();
    session::instance().hide_loading();

    const int result = in_response.number(1);
    // These two results are tested before is_ok, so they lead to a computer opponent whatever
    // is_ok says of them.
    if (result == pvp_enum::FIND_ENEMY_RESULT_NPC_TUTO || result == pvp_enum::FIND_ENEMY_RESULT_NPC_FALLBACK)
        return enemy_get_npc(result == pvp_enum::FIND_ENEMY_RESULT_NPC_TUTO);
    if (!in_response.is_ok()) return arena.set_fail_outgame(pvp_enum::ERROR::STRANGE, true);

    auto player = parse_found_team(in_response);
    if (!player) return enemy_get_npc(false);
    player->name = game_info_mgr::instance().nickname_view_using(player->uid, in_response.text(9));
    arena.user_info_enemy = *std::move(player);
    is_npc_tuto_ = false;
    // False means that the request did not go out and no handler will follow, so the replacement
    // has to start here.
    if (!enemy_get()) enemy_get_npc(false);
}

void util_enemy_info_get::enemy_get_npc(bool in_is_tuto) {
    is_npc_tuto_ = in_is_tuto;
    // Removes the player who could not be used. If they stayed stored, is_response_due would be
    // false and the template's response would be dropped.
    pvp_mgr::instance().reset_enemy_info();
    delay_timer_helper::instance().start_using_sec(
        DELAY_ID_GET_NPC, NPC_REQUEST_DELAY_SEC, true, *this, [this] {
            pvp_connect_mgr::send(packet_enum::PVP_FIND_NPC_REQ, pvp_connect_mgr::make_fields(),
                                  {this, &util_enemy_info_get::onFindNpcAns});
        });
}

void util_enemy_info_get::onFindNpcAns(const response& in_response) {
    if (!is_response_due()) return;
    auto& arena = pvp_mgr::instance();
    session::instance().hide_loading();

    auto npc = parse_found_team(in_response);
    if (!npc) return arena.set_fail_outgame(pvp_enum::ERROR::STRANGE, true);
    npc->is_npc = true;
    npc->name = util_npc_name::get_random();
    // The player's own league replaces the one parsed from the response, and the record is filled
    // with fixed values.
    npc->league = arena.my_league();
    npc->score = NPC_SCORE;
    npc->win = npc->lose = 1;
    npc->rank = -1;
    arena.user_info_enemy = *std::move(npc);
    // There is no further replacement for a computer opponent, so a request that does not go out
    // ends the search.
    if (!enemy_get()) set_fail();
}

bool util_enemy_info_get::enemy_get() {
    const pvp_user_info& enemy = pvp_mgr::instance().user_info_enemy;
    // Clears the enemy stores before the download, so that nothing of an earlier opponent mixes
    // with the new team.
    ns_save_data::save_data_mgr::instance().reset_all_enemy();

    // A template supplies just the snapshot, so the player's own saves serve as its base. The same
    // request is used when the search returns the player. Own saves are asked for by database
    // index, those of others by uid and battle number.
    const bool is_own_data = enemy.is_npc || game_info_mgr::instance().is_me(enemy.uid);
    lib_network::data_list fields = pvp_connect_mgr::make_fields();
    if (is_own_data) {
        fields.add_item("db_idx", session::instance().str_db_index());
        fields.add_item("utc", ns_time::time_mgr::utc_offset());
    } else {
        fields.add_item("enemy_uid", enemy.uid);
        fields.add_item("enemy_no", enemy.no_data_battle);
    }
    return pvp_connect_mgr::send(is_own_data ? packet_enum::LOAD_REQ : packet_enum::PVP_ENEMY_DATA_GET_REQ,
                                 fields, {this, &util_enemy_info_get::onEnemyGetAns});
}

void util_enemy_info_get::onEnemyGetAns(const response& in_response) {
    using ns_save_data::save_data_connect_mgr;
    auto& arena = pvp_mgr::instance();
    pvp_user_info& enemy = arena.user_info_enemy;
    // is_response_due does not fit here, because by now an opponent is stored. An empty one means
    // that the search has moved on to a template and this response belongs to the player it gave
    // up.
    if (did_process_ || enemy.is_empty()) return;

    // A template is a whole team, so it does without the player's saves if none has been uploaded yet.
    str_items saves =
        save_data_connect_mgr::load_str_data(in_response, save_data_connect_mgr::LOAD_ANS_STR_INDEX);
    const bool has_data = in_response.is_ok() && (enemy.is_npc || !saves.empty());
    // A player falls back to a template once, and a template fails the search, so the two cannot
    // replace each other endlessly.
    if (!has_data || !load_enemy_info(std::move(saves), enemy.snapshot))
        return enemy.is_npc ? set_fail() : enemy_get_npc(false);

    // Must follow the load, because it rebuilds the equipment that the load has put into the enemy
    // stores.
    if (enemy.is_npc) util_npc_make::make(is_npc_tuto_, arena.my_league());
    enemy.profile = ns_profile::profile_info_mgr_enemy::instance().equip_index();
    do_process_after_get();
}

bool util_enemy_info_get::load_enemy_info(str_items in_saves, const team_snapshot& in_snapshot) {
    // Items go with their placement and soldiers with their party, because the second save of each
    // pair refers to the first. One pair can be replaced while the other keeps its downloaded
    // version.
    overlay_pair(in_saves, save_type::EQUIPMENT, in_snapshot.str_data_equipment, save_type::EQUIPMENT_EQUIP,
                 in_snapshot.str_data_equipment_equip);
    overlay_pair(in_saves, save_type::SOLDIER, in_snapshot.str_data_soldier, save_type::PARTY,
                 in_snapshot.str_data_party);
    // The lineup check reads the stores that the load has just filled, so it has to come second.
    return ns_save_data::save_data_mgr::instance().load_using_server_str(
               ns_team::team_enum::team_type::ENEMY_TEAM, in_saves) &&
           is_enemy_lineup_playable();
}

void util_enemy_info_get::do_process_after_get() {
    auto& arena = pvp_mgr::instance();
    did_process_ = true;
    ns_notice::notice_mgr::instance().hide_notice();
    arena.event_enemy_find_succ.raise();
    if (!pvp_connect_mgr::instance().pvp_start_battle(arena.user_info_enemy)) return set_fail();

    // The battle waits for two things that can finish in either order: this presentation and the
    // server's response to the start. Each sets its flag in pvp_mgr and then tries
    // do_start_battle. If the response takes 3 seconds, the attempt after 1.6 seconds fails and
    // loading is shown until onStartBattleAns hides it.
    delay_timer_helper::instance().start_using_sec(
        DELAY_ID_PRESENTATION, PRESENTATION_SEC, true, *this, [&arena] {
            arena.did_find_enemy_ani_succ = true;
            if (!arena.do_start_battle()) session::instance().show_loading({.show_block = false});
        });
}

void util_enemy_info_get::set_fail() {
    did_process_ = true;
    pvp_mgr::instance().set_fail_outgame(pvp_enum::ERROR::ENEMY_INFO, true);
}

}  // namespace ns_pvp
