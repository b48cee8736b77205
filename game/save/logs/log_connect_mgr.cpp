/*
 * Sends the game's log packets to the server. Most methods check their arguments, collect named
 * fields in a log_fields chain that starts with the uid, and send one packet; false means the log
 * was filtered out or not sent. Changes of goods take a longer way: the detailed overloads queue
 * an entry in log_reserve_info_mgr, and the one-string overloads send text that is already put
 * together. debug_log() builds its own packet so that it also works without a uid.
 */
#include "game/save/logs/log_connect_mgr.h"

#include "engine/base/texts.h"
#include "game/app/game_info_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_type.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/ip_info_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/net/session/version_mgr.h"
#include "game/save/logs/log_reserve_info_mgr.h"
#include "game/save/stores/record_info_mgr.h"

namespace packet_enum = ns_network::packet_enum;
using lib_network::data_list;

CREATE_MANAGER(ns_log::log_connect_mgr)

namespace ns_log {

namespace {

constexpr int LOG_PLATFORM = 2;

// The fields of one log packet, in the server's order.
class log_fields {
  public:
    log_fields() { fields_.add_item("uid", game_info_mgr::instance().uid()); }

    // Returns the object itself for chaining. The chains run on a temporary, so send() has to end
    // the same statement.
    template <class T>
    log_fields& add(std::string_view in_name, T in_value) {
        fields_.add_item(in_name, in_value);
        return *this;
    }
    log_fields& add_play_time() {
        return add("play_time", ns_record::record_info_mgr::instance().play_time());
    }
    log_fields& add_test() { return add("test", game_info_mgr::instance().is_tester() ? 1 : 0); }

    // Nothing is logged before the player has a uid.
    bool send(std::string_view in_packet, lib_network::callback_with_obj in_callback = {}) {
        // Without a uid the callback is dropped uncalled, so callers must look at the result.
        if (game_info_mgr::instance().uid().empty()) return false;
        std::string url = lib_network::ip_info_mgr::instance().pop_full_ip();
        // Added at the moment of sending, so it is the last field. An object should be sent once,
        // as a second call would add it again.
        fields_.add_item("db_idx", ns_network::session::instance().str_db_index());
        return !url.empty() &&
               lib_network::http_connect_mgr::instance().send_with_url_direct(
                   in_packet, replaced(url, "{0}", in_packet), fields_, std::move(in_callback));
    }

  private:
    data_list fields_;
};

bool is_big_goods(log_connect_mgr::reward_type in_type, int in_index) {
    // The index is a goods_type only when the type is GOODS, so the type must be tested before the
    // cast.
    return in_type == log_connect_mgr::reward_type::GOODS &&
           ns_goods::goods_mgr::is_infinity_goods(static_cast<ns_goods::goods_enum::goods_type>(in_index));
}

// These characters separate entries.
std::string log_detail(std::string_view in_text) {
    // An empty detail becomes "-", so its place in the entry is never blank; "a/b,c" becomes
    // "a_b_c".
    return in_text.empty() ? "-" : replaced(replaced(in_text, "/", "_"), ",", "_");
}

}  // namespace

bool log_connect_mgr::debug_log(std::string_view in_text) {
    std::string server = lib_network::ip_info_mgr::instance().default_ip();
    if (in_text.empty() || server.empty()) return false;
    const std::string& uid = game_info_mgr::instance().uid();
    data_list fields;
    fields.add_item("uid", uid.empty() ? "empty" : uid);
    fields.add_item("str", in_text);
    fields.add_item("db_idx", std::max(ns_network::session::instance().db_index(), 0));
    return lib_network::http_connect_mgr::instance().send_with_url_direct(
        packet_enum::LOG_DEBUG_REQ, format_text("{}/{}.php", server, packet_enum::LOG_DEBUG_REQ), fields);
}

bool log_connect_mgr::pick_log(const ns_reward::reward_data_list& in_rewards) {
    std::vector<std::string> entries;
    for (auto& each : in_rewards.items()) {
        // Each valid reward becomes "type|index|value", joined by ",": type 1, index 3, value 50
        // gives "1|3|50". A list with no valid reward sends nothing.
        if (each.is_valid())
            entries.push_back(format_text("{}|{}|{}", static_cast<int>(each.type()), each.index(),
                                          static_cast<int>(each.value())));
    }
    return !entries.empty() &&
           log_fields().add("str_list", joined(entries, ",")).send(packet_enum::LOG_PICK_REQ);
}

bool log_connect_mgr::pick_count_after_max_log(int in_main_type, int in_value, int in_result) {
    // A value of 0 means no change, so there is nothing to log.
    if (in_main_type == -1 || in_value == 0) return false;
    return log_fields()
        .add("idx", in_main_type)
        .add("value", in_value)
        .add("result", in_result)
        .add_play_time()
        .send(packet_enum::LOG_PICK_COUNT_AFTER_MAX_REQ);
}

bool log_connect_mgr::ad_watch_log(int in_ad_index) {
    if (in_ad_index < 0) return false;
    return log_fields()
        .add("idx", in_ad_index)
        .add_play_time()
        .add_test()
        .add("platform", LOG_PLATFORM)
        .send(packet_enum::LOG_AD_WATCH_REQ);
}

bool log_connect_mgr::stage_clear_log(int in_stage) {
    // Stages count from 1 here; 0 and below are refused.
    if (in_stage <= 0) return false;
    auto& record = ns_record::record_info_mgr::instance();
    return log_fields()
        .add("stage", in_stage)
        .add_play_time()
        .add_test()
        .add("cc", record.compose_count())
        .add("rc", record.rotation_count())
        .add("ab", game_info_mgr::instance().ab_arm())
        .add("ab2", game_info_mgr::instance().ab_arm_intro())
        .send(packet_enum::LOG_STAGE_CLEAR_REQ);
}

bool log_connect_mgr::quest_clear_log(int in_quest_index) {
    if (in_quest_index < 0) return false;
    return log_fields()
        .add("idx", in_quest_index)
        .add_play_time()
        .add_test()
        .send(packet_enum::LOG_QUEST_CLEAR_REQ);
}

bool log_connect_mgr::log_reward_chest(int in_ad_index, const ns_reward::reward_data& in_reward) {
    // Only the reward is checked; the ad index is passed on whatever it is.
    if (!in_reward.is_valid()) return false;
    return log_fields()
        .add("ad_idx", in_ad_index)
        .add("type", static_cast<int>(in_reward.type()))
        .add("idx", in_reward.index())
        .add("value", in_reward.str_value())
        .send(packet_enum::LOG_REWARD_CHEST_REQ);
}

bool log_connect_mgr::equipment_count_log(int in_equipment_index, int in_value, int in_result, int in_lv) {
    // Just 0 is refused as a value, so a negative one, a decrease, is logged too.
    if (in_equipment_index < 0 || in_lv < 0 || in_value == 0) return false;
    return log_fields()
        .add("idx", in_equipment_index)
        .add("value", in_value)
        .add("result", in_result)
        .add("lv", in_lv)
        .add_play_time()
        .send(packet_enum::LOG_EQUIPMENT_COUNT_REQ);
}

bool log_connect_mgr::equipment_transcedence_log(int in_equipment_index, int in_lv, int in_transcendence_lv) {
    if (in_equipment_index < 0) return false;
    return log_fields()
        .add("idx", in_equipment_index)
        .add("e_lv", in_lv)
        .add("trans_lv", in_transcendence_lv)
        .add_play_time()
        .add_test()
        .send(packet_enum::LOG_EQUIPMENT_TRANSCEDENCE_REQ);
}

// ---- goods

bool log_connect_mgr::goods_log(reward_type in_type, int in_index, int64_t in_value, int64_t in_result,
                                std::string_view in_detail) {
    // Raised before the checks, so listeners also hear of changes that are not logged, such as
    // those of infinity goods or before there is a uid.
    if (in_type == reward_type::GOODS) event_goods_change.raise(in_index, in_value, in_detail);
    // Infinity goods are left to goods_log_infinity(), which takes their amounts as text instead
    // of int64_t.
    if (in_type == reward_type::NONE || in_index < 0 || is_big_goods(in_type, in_index) ||
        game_info_mgr::instance().uid().empty())
        return false;
    // Queued, not sent, so true says nothing about delivery. The order is type, index, value,
    // result, detail.
    return log_reserve_info_mgr::instance().add_item(
        packet_enum::LOG_GOODS_REQ,
        {std::to_string(static_cast<int>(in_type)), std::to_string(in_index), std::to_string(in_value),
         std::to_string(in_result), log_detail(in_detail)});
}

bool log_connect_mgr::goods_log_infinity(reward_type in_type, int in_index, std::string_view in_value,
                                         std::string_view in_result, std::string_view in_detail) {
    constexpr int GOLD = static_cast<int>(ns_goods::goods_enum::goods_type::GOLD);
    if (in_type == reward_type::NONE || in_index < 0 || game_info_mgr::instance().uid().empty()) return false;
    // Among goods, only infinity goods other than GOLD pass. Other reward types skip this test and
    // are accepted.
    if (in_type == reward_type::GOODS && (in_index == GOLD || !is_big_goods(in_type, in_index))) return false;
    return log_reserve_info_mgr::instance().add_item(
        packet_enum::LOG_GOODS_INFINITY_REQ,
        {std::to_string(static_cast<int>(in_type)), std::to_string(in_index), replaced(in_value, ",", "."),
         replaced(in_result, ",", "."), log_detail(in_detail)});
}

bool log_connect_mgr::goods_log(std::string_view in_param) {
    // The text is sent unchanged, so it must already be in the server's format. The uid is still
    // required, through send().
    return !in_param.empty() && log_fields().add("param", in_param).send(packet_enum::LOG_GOODS_REQ);
}
bool log_connect_mgr::goods_log_infinity(std::string_view in_param) {
    return !in_param.empty() && log_fields().add("param", in_param).send(packet_enum::LOG_GOODS_INFINITY_REQ);
}

// ---- the first session

bool log_connect_mgr::ftue_log(std::string_view in_rows, lib_network::callback_with_obj in_callback) {
    // ftue_log_mgr::flush() marks rows as in flight only when this returns true, so false has to
    // mean that no answer will come.
    if (in_rows.empty()) return false;
    return log_fields()
        .add("str_list", in_rows)
        .add("platform", LOG_PLATFORM)
        .add("ver", ns_version::version_mgr::instance().version_client())
        .add_test()
        .send(packet_enum::LOG_FTUE_REQ, std::move(in_callback));
}

}  // namespace ns_log
