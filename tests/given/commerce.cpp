#include "engine/net/http.h"
#include "engine/storage/storage.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "server/accounts.h"
#include "server/service.h"
#include "tests/given/given.h"

namespace {

server::database* embedded_database() {
    auto* service = dynamic_cast<server::service*>(http::backend());
    return service ? &service->data() : nullptr;
}

int64_t player_account(server::database& in_data) {
    return server::accounts::find(in_data, game_info_mgr::instance().uid());
}

}  // namespace

// stamps N: the stamp card holds that many
GIVEN(stamps) { return ns_ad::ad_info_mgr::instance().set_stamp_count(in_words.integer(0)); }

// lobby_scene: leaves a run for the lobby, and keeps it saved
GIVEN(lobby_scene) { return ns_battle::battle_mgr::instance().go_lobby(); }

// store_review: the gate's mark for a build that a store examines, which opens every content
GIVEN(store_review) {
    given("attendance taken");
    game_info_mgr::instance().set_is_judge_version(true);
    ns_contents_unlock::contents_unlock_mgr::instance().event_unlock_succ.raise();
    return true;
}

// server_dia N: the account holds that much more DIA, and the client knows it
GIVEN(server_dia) {
    auto* data = embedded_database();
    return data && server::accounts::add_dia(*data, player_account(*data), in_words.integer(0)) &&
           ns_user::user_info_mgr::instance().dia_set(server::accounts::dia(*data, player_account(*data)));
}

// mailed NAME AMOUNT: fails unless exactly so much of these goods waits in the server's paid mail
GIVEN(mailed) {
    auto goods = ns_goods::goods_enum::goods_type::NONE;
    auto* data = embedded_database();
    if (!data || !read_name(in_words.text(0), goods)) return false;
    const auto total = data->query(
        "SELECT total(amount) FROM mails WHERE account = ? AND is_paid AND taken = 0 AND reward_type = 0 "
        "AND reward_index = ?",
        player_account(*data), static_cast<int>(goods));
    return total.integer(0) == in_words.integer(1);
}

// files_deleted: the client's files are gone, and the server's database stays; follow it with `restart`
GIVEN(files_deleted) {
    for (const std::string& name : storage::list()) {
        if (!name.starts_with("server.db") && !storage::remove(name)) return false;
    }
    return true;
}
