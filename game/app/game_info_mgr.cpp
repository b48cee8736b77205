#include "game/app/game_info_mgr.h"

#include "engine/base/archive.h"
#include "engine/base/clocks.h"
#include "engine/device/device.h"
#include "game/app/game_enum.h"
#include "game/app/game_event_mgr.h"

void game_info_mgr::saved_data::fields(archive& a) {
    a("uid", uid);
    a("platform_id", platform_id);
    a("guest_secret", guest_secret);
    a("login_count", login_count);
    a("nickname", nickname);
    a("sound_volume_bgm", sound_volume_bgm);
    a("sound_volume_effect", sound_volume_effect);
    a("sound_volume_voice", sound_volume_voice);
    a("use_effect", use_effect);
    a("use_damage", use_damage);
    a("use_low_spec", use_low_spec);
    a("use_sleep_mode", use_sleep_mode);
    a("use_ad_night", use_ad_night);
    a("game_speed_battle_normal", game_speed_battle_normal);
    a("game_speed_battle_pvp", game_speed_battle_pvp);
    a("lang_type", lang_type);
    a("chat_channel", chat_channel);
    a("did_review_popup_confirm", did_review_popup_confirm);
    a("tip_fail_visible", tip_fail_visible);
    a("is_chat_hidden", is_chat_hidden);
    a("is_new_pvp", is_new_pvp);
    a("did_init_event_pvp", did_init_event_pvp);
    a("pvp_season", pvp_season);
    a("purchase_tier", purchase_tier);
    a("package_state_ad", package_state_ad);
    a("event_take_skin", event_take_skin);
    a("did_survey", did_survey);
    a("did_clear_all_beta", did_clear_all_beta);
    a("chapter_current", chapter_current);
    a("version_last", version_last);
    a("ab_arm", ab_arm);
    a("ab_arm_intro", ab_arm_intro);
}

void game_info_mgr::init() {
    data_ = {};
    data_.use_low_spec = false;
    data_.game_speed_battle_normal = game_enum::GAME_SPEED_BATTLE_DEFAULT;
    data_.game_speed_battle_pvp = game_enum::GAME_SPEED_PVP_DEFAULT;
    data_.tip_fail_visible = true;
    clocks::set_time_scale(1);
}

template <class T, class Given>
bool game_info_mgr::change(T& inout_field, const Given& in_value) {
    if (inout_field == in_value) return false;
    inout_field = in_value;
    save();
    return true;
}

bool game_info_mgr::save(bool, bool) { return false; }
bool game_info_mgr::reset() {
    init();
    return save(true, true);
}
bool game_info_mgr::reset_daily() {
    data_.tip_fail_visible = true;
    save();
    return true;
}
game_info_mgr::saved_data game_info_mgr::make_save_data() const { return data_; }
bool game_info_mgr::load_from_save_data(saved_data, bool) { return false; }

// ---- speed

void game_info_mgr::set_is_pause(bool in_is) {
    current_state_ = in_is ? game_state::PAUSE : game_state::NORMAL;
    clocks::set_time_scale(in_is ? 0 : game_speed_);
}
void game_info_mgr::set_is_slow(bool) {}
void game_info_mgr::set_is_pause_but_time_passed(bool in_is) { is_pause_but_time_passed_ = in_is; }
void game_info_mgr::set_game_speed(float in_speed) { game_speed_ = in_speed; }
void game_info_mgr::game_speed_refresh() {}
void game_info_mgr::game_speed_reset() { set_game_speed(1); }
float game_info_mgr::game_speed_max() const { return GAME_SPEED_MAX_NORMAL; }
float game_info_mgr::game_speed_battle() const { return game_speed_battle_normal(); }
void game_info_mgr::set_game_speed_battle_normal(float in_speed) {
    change(data_.game_speed_battle_normal, in_speed);
}
float game_info_mgr::game_speed_battle_pvp() const { return data_.game_speed_battle_pvp; }
void game_info_mgr::set_game_speed_battle_pvp(float in_speed) {
    change(data_.game_speed_battle_pvp, in_speed);
}
bool game_info_mgr::has_pass_pvp() const { return false; }
float game_info_mgr::convert_game_speed(float in_seconds) const {
    return in_seconds <= 0 ? 0 : game_speed_ <= 0 ? in_seconds : in_seconds / game_speed_;
}
void game_info_mgr::battle_start() {}
void game_info_mgr::battle_end(bool) {}

// ---- who plays

void game_info_mgr::set_uid(std::string_view in_uid) { change(data_.uid, in_uid); }
void game_info_mgr::set_platform_id(std::string_view in_id) { change(data_.platform_id, in_id); }
void game_info_mgr::set_guest_secret(std::string_view in_secret) { change(data_.guest_secret, in_secret); }
void game_info_mgr::set_login_count(int in_count) { change(data_.login_count, in_count); }
bool game_info_mgr::is_tester() const { return false; }
std::string game_info_mgr::device_id() const { return device::id(); }
std::string game_info_mgr::uid_seperate() const { return data_.uid; }

void game_info_mgr::set_nickname(std::string_view in_name) {
    if (change(data_.nickname, in_name)) game_event_mgr::instance().event_nickname_refresh.raise();
}
bool game_info_mgr::is_nickname_default() const {
    return data_.nickname.empty() || data_.nickname == data_.uid;
}
std::string game_info_mgr::name_default() const { return {}; }
std::string game_info_mgr::nickname_view() const {
    return is_nickname_default() ? name_default() : data_.nickname;
}
std::string game_info_mgr::nickname_view_using(std::string_view in_uid, std::string_view in_nickname) const {
    bool is_default = in_nickname.empty() || in_nickname == in_uid || is_uid_format(in_nickname);
    return is_default ? name_default() : std::string(in_nickname);
}
std::string game_info_mgr::str_nickname() const { return nickname_view(); }

bool game_info_mgr::is_uid_format(std::string_view in_text) {
    constexpr size_t UID_LENGTH = 16;
    return (in_text.size() == UID_LENGTH || in_text.size() == UID_LENGTH + 1) &&
           in_text.find_first_not_of("0123456789", in_text.size() - UID_LENGTH) == in_text.npos;
}

// ---- options

void game_info_mgr::set_sound_volume_bgm(float in_volume) { change(data_.sound_volume_bgm, in_volume); }
void game_info_mgr::set_sound_volume_effect(float in_volume) { change(data_.sound_volume_effect, in_volume); }
void game_info_mgr::set_sound_volume_voice(float in_volume) { change(data_.sound_volume_voice, in_volume); }

void game_info_mgr::set_use_effect(bool in_is) {
    if (change(data_.use_effect, in_is)) game_event_mgr::instance().event_effect_use_refresh.raise();
}
void game_info_mgr::set_use_damage(bool in_is) {
    if (change(data_.use_damage, in_is)) game_event_mgr::instance().event_damage_use_refresh.raise();
}
void game_info_mgr::set_use_low_spec(bool in_is) {
    if (change(data_.use_low_spec, in_is)) game_event_mgr::instance().event_low_spec_use_refresh.raise();
}
void game_info_mgr::set_use_sleep_mode(bool in_is) {
    if (change(data_.use_sleep_mode, in_is)) game_event_mgr::instance().event_sleep_mode_use_refresh.raise();
}
void game_info_mgr::set_use_ad_night(bool in_is) { change(data_.use_ad_night, in_is); }
void game_info_mgr::set_lang_type(lang_type_t in_type) { change(data_.lang_type, static_cast<int>(in_type)); }
void game_info_mgr::set_chat_channel(channel in_channel) {
    change(data_.chat_channel, static_cast<int>(in_channel));
}
void game_info_mgr::set_is_chat_hidden(bool in_is) { change(data_.is_chat_hidden, in_is); }
void game_info_mgr::set_tip_fail_visible(bool in_is) { change(data_.tip_fail_visible, in_is); }

// ---- marks that outlive the process

void game_info_mgr::set_did_review_popup_confirm(bool in_did) {
    change(data_.did_review_popup_confirm, in_did);
}
void game_info_mgr::set_pvp_season(int in_season) { change(data_.pvp_season, in_season); }
void game_info_mgr::set_purchase_tier(int in_tier) { change(data_.purchase_tier, in_tier); }
void game_info_mgr::set_package_state_ad(package_show_state in_state) {
    change(data_.package_state_ad, in_state);
}
void game_info_mgr::set_event_take_skin(bool in_did) { change(data_.event_take_skin, in_did); }
void game_info_mgr::set_did_survey(bool in_did) { change(data_.did_survey, in_did); }
void game_info_mgr::set_did_clear_all_beta(bool in_did) { change(data_.did_clear_all_beta, in_did); }
void game_info_mgr::set_chapter_current(int in_chapter) { change(data_.chapter_current, in_chapter); }
void game_info_mgr::set_ab_arm(int in_arm) { change(data_.ab_arm, in_arm); }
void game_info_mgr::set_ab_arm_intro(int in_arm) { change(data_.ab_arm_intro, in_arm); }
void game_info_mgr::set_version_last(std::string_view in_version) {
    if (!in_version.empty()) change(data_.version_last, in_version);
}

// ---- what holds at this moment

bool game_info_mgr::is_process_enable() const { return !is_error_; }

// ---- the lobby's menu

game_info_mgr::part_type game_info_mgr::current_menu_part() const { return current_menu_part_; }
void game_info_mgr::set_current_menu_part(part_type in_part) { current_menu_part_ = in_part; }
bool game_info_mgr::is_menu_enable(part_type, bool) const { return true; }
bool game_info_mgr::is_menu_showing() const { return current_menu_part() != part_type::NONE; }
bool game_info_mgr::is_full_menu_showing() const { return is_part_full(current_menu_part_); }
bool game_info_mgr::is_part_full(part_type in_part) {
    return in_part == part_type::COLLECTION || in_part == part_type::SHOP;
}
