/*
 * Holds the progress of a run and writes its saved share. Setters of saved data call save(), and
 * those of the two unanswered markers also call save_now(), since a marker must be on the disk
 * before its request or ad starts. Round and hearts live in memory only, so they are 0 after
 * init() until they are set again.
 */
#include "game/modes/arena/pvp_info_mgr.h"

#include "game/modes/arena/pvp_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_pvp::pvp_info_mgr)

namespace ns_pvp {

void unanswered_request::fields(archive& a) {
    a("what", what);
    a("round", round);
    a("heart", heart);
    a("is_win", is_win);
}

void pvp_info_mgr::saved_data::fields(archive& a) {
    a("coin", shop.coin);
    a("inven_slot", shop.inven_slot);
    a("shop_show_count", shop_show_count);
    a("shop_refresh_count", shop.shop_refresh_count);
    a("inven_shop_goods_list", shop.inven_shop_goods_list);
    // Written only while a request is unanswered. Reading asks for the key regardless, because the
    // loaded save may hold one.
    if (a.is_reading() || unanswered.what != unanswered_request::type::NONE) a("unanswered", unanswered);
    if (a.is_reading() || is_ad_key_unanswered) a("is_ad_key_unanswered", is_ad_key_unanswered);
}

void pvp_info_mgr::init() {
    data_ = {};
    set_round(0);
    heart_ = 0;
}

bool pvp_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    ns_save_data::limit_counts(data_.shop_show_count);
    data_.shop.repair();
    data_.shop_show_count = std::max(data_.shop_show_count, 0);
    return true;
}

bool pvp_info_mgr::is_over() const { return round_ > pvp_enum::ROUND_LAST || heart_ < 1; }

bool pvp_info_mgr::is_playing() const {
    const auto& arena = pvp_mgr::instance();
    return arena.season() >= pvp_enum::SEASON_MIN && arena.my_league() >= pvp_enum::LEAGUE_MIN &&
           round_ >= pvp_enum::ROUND_START && !is_over();
}

void pvp_info_mgr::set_round(int in_round) {
    if (std::exchange(round_, in_round) != in_round) event_round_change.raise();
}

void pvp_info_mgr::set_shop_show_count(int in_count) {
    if (in_count == data_.shop_show_count) return;
    data_.shop_show_count = std::max(in_count, 0);
    save();
}

void pvp_info_mgr::set_unanswered(unanswered_request::type in_what, bool in_is_win) {
    // Copies the current round and hearts, so it must run before a response changes them.
    data_.unanswered = {in_what, round_, heart_, in_is_win};
    save();
    ns_save_data::save_data_mgr::instance().save_now();
}

bool pvp_info_mgr::is_win_unreported() const {
    // Round and hearts must both still match: a win sent in round 4 with 2 hearts no longer counts
    // as unreported once the round is 5.
    return unanswered().is_win && unanswered().round == round_ && unanswered().heart == heart_;
}

void pvp_info_mgr::clear_unanswered() {
    data_.unanswered = {};
    save();
}

void pvp_info_mgr::set_ad_key_unanswered(bool in_is) {
    if (std::exchange(data_.is_ad_key_unanswered, in_is) == in_is) return;
    save();
    ns_save_data::save_data_mgr::instance().save_now();
}

}  // namespace ns_pvp
