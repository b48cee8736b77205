/*
 * Turns requests for popups into open ones and keeps the order in which the back key reaches them.
 * show puts a request into to_open_; a single routine takes it out in a later frame, once nothing
 * holds it back, and open builds the popup from its template. A destroyed popup leaves a null
 * reference in open_, which lookups skip and remove_item and reset sweep out. The common questions
 * come in through ask, which ties their callbacks to an owner and then uses the same queue.
 */
#include "game/ui/popups/popup_mgr.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "engine/base/log.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/app/scenes/loading_helper.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/dialog_abstract.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/util_popup_info.h"

using ns_loading::loading_helper;
using ns_notice::notice_mgr;

CREATE_MANAGER(ns_popup::popup_mgr)

namespace ns_popup {

namespace {

// An empty one for anything but a common popup.
question question_in(const args& in_args) {
    // The empty question has no text, so is_mere_message is false for it and a loading cover
    // doesn't hold up an ordinary window.
    return in_args.holds<question>(0) ? convert_to_type<question>(in_args, 0) : question();
}

// POPUP_REWARD is drawn over POPUP_TOP.
popup_enum::layer depth(popup_enum::layer in_layer) {
    using enum popup_enum::layer;
    // The two trade numbers so that layers compare in drawing order: POPUP (6), POPUP_TOP (7),
    // POPUP_REWARD (8), POPUP_COMMON (9).
    if (in_layer == POPUP_REWARD) return POPUP_TOP;
    return in_layer == POPUP_TOP ? POPUP_REWARD : in_layer;
}

// A window asked for just before a story waits for its end: the story's mask would keep it open over the
// scene.
bool is_below_story(popup_enum::index in_index) {
    // This goes by the index's default layer, even when the request names another.
    return util_popup_info::get_layer(in_index) < popup_enum::layer::POPUP_COMMON &&
           ns_tutorial::tutorial_mgr::instance().is_playing_story();
}

// A result leaves time to see the blow that it follows.
bool is_early_result(popup_enum::index in_index) {
    return util_popup_info::get_layer(in_index) == popup_enum::layer::RESULT &&
           ns_battle::battle_info_mgr::instance().is_showing_last_blow();
}

}  // namespace

// ---- opening

bool popup_mgr::show(index in_index, args in_args, layer in_layer) {
    ns_tutorial::tutorial_mgr::instance().check_popup_block_shop_tuto(in_index);
    // open dereferences the entry for this index without a check and relies on this one.
    if (!util_popup_info::get_item(in_index)) return false;
    to_open_.push_back({in_index, std::move(in_args), in_layer, clocks::frame()});
    // The routine ends when the queue is empty and is started again here; while it runs, it finds
    // the new request by itself.
    if (!opening_.is_running()) opening_ = start(open_in_turn());
    return true;
}

routine popup_mgr::open_in_turn() {
    // Requests that have to wait are passed over, so they don't block younger ones. The frame test
    // keeps a request from opening in the frame that made it, even if open itself led to it.
    const auto find_next = [this] {
        return std::ranges::find_if(to_open_, [this](auto& each) {
            return each.asked_in < clocks::frame() && !must_wait(each) && !is_below_story(each.what) &&
                   !is_early_result(each.what);
        });
    };
    while (!to_open_.empty()) {
        co_await next_frame();
        // The search starts afresh after each opening: open can change to_open_, which invalidates
        // the iterator, and a question that has just opened makes the next one wait.
        for (auto next = find_next(); next != to_open_.end(); next = find_next()) {
            const request taken = std::move(*next);
            to_open_.erase(next);
            open(taken);
        }
    }
}

// A question or message waits until the one before it is closed. A mere message also waits behind a loading
// cover, where a scene would take it away unread.
bool popup_mgr::must_wait(const request& in_request) const {
    const auto asked = question_in(in_request.opened_with);
    // The same title and text needn't wait: open hands them to the popup that already shows them.
    if (const auto* there = dynamic_cast<const dialog_abstract*>(get_item(in_request.what)))
        return !asked.is_same(there->asked());
    return asked.is_mere_message() && loading_helper::instance().is_covering();
}

void popup_mgr::open(const request& in_request) {
    const popup_info& info = *util_popup_info::get_item(in_request.what);
    if (popup* there = get_item(in_request.what)) {
        if (there->set_info(in_request.opened_with)) {
            there->show(false);
            return;
        }
        log_error("popup", "{} rejected its arguments and will be recreated", info.path);
        there->hide(false);
        // If hide has already destroyed it, this finds nothing. Either way the index has to be
        // free before a new popup is made below, as get_item returns the first match.
        remove_item(in_request.what);
    }
    const layer where = in_request.where == layer::NONE ? find_layer(info) : in_request.where;
    node* parent = get_layer(where);
    // Without the layer or the template, `made` stays null and the request is dropped, as it has
    // already left the queue.
    const prefab* found = parent ? prefab::find(info.path) : nullptr;
    node* made = found ? found->make(*parent) : nullptr;
    if (!made) return;
    // For a path without a slash, npos + 1 wraps to 0 and the whole path becomes the name.
    made->set_name(found->path().substr(found->path().rfind('/') + 1));  // "common_popup"
    auto* screen = made->get<popup>();
    if (!screen) log_error("popup", "{} is not a popup", info.path);
    // While set_info runs, the popup has no index yet and isn't in open_, so get_item can't return
    // it.
    if (!screen || !screen->set_info(in_request.opened_with)) {
        if (screen) screen->hide(false);
        return made->destroy();
    }
    // The layer must be set before add_to_back_key_order compares it. That also reads
    // is_hide_using_back_btn, and a later change of the flag doesn't move the popup until
    // move_to_top.
    screen->set_base_info(in_request.what, where);
    screen->show(true);
    add_to_back_key_order(*screen);
    if (info.is_real_popup()) notice_mgr::instance().screen_changed();
    // This must follow add_to_back_key_order, since must_wait finds the new popup through open_.
    // With question A now open, a second A is dropped and a queued B stays.
    reset_loading(in_request.what);  // it may have been asked for twice at once
}

// The back key closes what was opened last. But a window that refuses the key comes after those that cover
// it, and so does a run's result, which would vanish unread.
void popup_mgr::add_to_back_key_order(popup& in_popup) {
    const auto covers = [&](auto& each) { return each && depth(each->layer()) > depth(in_popup.layer()); };
    const bool takes_key = in_popup.is_hide_using_back_btn() && in_popup.layer() != layer::RESULT;
    // With windows open in POPUP and then POPUP_COMMON, one in POPUP_TOP that refuses the key goes
    // between them. If nothing covers it, find_if gives the end and it comes last as well.
    open_.insert(takes_key ? open_.end() : std::ranges::find_if(open_, covers), &in_popup);
}

// Pages keep their layer. A dialog opens over whatever the player was using, so that it can be read and
// closed.
popup_enum::layer popup_mgr::find_layer(const popup_info& in_info) const {
    layer found = in_info.layer;
    if (found < layer::POPUP_FULL || found >= layer::NOTICE) return found;
    for (auto& each : open_) {
        const bool is_used = each && each->state() != popup_enum::state::HIDING &&
                             each->layer() < layer::NOTICE &&
                             util_popup_info::is_real_popup(each->popup_index());
        // Plain numbers would fail here: with windows in POPUP_TOP and POPUP_REWARD, a dialog must
        // go to POPUP_REWARD, the one drawn on top, though its number is lower.
        if (is_used && depth(each->layer()) > depth(found)) found = each->layer();
    }
    return found;
}

// ---- closing

bool popup_mgr::hide(index in_index, bool in_use_tween, bool in_use_esc) {
    // This comes first because an open dialog protects the questions queued behind it; once it is
    // gone, they would be dropped too. Cancelling a request alone still gives false.
    reset_loading(in_index);
    popup* there = get_item(in_index);
    return there && there->hide(in_use_tween, in_use_esc);
}

// Filters a copy of the open indices, as closing changes open_. Requests for popups that aren't
// open stay queued.
bool popup_mgr::hide_all(bool in_is_only_real_popup, bool in_is_only_showing_index, index in_except_index) {
    std::vector<index> closed = index_list();
    std::erase_if(closed, [=](index each) {
        auto* info = util_popup_info::get_item(each);
        return each == in_except_index || (in_is_only_real_popup && !info->is_real_popup()) ||
               (in_is_only_showing_index && !info->is_showing_index_list_add_enable());
    });
    return hide_all(closed);
}

// True means that the list wasn't empty, not that something closed. An index that is no longer
// open is passed over.
bool popup_mgr::hide_all(const std::vector<index>& in_indices) {
    for (index each : in_indices) hide(each);
    return !in_indices.empty();
}

bool popup_mgr::remove_item(index in_index) {
    popup* there = get_item(in_index);
    if (!there) return false;
    // Don't use `there` after this line. Its reference in open_ is null from here on, which is how
    // the sweep finds it.
    there->body().destroy();
    std::erase_if(open_, [](auto& each) { return !each; });
    if (util_popup_info::is_real_popup(in_index)) notice_mgr::instance().screen_changed();
    return true;
}

void popup_mgr::reset() {
    // An ordinary window counts as an empty question, which is no message, so windows are dropped
    // together with the questions that have callbacks.
    std::erase_if(to_open_, [](auto& each) { return !question_in(each.opened_with).is_mere_message(); });
    std::erase_if(open_, [](auto& each) { return !each; });
}

// ---- queries

popup* popup_mgr::get_item(index in_index) const {
    for (auto& each : open_) {
        if (each && each->popup_index() == in_index) return each.get();
    }
    return nullptr;
}

std::vector<popup_enum::index> popup_mgr::index_list() const {
    std::vector<index> found;
    for (auto& each : open_) {
        if (each) found.push_back(each->popup_index());
    }
    return found;
}

node* popup_mgr::get_layer(layer in_layer) const {
    bool has_popups = in_layer > layer::HUD && in_layer < layer::END;
    return has_popups ? scenes::find_by_tag(name_of(in_layer)) : nullptr;
}

node* popup_mgr::get_layer(index in_index) const { return get_layer(util_popup_info::get_layer(in_index)); }

// Asks the scene's node instead of open_, so any child of the layer counts.
bool popup_mgr::is_show(layer in_layer) const {
    node* parent = get_layer(in_layer);
    return parent && !parent->children().empty();
}

bool popup_mgr::is_loading(index in_index) const {
    return std::ranges::count(to_open_, in_index, &request::what) > 0;
}

// Unlike is_loading, this leaves out requests that wait for another question, a loading cover or a
// story's end. A result held back by is_early_result still counts.
bool popup_mgr::is_opening() const {
    return std::ranges::any_of(to_open_, [this](auto& each) {
        return util_popup_info::is_real_popup(each.what) && !must_wait(each) && !is_below_story(each.what);
    });
}

bool popup_mgr::reset_loading(index in_index) {
    return std::erase_if(to_open_, [&](auto& each) { return each.what == in_index && !must_wait(each); }) > 0;
}

bool popup_mgr::is_hide_using_back_btn(index in_index) const {
    popup* there = get_item(in_index);
    return there && there->is_hide_using_back_btn();
}

bool popup_mgr::is_hide_enable_when_click(index in_index) const {
    popup* there = get_item(in_index);
    return there && there->is_hide_when_click_dark_layer();
}

bool popup_mgr::is_show_hud_hide_popup(index in_except_index) const {
    return std::ranges::any_of(open_, [=](auto& each) {
        return each && each->popup_index() != in_except_index && each->is_hud_hide();
    });
}

bool popup_mgr::is_show_anything() const {
    return std::ranges::any_of(index_list(), util_popup_info::is_real_popup);
}

bool popup_mgr::is_show_anything_except(const std::vector<index>& in_indices) const {
    return std::ranges::any_of(index_list(), [&](index each) {
        return util_popup_info::is_showing_index_list_add_enable(each) &&
               !std::ranges::count(in_indices, each);
    });
}

bool popup_mgr::is_front_popup_exist(index in_index) const {
    // is_show also guards back(), which needs a list that isn't empty.
    return is_show(in_index) && index_list().back() != in_index;
}

bool popup_mgr::is_below_dialog(index in_index) const {
    const auto open = index_list();
    // For an index that isn't open, find gives the end, so the range is empty and the answer is
    // false.
    return std::any_of(std::ranges::find(open, in_index), open.end(), [this](index each) {
        return util_popup_info::get_item(each)->what == popup_info::kind::NO_BACK_KEY &&
               get_item(each)->layer() >= layer::POPUP_FULL;
    });
}

bool popup_mgr::is_result_popup_showing() const {
    return is_show(index::DUNGEON_DAY_RESULT) || is_show(index::PVP_RESULT_BATTLE) ||
           is_show(index::PVP_RESULT);
}

popup_enum::index popup_mgr::last_showing_index() const {
    // The test comes before the decrement: three entries give 2, 1, 0, and an empty list ends at
    // once without wrapping the unsigned index.
    for (size_t i = open_.size(); i-- > 0;) {
        const popup* each = open_[i].get();
        if (each && each->state() != popup_enum::state::HIDING &&
            util_popup_info::is_showing_index_list_add_enable(each->popup_index()))
            return each->popup_index();
    }
    return index::NONE;
}

bool popup_mgr::move_to_top(index in_index) {
    popup* there = get_item(in_index);
    if (!there) return false;
    there->body().move_last();
    // Without this the popup would be listed twice. move_last raises it within its own parent, not
    // into a higher layer.
    std::erase(open_, there);
    add_to_back_key_order(*there);
    return true;
}

// ---- the common popups

bool popup_mgr::ask(index in_index, const referable& in_owner, question in_question) {
    if (in_question.text.empty()) return false;
    for (callback* each : {&in_question.yes, &in_question.no}) {
        // An empty callback stays empty: a wrapper around it would make is_mere_message false and
        // turn a message into a question.
        if (*each)
            *each = [owner = ref<const referable>(&in_owner), call = std::move(*each)] {
                if (owner) call();
            };
    }
    const auto* there = dynamic_cast<const dialog_abstract*>(get_item(in_index));
    // Covered means that another node follows it under the same parent; higher layers aren't
    // looked at.
    const bool is_covered = there && there->state() != popup_enum::state::HIDING &&
                            there->body().parent()->children().back() != &there->body();
    if (!is_covered) return show(in_index, {std::move(in_question)});
    // What covers it may be asking now, so the new one comes first, and then the covered one.
    const question covered = there->asked();
    // Compared before in_question is moved from. The covered question is copied above because
    // remove_item destroys the popup that showed it.
    const bool is_again = covered.is_same(in_question);
    const auto waiting = std::ssize(to_open_);
    remove_item(in_index);
    show(in_index, {std::move(in_question)});
    // Calls show, not ask, as these callbacks were wrapped when the question was first asked. If
    // the same question is repeated, the new one replaces it.
    if (!is_again) show(in_index, {covered});
    // Brings the added requests to the front: [w1, w2, new, covered] becomes [new, covered, w1,
    // w2]. Otherwise a waiting question for the same index could open before them.
    std::ranges::rotate(to_open_, to_open_.begin() + waiting);
    return true;
}

bool popup_mgr::show_common_popup(const referable& in_owner, question in_question) {
    return ask(index::COMMON_POPUP, in_owner, std::move(in_question));
}

bool popup_mgr::show_common_popup(std::string_view in_title, std::string_view in_text) {
    return show_common_popup(in_title, in_text, *this, {});
}

bool popup_mgr::show_common_popup(std::string_view in_title, std::string_view in_text,
                                  const referable& in_owner, callback in_yes, callback in_no) {
    return show_common_popup(in_owner, {.title = std::string(in_title),
                                        .text = std::string(in_text),
                                        .yes = std::move(in_yes),
                                        .no = std::move(in_no)});
}

bool popup_mgr::show_common_confirm_popup(const referable& in_owner, question in_question) {
    return ask(index::COMMON_CONFIRM_POPUP, in_owner, std::move(in_question));
}

bool popup_mgr::show_common_confirm_popup(std::string_view in_title, std::string_view in_text,
                                          const referable& in_owner, callback in_yes,
                                          std::string_view in_label) {
    return show_common_confirm_popup(in_owner, {.title = std::string(in_title),
                                                .text = std::string(in_text),
                                                .label = std::string(in_label),
                                                .yes = std::move(in_yes)});
}

bool popup_mgr::show_common_reward_popup(std::string_view in_title, std::string_view in_text,
                                         const ns_reward::reward_data_list& in_rewards,
                                         bool in_is_hide_using_back_btn) {
    // These are plain values, not a question, so a loading cover doesn't hold them back.
    return !in_text.empty() &&
           show(index::COMMON_REWARD_POPUP, {in_title, in_text, in_rewards, in_is_hide_using_back_btn});
}

bool popup_mgr::show_exit_popup(const referable& in_owner, question in_question) {
    // If hide closes an open one, nothing is asked and the result is false. If one was merely
    // queued, hide drops it and gives false, and the new question takes its place.
    return !hide(index::EXIT_CONFIRM) && ask(index::EXIT_CONFIRM, in_owner, std::move(in_question));
}

bool popup_mgr::show_exit_popup(const referable& in_owner, callback in_yes) {
    return show_exit_popup(in_owner, {.title = "@EXIT", .text = "@EXIT_CONFIRM", .yes = std::move(in_yes)});
}

}  // namespace ns_popup
