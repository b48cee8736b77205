/*
 * Runs the popup in which a player types a new name, sees whether it can be had, and confirms the
 * change. Typing leads through a short timer to a session query, whose answer comes back as
 * event_nickname_exist and shows one of the result texts. A click or Enter leads through a
 * confirmation popup to onNicknameChange, which sends the request. From then on did_click blocks
 * further input until event_click_reset clears it.
 */
#include "game/net/nickname_change_popup.h"

#include "engine/input/input.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/text_field.h"
#include "game/app/game_enum.h"
#include "game/app/game_event_mgr.h"
#include "game/core/markup.h"
#include "game/core/parts.h"
#include "game/core/timer_helper.h"
#include "game/device/lang_keys.h"
#include "game/device/lang_mgr.h"
#include "game/device/nickname_mgr.h"
#include "game/economy/goods_mgr.h"
#include "game/economy/reward_data.h"
#include "game/net/session.h"
#include "game/save/record_info_mgr.h"
#include "game/ui/btn_buy.h"
#include "game/ui/popup_mgr.h"

using ns_network::session;
using ns_nickname::nickname_mgr;
using ns_timer::timer_enum;
using ns_timer::timer_helper;

namespace ns_account {

REGISTER_COMPONENT(ns_account::nickname_change_popup);

namespace {
// The cost button and the check before sending both take the price from here, so the price shown
// and the one checked agree.
ns_reward::reward_data nickname_change_cost() {
    return {ns_reward::reward_enum::type::GOODS, static_cast<int>(ns_goods::goods_enum::goods_type::RUBY),
            game_enum::NICKNAME_CHANGE_COST};
}
}  // namespace

void nickname_change_popup::bind(binder& b) {
    popup::bind(b);
    b.part("input_nickname", input_nickname_);
    b.part("txt_warning", game_obj_txt_warning_);
    b.part("txt_enable", game_obj_txt_enable_);
    b.part("txt_forbidden", txt_forbidden_);
    b.part("btn_change_free", game_obj_btn_change_free_);
    b.part("btn_change_cost", btn_change_cost_);
    b.action("onInputNickname", &nickname_change_popup::onInputNickname);
    b.action("onChangeClick", &nickname_change_popup::onChangeClick);
}

void nickname_change_popup::listen() {
    on(session::instance().event_nickname_exist, &nickname_change_popup::onNicknameExist);
    on(game_event_mgr::instance().event_click_reset, [this] { set_did_click(false); });
}

bool nickname_change_popup::set_info(const args&) {
    hide_texts();
    bool costs = ns_record::record_info_mgr::instance().did_nickname_change();
    set_visible_obj(game_obj_btn_change_free_, !costs);
    // The cost button is filled in only when the change costs something, and stays hidden if its
    // set_info fails.
    set_visible_obj(btn_change_cost_,
                    costs && btn_change_cost_ && btn_change_cost_->set_info(nickname_change_cost()));
    return true;
}

void nickname_change_popup::update() {
    // While a change is being processed, Enter must not open another confirmation.
    if (did_click() || !input_nickname_) return;
    if (is_enter_released()) onChangeClick();
    if (input::is_released("tab")) input_nickname_->focus();
}

// ---- whether the name can be had; the server is asked once the player stops typing

void nickname_change_popup::onInputNickname() {
    constexpr float PAUSE = 0.5f;
    hide_texts();
    // Dropping the pending timer makes each edit restart the wait: edits at 0 and 0.3 seconds lead
    // to one query, at 0.8. It comes before the check, so that an edit to a disallowed name also
    // cancels the query for the earlier text.
    timer_helper::instance().remove_items(timer_enum::type::NICKNAME_EXIST_TO_SERVER);
    if (check_exception_input()) return;
    timer_helper::instance().start_using_sec(
        timer_enum::type::NICKNAME_EXIST_TO_SERVER, PAUSE, true, *this, [this] { onNicknameExistCheck(); },
        true);
}

void nickname_change_popup::onNicknameExistCheck() {
    if (!check_exception_input()) session::instance().nickname_exist(input_nickname_->text());
}

void nickname_change_popup::onNicknameExist(bool in_is_exist) {
    hide_texts();
    // A text that fails the local check shows no server result, even if the answer says that the
    // name is free.
    if (check_exception_input()) return;
    set_visible_obj(in_is_exist ? game_obj_txt_warning_ : game_obj_txt_enable_, true);
}

bool nickname_change_popup::check_exception_input() {
    std::string forbidden;
    auto found = nickname_mgr::check_exception(input_nickname_->text(), forbidden);
    // Only a forbidden word gets a message here; a name that fails for another reason returns true
    // with no text shown.
    if (!forbidden.empty()) {
        set_text(txt_forbidden_, fill(lang_mgr::instance().get_text(lang_enum::NICKNAME_ERROR_FORBIDDEN),
                                      label::plain(forbidden)));
        set_visible_obj(txt_forbidden_, true);
    }
    return found != ns_nickname::nickname_enum::CHECK_RESULT::SUCC;
}

void nickname_change_popup::hide_texts() {
    set_visible_obj(game_obj_txt_warning_, false);
    set_visible_obj(game_obj_txt_enable_, false);
    set_visible_obj(txt_forbidden_, false);
}

// ---- the change

void nickname_change_popup::onChangeClick() {
    if (!input_nickname_ || !nickname_mgr::check_enable(input_nickname_->text())) return;
    auto& lang = lang_mgr::instance();
    auto name = str_color(label::plain(input_nickname_->text()), game_enum::STR_COLOR_STAT_EMPHASIS);
    ns_popup::popup_mgr::instance().show_common_confirm_popup(
        lang.get_text(lang_enum::NICKNAME),
        fill("{0}\n\n{1}", lang.get_text(lang_enum::NICKNAME_CHANGE_CONFIRM), name), *this,
        [this] { onNicknameChange(); }, {}, lang.get_text(lang_enum::CONFIRM));
}

void nickname_change_popup::onNicknameChange() {
    // Guards against a second confirmation while a request is already under way.
    if (did_click()) return;
    // The first change skips the goods check, because && stops at did_nickname_change.
    if (ns_record::record_info_mgr::instance().did_nickname_change() &&
        !ns_goods::goods_mgr::instance().has_goods(nickname_change_cost(), true))
        return;
    // The block is set only if the session took the request; otherwise the player can try again at
    // once.
    if (session::instance().nickname_change(input_nickname_->text())) set_did_click(true);
}

}  // namespace ns_account
