#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/storage/storage.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/abilities/formula/formula_tables.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/offers/iap_condition_data.h"
#include "game/commerce/offers/iap_condition_mgr.h"
#include "game/commerce/offers/screens/obj_recommand_group.h"
#include "game/economy/goods/goods_type.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "server/accounts.h"
#include "server/database.h"
#include "server/request.h"
#include "tests/given/given.h"
#include "tests/given/on_server.h"

// stamps N: the stamp card holds that many
GIVEN(stamps) { return ns_ad::ad_info_mgr::instance().set_stamp_count(in_words.integer(0)); }

// lobby_scene: leaves a run for the lobby, and keeps it saved
GIVEN(lobby_scene) { return ns_battle::battle_mgr::instance().go_lobby(); }

// store_review: the gate marks the build as under review by a store, which unlocks all content
GIVEN(store_review) {
    given("attendance taken");
    game_info_mgr::instance().set_is_judge_version(true);
    ns_contents_unlock::contents_unlock_mgr::instance().event_unlock_succ.raise();
    return true;
}

// server_dia N: the account holds that much more DIA, and the client knows it
GIVEN(server_dia) {
    bool is_added = false;
    int64_t total = 0;
    on_server([&](server::request& in) {
        is_added = server::accounts::add_dia(in.data, in.account, in_words.integer(0));
        total = server::accounts::dia(in.data, in.account);
    });
    return is_added && ns_user::user_info_mgr::instance().dia_set(total);
}

// mailed NAME AMOUNT: fails unless exactly so much of these goods waits in the server's paid mail
GIVEN(mailed) {
    auto goods = ns_goods::goods_enum::goods_type::NONE;
    if (!read_name(in_words.text(0), goods)) return false;
    int64_t total = -1;
    on_server([&](server::request& in) {
        const auto row = in.data.query(
            "SELECT total(amount) FROM mails WHERE account = ? AND is_paid AND taken = 0 AND reward_type = 0 "
            "AND reward_index = ?",
            in.account, static_cast<int>(goods));
        total = row.integer(0);
    });
    return total == in_words.integer(1);
}

// milestone_offer STAGE: wakes the milestone offers and reports that stage as the player's furthest
GIVEN(milestone_offer) {
    using namespace ns_iap_condition;
    constexpr int CHEAPEST_STAGE_PRODUCT = 7;
    auto& offers = iap_condition_mgr::instance();
    offers.set_iap_index_default(iap_condition_enum::condition_type::STAGE, CHEAPEST_STAGE_PRODUCT);
    return local_data_stage::instance().load_data() && ns_formula::local_data_etc::instance().load_data() &&
           offers.check_start(iap_condition_enum::type::STAGE_CLEAR, -1, -1, in_words.integer(0));
}

// recommended PRODUCT: the open shop recommends packages, and that product to newcomers
GIVEN(recommended) {
    auto* group = scenes::root().find_below<ns_iap::obj_recommand_group>();
    if (!group) return false;
    group->set_btn_newbie(in_words.integer(0));
    group->show();
    return true;
}

// files_deleted: the client's files are gone, and the server's database stays; follow it with `restart`
GIVEN(files_deleted) {
    for (const std::string& name : storage::list()) {
        if (!name.starts_with("server.db") && !storage::remove(name)) return false;
    }
    return true;
}
