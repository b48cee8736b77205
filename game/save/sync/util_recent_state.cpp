/*
 * Compares the server's copies with the local records and carries out the choice. check_load first
 * obeys an empty answer or the server's explicit state, then lets check_recent_state judge by file
 * damage, missing records, login counts and finally progress. The outcome goes to
 * continue_with_client, continue_with_server or ask_player. These raise the login's event,
 * disconnect, or leave the decision to a popup. Outside the login scene the same comparison runs,
 * but there the event, the disconnect and the popup are left out.
 */
#include "game/save/sync/util_recent_state.h"

#include <algorithm>

#include "engine/base/archive.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/net/session/session.h"
#include "game/save/save_data_interface.h"
#include "game/save/save_data_mgr.h"
#include "game/save/sync/save_data_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

using ns_network::session;
using ns_popup::popup_enum;

namespace ns_save_data {

namespace {

using type = save_data_enum::type;

// The fields of other features' records that the comparison uses. Of the items only the count matters.
struct brief_fields {
    // Accepts an item of any shape and reads nothing from it, so the items can be counted without
    // knowing their fields.
    struct anything {
        void value(archive&) {}
    };
    data_struct<int, anything> items;
    int play_time = 0, ad_watch_count = 0, record_take_count = 0, record_count = 0;
    void fields(archive& a) {
        a("items", items);
        a("play_time", play_time);
        a("ad_watch_count", ad_watch_count);
        a("record_take_count", record_take_count);
        a("record_count", record_count);
    }
};

// The local records in the server's format, so that both are compared alike.
str_items own_texts() {
    auto& saves = save_data_mgr::instance();
    str_items texts;
    // These are the types that make_record_data evaluates; a type added there has to be added here
    // too, or the local side would stay at its default.
    for (type each : {type::EQUIPMENT, type::TUTORIAL, type::RECORD, type::AD, type::MISSION_DAILY,
                      type::PROFILE, type::SKIN}) {
        if (auto* store = saves.get_item(each)) texts.add(each, store->save_to_str());
    }
    return texts;
}

bool is_login_scene() { return ns_scene::scene_mgr::instance().is_current_scene_login(); }

str_items readable_records(const str_items& in_texts) {
    str_items readable;
    for (auto& [type, text] : in_texts) {
        auto* store = save_data_mgr::instance().get_item(type);
        if (!store) continue;
        // The real store serves as the test: it tries the text and then gets its former state
        // back, whether the text was readable or not. Without that step a failed attempt could
        // leave a half-loaded store behind.
        std::string before = store->save_to_data();
        if (store->load_from_str(text, true)) readable.add(type, text);
        store->load_from_data(before);
    }
    return readable;
}

void continue_with_client() {
    if (!is_login_scene()) return;
    // There is no better copy, so the remaining files become authoritative.
    if (!save_data_info_mgr::instance().did_save_properly()) save_data_mgr::instance().keep_state();
    save_data_mgr::instance().clear_new_marks();
    session::instance().event_server_save_data_load_succ.raise();
}

void continue_with_server(const str_items& in_texts) {
    // The copies are loaded in any scene, but the login is finished or broken off just in the
    // login scene.
    const bool is_taken = util_recent_state::load_server_copy(in_texts);
    if (!is_login_scene()) return;
    if (is_taken)
        session::instance().event_server_save_data_load_succ.raise();
    else
        session::instance().disconnect("load_ans_fail");
}

void ask_player(const util_recent_state::server_copy& in_copy, std::string_view in_reason) {
    session::instance().login_count_add_early();
    bool is_asked = ns_popup::popup_mgr::instance().show(
        popup_enum::index::SERVER_LOAD_CONFIRM,
        {util_recent_state::make_record_data(in_copy.texts), in_copy.texts, in_copy.save_time});
    // Without the popup nobody could choose, and the login would wait forever.
    if (!is_asked) session::instance().disconnect(in_reason);
}

}  // namespace

// The store of an unreadable record stays as the device has it, or starts anew.
bool util_recent_state::load_server_copy(const str_items& in_texts) {
    auto& saves = save_data_mgr::instance();
    // The copies are first tried as a whole. The second attempt, without the unreadable ones, is
    // made just at login; during play a failure leaves the result false.
    return saves.load_from_server(in_texts) ||
           (is_login_scene() && saves.load_from_server(readable_records(in_texts)));
}

ns_record::record_brief_data util_recent_state::make_record_data(const str_items& in_str_items) {
    ns_record::record_brief_data brief;
    for (auto& [type, text] : in_str_items) {
        brief_fields read;
        // An unreadable record leaves its number at the default, which makes that side look less
        // advanced.
        if (!read_json(text, read)) continue;
        switch (type) {
            // Equipment is counted by its own record_count, unlike the types below that count
            // their items.
            case type::EQUIPMENT: brief.equipment_total_count = read.record_count; break;
            case type::TUTORIAL: brief.tutorial_count = read.items.count(); break;
            case type::RECORD: brief.play_time = read.play_time; break;
            case type::AD: brief.ad_watch_count = read.ad_watch_count; break;
            case type::MISSION_DAILY: brief.mission_daily_take_count_total = read.record_take_count; break;
            case type::PROFILE: brief.profile_count = read.items.count(); break;
            case type::SKIN: brief.skin_count = read.items.count(); break;
            default: break;
        }
    }
    return brief;
}

// The server counts a login when it responds, the client when it finishes. A difference above one means that
// another device has played.
util_recent_state::recent_state util_recent_state::check_state_login_count(int in_server, int in_client) {
    // With 7 logins on the client, 8 on the server gives SAME, 9 gives SERVER and 6 gives CLIENT.
    // The subtraction is done in 64 bits so that extreme values can't overflow.
    int64_t logins = int64_t{in_server} - in_client;
    return logins >= 2 ? recent_state::SERVER : logins < 0 ? recent_state::CLIENT : recent_state::SAME;
}

util_recent_state::recent_state util_recent_state::check_recent_state(const server_copy& in_copy) {
    // After damage the local numbers say nothing reliable, so this comes before any comparison.
    if (!save_data_info_mgr::instance().did_save_properly()) return recent_state::SERVER;
    // A record that was uploaded before is missing locally.
    auto is_new = [](type in_type) { return save_data_mgr::instance().is_new(in_type); };
    if (std::ranges::any_of(in_copy.texts.index_list(), is_new)) return recent_state::SERVER;
    auto by_logins = check_state_login_count(in_copy.login_count, game_info_mgr::instance().login_count());
    if (by_logins != recent_state::SAME) return by_logins;
    auto server = make_record_data(in_copy.texts), client = make_record_data(own_texts());
    // One value ahead is enough: a server with play_time 480 and 4 ads wins over a client with 500
    // and 3. Equipment, tutorial and skin counts don't take part. The client being ahead is
    // reported as SAME, which at login continues with the local records.
    bool is_server_ahead = client.play_time < server.play_time ||
                           client.ad_watch_count < server.ad_watch_count ||
                           client.mission_daily_take_count_total < server.mission_daily_take_count_total ||
                           client.profile_count < server.profile_count;
    return is_server_ahead ? recent_state::SERVER : recent_state::SAME;
}

void util_recent_state::check_load(const server_copy& in_copy) {
    using db_state = save_data_enum::db_state;
    bool is_login = is_login_scene();
    // Outside the login scene this changes nothing, because continue_with_client returns at once
    // there.
    if (in_copy.texts.empty()) return continue_with_client();
    if (is_login && in_copy.state == db_state::USE_SERVER) return continue_with_server(in_copy.texts);
    if (is_login && in_copy.state == db_state::USE_CLIENT) return continue_with_client();

    // Has to run before the comparison, which then judges the records as they are after restoring.
    if (is_login) save_data_mgr::instance().restore_missing(in_copy.texts);
    switch (check_recent_state(in_copy)) {
        // Fewer logins on the server: its database came back from a backup, and this device is ahead.
        case recent_state::CLIENT: return continue_with_client();
        case recent_state::SAME:
            return is_login ? continue_with_client() : continue_with_server(in_copy.texts);
        case recent_state::SERVER:
            // A newbie is not asked and gets the server's copies directly, as does a load outside
            // the login scene.
            if (is_login && !ns_stage::stage_mgr::instance().is_newbie())
                return ask_player(in_copy, "[check_load] server recent");
            return continue_with_server(in_copy.texts);
    }
}

}  // namespace ns_save_data
