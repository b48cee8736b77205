/*
 * Holds the player's settings in data_ and the running session's state in now_, and passes changes
 * on to the parts of the game that use them. Most setters go through change(), which stores and
 * saves only a differing value and reports it, so that the caller can update a sound manager or
 * raise an event. Speed takes its own path: calc_game_speed() picks a value from the scene and
 * battle, set_game_speed() limits it, and refresh_time_scale() combines it with the pause or slow
 * state and sets the clock. Loaded data replaces data_ as a whole, so it is brought back into
 * range before it is applied.
 */
#include "game/app/game_info_mgr.h"

#include "engine/base/clocks.h"
#include "engine/device/device.h"
#include "engine/ui/scroll_view.h"
#include "game/app/game_enum.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "game/commerce/purchases/iap_info_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/core/numbers/util_math.h"
#include "game/core/text/markup.h"
#include "game/core/text/util_string.h"
#include "game/device/lang/lang_enum.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_bgm_mgr.h"
#include "game/device/sound/sound_effect_mgr.h"
#include "game/device/sound/sound_voice_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/net/session/maintenance_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/social/chat/chat_info_mgr.h"
#include "game/social/chat/chat_mgr.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(game_info_mgr)

void game_info_mgr::saved_data::fields(archive& a) {
    // The strings are the names under which the values are stored, so they must stay as they are
    // for existing saves to be read. A field without a line here is not kept.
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
    // The defaults of saved_data are meant for files that lack a field, so the values a new player
    // should get instead are set one by one below.
    data_ = {};
    data_.use_low_spec = false;
    data_.game_speed_battle_normal = game_enum::GAME_SPEED_BATTLE_DEFAULT;
    data_.game_speed_battle_pvp = game_enum::GAME_SPEED_PVP_DEFAULT;
    data_.tip_fail_visible = true;
    data_.lang_type = lang_mgr::convert_system_to_lang_type();
    // Assigned directly, not through load_chat_channel(), so that no chat reset or channel event
    // happens here.
    data_.chat_channel = ns_chat::chat_mgr::instance().find_channel_using_system();
    now_ = {};
    clocks::set_time_scale(1);
}

// Hands the loaded values to the managers that act on them, since assigning data_ alone doesn't
// reach them. refresh_framerate() gets no argument, so data_ must be complete before this is
// called.
static void apply_options(const game_info_mgr::saved_data& in_data) {
    game_mgr::instance().refresh_framerate();
    ns_sound::sound_bgm_mgr::instance().set_volume(in_data.sound_volume_bgm);
    ns_sound::sound_effect_mgr::instance().set_volume(in_data.sound_volume_effect);
    ns_sound::sound_voice_mgr::instance().set_volume_setting(in_data.sound_volume_voice);
}

bool game_info_mgr::reset() {
    bool was_saved = save_data_interface::reset();
    apply_options(data_);
    return was_saved;
}

void game_info_mgr::reset_daily() {
    set_tip_fail_visible(true);
    // Setting the flag saves only if it was false; this call saves in either case.
    save();
}

game_info_mgr::saved_data game_info_mgr::make_save_data() const {
    // Works on a copy, so the PvP speed is limited to what the player may use now while data_
    // keeps the original choice.
    saved_data data = data_;
    data.game_speed_battle_pvp = game_speed_battle_pvp();
    return data;
}

std::string game_info_mgr::save_to_str() {
    saved_data data = make_save_data();
    data.platform_id.clear();
    data.guest_secret.clear();
    return write_json(data);
}

bool game_info_mgr::load_from_save_data(const saved_data& in_data, bool in_is_from_server) {
    // The old values are kept because the identity and the chat channel are still needed from them
    // below.
    saved_data before = std::exchange(data_, in_data);
    if (in_is_from_server) {  // the device keeps its own identity
        data_.uid = before.uid;
        data_.platform_id = before.platform_id;
        data_.guest_secret = before.guest_secret;
        data_.login_count = before.login_count;
        data_.nickname = before.nickname;
    }
    data_.did_init_event_pvp = false;  // that event has ended
    // Loaded values bypass the setters, so their limits are applied again here: a stored volume of
    // 1.7 becomes 1, and a normal battle speed of 3.9 becomes 2.6.
    for (float* each : {&data_.sound_volume_bgm, &data_.sound_volume_effect, &data_.sound_volume_voice})
        *each = std::clamp(*each, 0.0f, 1.0f);
    data_.game_speed_battle_normal =
        std::clamp(data_.game_speed_battle_normal, game_enum::GAME_SPEED_MIN, GAME_SPEED_MAX_NORMAL);
    data_.game_speed_battle_pvp = snap_game_speed_pvp(data_.game_speed_battle_pvp);
    // NONE, END and anything outside them can't be used as a language, so the device's language
    // takes their place.
    if (data_.lang_type <= lang_enum::lang_type::NONE || data_.lang_type >= lang_enum::lang_type::END)
        data_.lang_type = lang_mgr::convert_system_to_lang_type();
    // The old channel is put back first because load_chat_channel() compares the new one with
    // data_. With the loaded channel already in place it would see no difference, and the chat
    // would be neither reset nor told.
    data_.chat_channel = before.chat_channel;
    load_chat_channel(in_data.chat_channel);

    apply_options(data_);
    return true;
}

// Compares before it assigns, so setting the same value again costs no save and, through the false
// result, no event. The value may differ in type from the field, as with a string_view given for a
// string. Being private, the template can be defined here, next to its callers.
template <class T, class Given>
bool game_info_mgr::change(T& inout_field, const Given& in_value) {
    if (inout_field == in_value) return false;
    inout_field = in_value;
    save();
    return true;
}

// ---- speed

void game_info_mgr::refresh_time_scale() {
    // Slow motion replaces the game speed instead of scaling it: at a speed of 2.6 the clock runs
    // at 0.2, not at 0.52. now_.game_speed stays untouched, so returning to NORMAL brings it back.
    float speed = is_pause() ? 0 : now_.state == game_state::SLOW ? SPEED_SLOW : now_.game_speed;
    // The limit depends on the current scene, so a speed that was valid when set can exceed it
    // later: 4 is allowed in PvP, but after a change to another scene the limit is 2.6. Only the
    // clock gets the default then; now_.game_speed keeps its value.
    if (speed > game_speed_max()) {
        ns_log::log_connect_mgr::instance().debug_log(format_text("game_speed exception. speed {}", speed));
        speed = game_enum::GAME_SPEED_BATTLE_DEFAULT;
    }
    clocks::set_time_scale(speed);
    game_event_mgr::instance().event_game_speed_refresh.raise();
}

void game_info_mgr::set_current_state(game_state in_state) {
    // The state being left is remembered on each call, even if the new state is the same.
    now_.state_before = std::exchange(now_.state, in_state);
}

void game_info_mgr::change_state(game_state in_state) {
    set_current_state(in_state);
    refresh_time_scale();
}

void game_info_mgr::set_is_pause(bool in_is) {
    // Pausing twice must not reach change_state(): it would record PAUSE as the previous state,
    // and unpausing would then restore the pause.
    if (in_is == is_pause()) return;
    if (in_is) {
        ns_camera::camera_shake_mgr::instance().stop_shake_all();
        change_state(game_state::PAUSE);
    } else if (!is_error()) {
        change_state(now_.state_before);
    }
}

void game_info_mgr::set_is_slow(bool in_is) {
    bool is_slow = now_.state == game_state::SLOW;
    // Passing false during a pause changes nothing, because the state is then PAUSE and not SLOW.
    if (in_is != is_slow) change_state(in_is ? game_state::SLOW : game_state::NORMAL);
}

void game_info_mgr::set_is_pause_but_time_passed(bool in_is) {
    now_.is_pause_but_time_passed = in_is;
    // calc_game_speed() reads the flag, so the speed is worked out again: a running battle drops
    // to the default battle speed while the flag is set and returns to the player's choice
    // afterwards.
    game_speed_refresh();
}

void game_info_mgr::set_game_speed(float in_speed) {
    // A request beyond the scene's limit is reduced, not refused: 5.2 outside PvP becomes 2.6.
    float speed = std::clamp(in_speed, game_enum::GAME_SPEED_MIN, game_speed_max());
    if (util_math::approximately(speed, now_.game_speed)) {
        // Listeners are told even if the speed is unchanged. Otherwise refresh_time_scale() raises
        // the same event, so each call raises it once.
        game_event_mgr::instance().event_game_speed_refresh.raise();
        return;
    }
    now_.game_speed = speed;
    // During a pause or slow motion the new speed is only remembered; the clock takes it up when
    // the state returns to NORMAL.
    refresh_time_scale();
}

float game_info_mgr::calc_game_speed() const {
    // The lobby is checked first, so neither a battle nor the player's choice affects the speed
    // there.
    if (ns_scene::scene_mgr::instance().is_current_scene_lobby()) return game_enum::GAME_SPEED_1X;
    bool is_fighting =
        !now_.is_pause_but_time_passed && ns_battle::battle_info_mgr::instance().is_battle_ing();
    return is_fighting ? game_speed_battle() : game_enum::GAME_SPEED_BATTLE_DEFAULT;
}

void game_info_mgr::game_speed_refresh() { set_game_speed(calc_game_speed()); }

void game_info_mgr::game_speed_reset() { set_game_speed(game_enum::GAME_SPEED_1X); }

float game_info_mgr::game_speed_max() const {
    return ns_scene::scene_mgr::instance().is_current_scene_pvp() ? GAME_SPEED_MAX_PVP
                                                                  : GAME_SPEED_MAX_NORMAL;
}

float game_info_mgr::game_speed_battle() const {
    auto& scenes = ns_scene::scene_mgr::instance();
    if (scenes.is_current_scene_intro_all()) return game_enum::GAME_SPEED_BATTLE_DEFAULT;
    return scenes.is_current_scene_pvp() ? game_speed_battle_pvp() : game_speed_battle_normal();
}

void game_info_mgr::set_game_speed_battle_normal(float in_speed) {
    // Stores the choice without touching the running speed, which follows at the next
    // game_speed_refresh().
    data_.game_speed_battle_normal = std::clamp(in_speed, game_enum::GAME_SPEED_MIN, GAME_SPEED_MAX_NORMAL);
    save();
}

// PvP has just two speeds. Anything below the pass speed, however close, falls back to the default
// one.
float game_info_mgr::snap_game_speed_pvp(float in_speed) {
    return in_speed >= game_enum::GAME_SPEED_PVP_PASS ? game_enum::GAME_SPEED_PVP_PASS
                                                      : game_enum::GAME_SPEED_PVP_DEFAULT;
}

float game_info_mgr::game_speed_battle_pvp() const {
    // Without the pass the stored choice is capped on reading but not overwritten, so it applies
    // again once the pass is there.
    return has_pass_pvp() ? data_.game_speed_battle_pvp
                          : std::min(data_.game_speed_battle_pvp, game_enum::GAME_SPEED_PVP_DEFAULT);
}

void game_info_mgr::set_game_speed_battle_pvp(float in_speed) {
    data_.game_speed_battle_pvp = snap_game_speed_pvp(in_speed);
    save();
}

bool game_info_mgr::has_pass_pvp() const { return ns_iap::iap_info_mgr::instance().has_pass_pvp(); }

float game_info_mgr::convert_game_speed(float in_speed) const {
    // Dividing by the game speed cancels the clock's factor: at speed 2.6, a wanted pace of 1
    // gives about 0.385, and 0.385 times 2.6 is 1 again. Zero and negative input give 0. Pause and
    // slow motion are not cancelled, as only now_.game_speed is used.
    return in_speed <= 0 ? 0 : in_speed / now_.game_speed;
}

void game_info_mgr::battle_start() {
    // The mode is set before the refresh, which asks the same manager whether a battle is going
    // on.
    ns_battle::battle_info_mgr::instance().set_battle_mode(ns_battle::battle_enum::battle_mode::NORMAL);
    game_speed_refresh();
}

void game_info_mgr::battle_end(bool in_need_process_after) {
    game_speed_reset();
    ns_camera::camera_mgr::instance().reset_attack_zoom();
    ns_battle::battle_mgr::instance().battle_end();
    ns_battle::battle_info_mgr::instance().set_battle_mode(ns_battle::battle_enum::battle_mode::NONE);
    // The speed was reset above, so if the battle ends during a pause, leaving the pause already
    // applies the 1x speed. After an error the pause remains.
    set_is_pause(false);
    if (!in_need_process_after) return;

    auto& hub = game_event_mgr::instance();
    hub.event_reset_ingame_info.raise(true);
    hub.event_game_state_set.raise(game_enum::state::IDLE);
    // After the last blow, the backpack stays until the result covers it.
    if (!ns_battle::battle_info_mgr::instance().is_showing_last_blow())
        ns_inventory::inventory_mgr::instance().event_inven_hud_visible.raise(
            false, false, ns_team::team_enum::team_type::NONE);
    hub.event_bgm_set.raise();
}

// ---- identity

void game_info_mgr::set_uid(std::string_view in_uid) { change(data_.uid, in_uid); }
void game_info_mgr::set_platform_id(std::string_view in_id) { change(data_.platform_id, in_id); }
void game_info_mgr::set_guest_secret(std::string_view in_secret) { change(data_.guest_secret, in_secret); }
void game_info_mgr::set_login_count(int in_count) { change(data_.login_count, in_count); }

// Clears the fields directly so that one save covers them all. Afterwards is_guest() and
// is_new_user() are both true, and -1 marks both login counts as unknown.
void game_info_mgr::reset_user_info() {
    data_.uid.clear();
    data_.platform_id.clear();
    data_.guest_secret.clear();
    data_.nickname.clear();
    data_.login_count = -1;
    now_.platform_id_new.clear();
    now_.login_count_from_server = -1;
    now_.iap_value = 0;
    save();
}

bool game_info_mgr::is_tester() const { return ns_maintenance::maintenance_mgr::instance().is_master(); }
std::string game_info_mgr::device_id() const { return device::id(); }
std::string game_info_mgr::uid_seperate() const { return util_string::str_uid_seperate(data_.uid); }

void game_info_mgr::set_nickname(std::string_view in_name) {
    if (change(data_.nickname, in_name)) game_event_mgr::instance().event_nickname_refresh.raise();
}

bool game_info_mgr::is_nickname_default() const {
    // is_me() compares with the uid, so this catches a nickname that is merely the player's own
    // uid.
    return data_.nickname.empty() || is_me(data_.nickname) ||
           !ns_record::record_info_mgr::instance().did_nickname_change();
}

std::string game_info_mgr::name_default() const { return lang_mgr::instance().get_text("TAVI"); }
std::string game_info_mgr::nickname_view() const {
    return is_nickname_default() ? name_default() : data_.nickname;
}

std::string game_info_mgr::nickname_view_using(std::string_view in_uid, std::string_view in_nickname) const {
    // For other players there is no record of a name change to ask, so a name that looks like a
    // uid counts as default too, even if it isn't the given one.
    bool is_default = in_nickname.empty() || in_nickname == in_uid || is_uid_format(in_nickname);
    return is_default ? name_default() : std::string(in_nickname);
}

std::string game_info_mgr::str_nickname() const {
    return str_label(lang_mgr::instance().get_text("NICKNAME"), nickname_view());
}

bool game_info_mgr::is_uid_format(std::string_view in_text) {
    // With 17 characters the search starts at index 1, so "A1234567890123456" passes and its first
    // character may be anything. The length is tested first because subtracting 16 from a shorter
    // size would wrap around.
    constexpr size_t UID_LENGTH = 16;  // some have a letter prefix
    return (in_text.size() == UID_LENGTH || in_text.size() == UID_LENGTH + 1) &&
           in_text.find_first_not_of("0123456789", in_text.size() - UID_LENGTH) == in_text.npos;
}

// ---- options

bool game_info_mgr::change_volume(float& inout_volume, float in_volume) {
    float volume = std::clamp(in_volume, 0.0f, 1.0f);
    // The tolerant comparison keeps tiny differences from causing a save. Clamping comes first, so
    // 1.3 counts as unchanged when the volume is already 1.
    return !util_math::approximately(inout_volume, volume) && change(inout_volume, volume);
}

void game_info_mgr::set_sound_volume_bgm(float in_volume) {
    if (change_volume(data_.sound_volume_bgm, in_volume))
        ns_sound::sound_bgm_mgr::instance().set_volume(data_.sound_volume_bgm);
}
void game_info_mgr::set_sound_volume_effect(float in_volume) {
    if (change_volume(data_.sound_volume_effect, in_volume))
        ns_sound::sound_effect_mgr::instance().set_volume(data_.sound_volume_effect);
}
void game_info_mgr::set_sound_volume_voice(float in_volume) {
    if (change_volume(data_.sound_volume_voice, in_volume))
        ns_sound::sound_voice_mgr::instance().set_volume_setting(data_.sound_volume_voice);
}

void game_info_mgr::set_use_effect(bool in_is) {
    if (change(data_.use_effect, in_is)) game_event_mgr::instance().event_effect_use_refresh.raise();
}
void game_info_mgr::set_use_damage(bool in_is) {
    if (change(data_.use_damage, in_is)) game_event_mgr::instance().event_damage_use_refresh.raise();
}
void game_info_mgr::set_use_low_spec(bool in_is) {
    if (!change(data_.use_low_spec, in_is)) return;
    game_mgr::instance().refresh_framerate();
    game_event_mgr::instance().event_low_spec_use_refresh.raise();
}
void game_info_mgr::set_use_sleep_mode(bool in_is) {
    if (change(data_.use_sleep_mode, in_is)) game_event_mgr::instance().event_sleep_mode_use_refresh.raise();
}
void game_info_mgr::set_tip_fail_visible(bool in_is) { change(data_.tip_fail_visible, in_is); }

void game_info_mgr::set_lang_type(lang_enum::lang_type in_type) {
    // NONE is resolved before it is stored, so the save holds the actual language and doesn't
    // follow a later change of the device's setting.
    change(data_.lang_type,
           in_type == lang_enum::lang_type::NONE ? lang_mgr::convert_system_to_lang_type() : in_type);
}

void game_info_mgr::set_chat_channel(channel in_channel) {
    if (load_chat_channel(in_channel)) save();
}

// Switches the channel without saving, so that loading can use it too; set_chat_channel() saves
// when this returns true. A stored NONE never counts as unchanged, so a first channel is always
// set up.
bool game_info_mgr::load_chat_channel(channel in_channel) {
    if (data_.chat_channel != channel::NONE && data_.chat_channel == in_channel) return false;
    auto& chat = ns_chat::chat_mgr::instance();
    data_.chat_channel = in_channel == channel::NONE ? chat.find_channel_using_system() : in_channel;
    // The chat's data is reset before the event, so listeners don't find the old channel's
    // content.
    ns_chat::chat_info_mgr::instance().reset();
    chat.event_channel_set.raise();
    return true;
}

void game_info_mgr::set_is_chat_hidden(bool in_is) {
    if (change(data_.is_chat_hidden, in_is)) ns_chat::chat_mgr::instance().event_hidden_refresh.raise();
}

// ---- saved flags

void game_info_mgr::set_did_review_popup_confirm(bool in_did) {
    change(data_.did_review_popup_confirm, in_did);
}
void game_info_mgr::set_pvp_season(int in_season) { change(data_.pvp_season, in_season); }
void game_info_mgr::set_purchase_tier(int in_tier) { change(data_.purchase_tier, in_tier); }
void game_info_mgr::set_package_state_ad(package_show_state in_state) {
    if (change(data_.package_state_ad, in_state))
        ns_iap::iap_mgr::instance().event_package_show_state_refresh.raise();
}
void game_info_mgr::set_event_take_skin(bool in_did) { change(data_.event_take_skin, in_did); }
void game_info_mgr::set_did_survey(bool in_did) { change(data_.did_survey, in_did); }
void game_info_mgr::set_did_clear_all_beta(bool in_did) { change(data_.did_clear_all_beta, in_did); }
void game_info_mgr::set_chapter_current(int in_chapter) { change(data_.chapter_current, in_chapter); }
void game_info_mgr::set_version_last(std::string_view in_version) {
    // An empty version is ignored, so it can't erase the last known one.
    if (!in_version.empty()) change(data_.version_last, in_version);
}
void game_info_mgr::set_ab_arm(int in_arm) { change(data_.ab_arm, in_arm); }
void game_info_mgr::set_ab_arm_intro(int in_arm) { change(data_.ab_arm_intro, in_arm); }

// ---- transient state

bool game_info_mgr::is_process_enable() const {
    return !is_error() && !ns_scene::scene_mgr::instance().is_changing() &&
           !game_mgr::instance().did_quit() && !ns_network::session::instance().is_reset_ing();
}

// Either source is enough: the flag set by other code, or a scroll view that is being dragged.
bool game_info_mgr::is_scrolling() const { return now_.is_scrolling || scroll_view::is_any_dragged(); }

// ---- the lobby's menu

game_info_mgr::part_type game_info_mgr::current_menu_part() const {
    return ns_scene::scene_mgr::instance().is_current_scene_lobby() ? now_.menu_part : part_type::NONE;
}

void game_info_mgr::set_current_menu_part(part_type in_part) {
    // Stored even outside the lobby, where current_menu_part() hides it, so the lobby shows this
    // part when it is entered. Listeners of the event below already read the new part.
    now_.menu_part = in_part;
    if (!ns_scene::scene_mgr::instance().is_current_scene_lobby()) return;
    game_event_mgr::instance().event_part_menu_changed.raise();
    if (is_part_full(in_part)) game_event_mgr::instance().event_menu_visible.raise_forced(false, false);
}

bool game_info_mgr::is_menu_enable(part_type in_part, bool in_need_notice) const {
    using content = ns_contents_unlock::contents_unlock_enum::index;
    auto is_open = [](content in_index, bool in_need_notice) {
        return ns_contents_unlock::contents_unlock_mgr::instance().check_use_enable(in_index, in_need_notice);
    };
    switch (in_part) {
        case part_type::WORKSHOP: return is_open(content::MENU_WORKSHOP, in_need_notice);
        case part_type::SOLDIER: return is_open(content::MENU_SOLDIER, in_need_notice);
        case part_type::COLLECTION:  // either of its two pages unlocks it
            // The first check is silent and only the second may give a notice. So the player sees
            // none if the first page is open, and at most one if both are locked; the shop works
            // the same way.
            return is_open(content::COLLECTION_BACKPACK_CARD, false) ||
                   is_open(content::COLLECTION_TALENT, in_need_notice);
        case part_type::SHOP:
            return is_open(content::MENU_SHOP, false) || is_open(content::PICK_SOLDIER, in_need_notice);
        case part_type::NONE: return true;
    }
    // Reached only by a value that has no case above; such a part counts as open.
    return true;
}

bool game_info_mgr::is_menu_showing() const { return current_menu_part() != part_type::NONE; }

bool game_info_mgr::is_full_menu_showing() const {
    // A popup on the full layer counts as well, even outside the lobby.
    return is_part_full(current_menu_part()) ||
           ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::layer::POPUP_FULL);
}

bool game_info_mgr::is_part_full(part_type in_part) {
    // This choice also decides when the menu is hidden, so adding a part here changes both.
    return in_part == part_type::COLLECTION || in_part == part_type::SHOP;
}
