#include "game/ui/popups/popup_mgr.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/core/time/timer_helper.h"
#include "game/device/input/esc_input_checker.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/util_popup_info.h"

using ns_input_checker::esc_input_checker;
using ns_input_checker::esc_input_enum;
using ns_loading::loading_helper;
using ns_timer::timer_enum;
using ns_timer::timer_helper;

CREATE_MANAGER(ns_popup::popup_mgr)

namespace ns_popup {

// ---- opening

bool popup_mgr::show(index in_index, args in_args, layer in_layer) {
    ns_tutorial::tutorial_mgr::instance().check_popup_block_shop_tuto(in_index);
    // Timers stop during a pause. After a fatal error no button could end one that begins in this frame.
    const auto& info = game_info_mgr::instance();
    int frames = info.is_pause() || info.is_error() ? 0 : 1;
    int number = ++last_number_;
    requests_.push_back({number, in_index});
    return timer_helper::instance().start_using_frame(
        timer_enum::type::POPUP_READY, frames, *this,
        [this, number, in_index, in_args = std::move(in_args), in_layer] {
            if (std::erase_if(requests_, [=](auto& each) { return each.number == number; }))
                onShow(in_index, in_args, in_layer);
        });
}

void popup_mgr::onShow(index in_index, const args& in_args, layer in_layer) {
    auto* info = util_popup_info::get_item(in_index);
    if (!info) return;
    if (in_layer == layer::NONE) in_layer = find_layer(*info);
    if (!get_layer(in_layer)) return;
    if (popup* there = get_item(in_index)) {
        bool was_leaving = there->state() == popup_enum::state::HIDING;
        if (there->set_info(in_args)) {
            there->show(false);
            if (was_leaving) move_to_top(in_index);  // the back key has already removed it
            return;
        }
        log_error("popup", "{} rejected its arguments and will be recreated", info->path);
        there->hide(false);
        remove_item(in_index);
    }
    // A message that another one is loading for must be read too.
    constexpr index MESSAGES[] = {index::COMMON_POPUP, index::COMMON_CONFIRM_POPUP};
    if (is_loading(in_index) && !std::ranges::count(MESSAGES, in_index)) return;

    int number = ++last_number_;
    loads_.push_back({number, in_index, in_args, in_layer});
    start(watch_load(number));
    // Fatal-error popups open at once.
    constexpr index AT_ONCE[] = {index::INQUIRY, index::SERVER_EXCEPTION, index::DISCONNECT};
    if (std::ranges::count(AT_ONCE, in_index)) {
        if (auto* found = prefab::find(info->path)) onLoadComplete(number, *found);
        return;
    }
    prefab::load(*this, std::string(info->path),
                 [this, number](const prefab& in_template) { onLoadComplete(number, in_template); });
}

// Pages keep their layer. A dialog opens over whatever the player was using, so that it can be read and
// closed.
popup_enum::layer popup_mgr::find_layer(const popup_info& in_info) const {
    layer found = in_info.layer;
    if (found < layer::POPUP_FULL || found >= layer::NOTICE) return found;
    const auto depth = [](layer in_layer) {  // POPUP_REWARD is drawn over POPUP_TOP
        if (in_layer == layer::POPUP_REWARD) return layer::POPUP_TOP;
        return in_layer == layer::POPUP_TOP ? layer::POPUP_REWARD : in_layer;
    };
    for (auto& each : items_) {
        const bool is_used = each && each->state() != popup_enum::state::HIDING &&
                             each->layer() < layer::NOTICE &&
                             util_popup_info::is_real_popup(each->popup_index());
        if (is_used && depth(each->layer()) > depth(found)) found = each->layer();
    }
    return found;
}

popup_mgr::load* popup_mgr::find_load(int in_number) {
    auto found = std::ranges::find(loads_, in_number, &load::number);
    return found == loads_.end() ? nullptr : &*found;
}

void popup_mgr::drop_load(int in_number) {
    std::erase_if(loads_, [in_number](auto& each) { return each.number == in_number; });
    if (loads_.empty() && std::exchange(is_busy_shown_, false)) loading_helper::instance().hide_indicator();
}

// Most templates load by the next frame; the busy indicator shows only for a longer wait.
routine popup_mgr::watch_load(int in_number) {
    co_await real_seconds(LOADING_IS_SLOW_SEC);
    if (!find_load(in_number)) co_return;
    auto path = util_popup_info::get_item(find_load(in_number)->what)->path;
    if (!prefab::find(path)) co_return drop_load(in_number);  // the template is missing, which was logged
    is_busy_shown_ = loading_helper::instance().show_indicator();
    co_await real_seconds(LOADING_TIMEOUT_SEC - LOADING_IS_SLOW_SEC);
    if (!find_load(in_number)) co_return;
    log_error("popup", "{} timed out while loading", path);
    drop_load(in_number);
}

void popup_mgr::onLoadComplete(int in_number, const prefab& in_template) {
    load* found = find_load(in_number);
    if (!found) return;  // closed meanwhile
    load done = std::move(*found);
    drop_load(in_number);
    if (get_item(done.what)) return onShow(done.what, done.opened_with, done.where);
    popup* made = make_popup(in_template, done);
    if (!made) return;
    made->show(true);
    add_showing_index_list(done.what);
    items_.push_back(made);
}

popup* popup_mgr::make_popup(const prefab& in_template, const load& in_load) {
    node* parent = get_layer(in_load.where);
    node* made = parent ? in_template.make(*parent) : nullptr;
    if (!made) return nullptr;
    made->set_name(in_template.path().substr(in_template.path().rfind('/') + 1));  // "common_popup"
    auto* found = made->get<popup>();
    if (found && found->set_info(in_load.opened_with)) {
        found->set_base_info(in_load.what, in_load.where);
        return found;
    }
    if (found)
        found->hide(false);
    else
        log_error("popup", "{} is not a popup", in_template.path());
    made->destroy();
    return nullptr;
}

// ---- closing

bool popup_mgr::hide(index in_index, bool in_use_tween, bool in_use_esc) {
    std::erase_if(requests_, [in_index](auto& each) { return each.what == in_index; });
    reset_loading(in_index);
    popup* there = get_item(in_index);
    return there && there->hide(in_use_tween, in_use_esc);
}

bool popup_mgr::hide_all(bool in_is_only_real_popup, bool in_is_only_showing_index, index in_except_index) {
    std::vector<index> closed = index_list();
    std::erase_if(closed, [=](index each) {
        auto* info = util_popup_info::get_item(each);
        return each == in_except_index || (in_is_only_real_popup && !info->is_real_popup()) ||
               (in_is_only_showing_index && !info->is_showing_index_list_add_enable());
    });
    return hide_all(closed);
}

bool popup_mgr::hide_all(const std::vector<index>& in_indices) {
    for (index each : in_indices) hide(each);
    return !in_indices.empty();
}

bool popup_mgr::remove_item(index in_index) {
    popup* there = get_item(in_index);
    if (!there) return false;
    there->body().destroy();
    std::erase_if(items_, [](auto& each) { return !each; });
    remove_showing_index_list(in_index);
    return true;
}

void popup_mgr::reset() {
    timer_helper::instance().remove_items(timer_enum::type::POPUP_READY);
    requests_.clear();
    while (!loads_.empty()) drop_load(loads_.back().number);
    std::erase_if(items_, [](auto& each) { return !each; });
    showing_index_list_.clear();
}

// ---- the back key

void popup_mgr::add_showing_index_list(index in_index) {
    if (!util_popup_info::is_showing_index_list_add_enable(in_index)) return;
    if (std::ranges::count(showing_index_list_, in_index)) return;
    showing_index_list_.push_back(in_index);
    esc_input_checker::instance().add_item(esc_input_enum::type::POPUP, static_cast<int>(in_index));
}

void popup_mgr::remove_showing_index_list(index in_index) {
    std::erase(showing_index_list_, in_index);
    esc_input_checker::instance().remove_item(esc_input_enum::type::POPUP, static_cast<int>(in_index));
}

// ---- queries

popup* popup_mgr::get_item(index in_index) const {
    for (auto& each : items_) {
        if (each && each->popup_index() == in_index) return each.get();
    }
    return nullptr;
}

std::vector<popup_enum::index> popup_mgr::index_list() const {
    std::vector<index> found;
    for (auto& each : items_) {
        if (each) found.push_back(each->popup_index());
    }
    return found;
}

node* popup_mgr::get_layer(layer in_layer) const {
    bool has_popups = in_layer > layer::HUD && in_layer < layer::END;
    return has_popups ? scenes::find_by_tag(name_of(in_layer)) : nullptr;
}

node* popup_mgr::get_layer(index in_index) const { return get_layer(util_popup_info::get_layer(in_index)); }

bool popup_mgr::is_show(layer in_layer) const {
    node* parent = get_layer(in_layer);
    return parent && !parent->children().empty();
}

bool popup_mgr::is_loading(index in_index) const {
    return std::ranges::count(loads_, in_index, &load::what) > 0;
}

bool popup_mgr::is_opening() const {
    const auto is_real = [](auto& each) { return util_popup_info::is_real_popup(each.what); };
    return std::ranges::any_of(requests_, is_real) || std::ranges::any_of(loads_, is_real);
}

bool popup_mgr::reset_loading(index in_index) {
    auto found = std::ranges::find(loads_, in_index, &load::what);
    if (found == loads_.end()) return false;
    drop_load(found->number);
    return true;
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
    return std::ranges::any_of(items_, [=](auto& each) {
        return each && each->popup_index() != in_except_index && each->is_hud_hide();
    });
}

bool popup_mgr::is_show_anything() const {
    return std::ranges::any_of(
        items_, [](auto& each) { return each && util_popup_info::is_real_popup(each->popup_index()); });
}

bool popup_mgr::is_show_anything_except(const std::vector<index>& in_indices) const {
    return std::ranges::any_of(showing_index_list_,
                               [&](index each) { return !std::ranges::count(in_indices, each); });
}

bool popup_mgr::is_front_popup_exist(index in_index) const {
    return is_show(in_index) && index_list().back() != in_index;
}

bool popup_mgr::is_below_dialog(index in_index) const {
    bool is_after = false;
    return std::ranges::any_of(items_, [&](auto& each) {
        if (!each) return false;
        const auto* info = util_popup_info::get_item(each->popup_index());
        if (std::exchange(is_after, is_after || info->index == in_index))
            return info->what == popup_info::kind::NO_BACK_KEY && each->layer() >= layer::POPUP_FULL;
        return false;
    });
}

bool popup_mgr::is_result_popup_showing() const {
    return is_show(index::DUNGEON_DAY_RESULT) || is_show(index::PVP_RESULT_BATTLE) ||
           is_show(index::PVP_RESULT);
}

popup_enum::index popup_mgr::last_showing_index() const {
    return showing_index_list_.empty() ? index::NONE : showing_index_list_.back();
}

bool popup_mgr::move_to_top(index in_index) {
    popup* there = get_item(in_index);
    if (!there) return false;
    there->body().move_last();
    remove_showing_index_list(in_index);
    add_showing_index_list(in_index);
    return true;
}

// ---- the common popups

namespace {
popup_mgr::callback bound_to(const referable& in_owner, popup_mgr::callback in_call) {
    if (!in_call) return in_call;
    return [owner = ref<const referable>(&in_owner), in_call = std::move(in_call)] {
        if (owner) in_call();
    };
}
}  // namespace

bool popup_mgr::show_common_popup(std::string_view in_title, std::string_view in_text) {
    return show_common_popup(in_title, in_text, *this, {});
}

bool popup_mgr::show_common_popup(std::string_view in_title, std::string_view in_text,
                                  const referable& in_owner, callback in_ok, callback in_cancel,
                                  bool in_is_hide_using_back_btn, bool in_is_use_close_btn) {
    return !in_text.empty() &&
           show(index::COMMON_POPUP,
                {in_title, in_text, bound_to(in_owner, std::move(in_ok)),
                 bound_to(in_owner, std::move(in_cancel)), in_is_hide_using_back_btn, in_is_use_close_btn});
}

bool popup_mgr::show_common_confirm_popup(std::string_view in_title, std::string_view in_text,
                                          const referable& in_owner, callback in_ok, callback in_cancel,
                                          std::string_view in_confirm_text, bool in_is_hide_using_back_btn) {
    return !in_text.empty() &&
           show(index::COMMON_CONFIRM_POPUP,
                {in_title, in_text, bound_to(in_owner, std::move(in_ok)),
                 bound_to(in_owner, std::move(in_cancel)), in_confirm_text, in_is_hide_using_back_btn});
}

bool popup_mgr::show_common_reward_popup(std::string_view in_title, std::string_view in_text,
                                         const ns_reward::reward_data_list& in_rewards,
                                         bool in_is_hide_using_back_btn) {
    return !in_text.empty() &&
           show(index::COMMON_REWARD_POPUP, {in_title, in_text, in_rewards, in_is_hide_using_back_btn});
}

bool popup_mgr::show_exit_popup(const referable& in_owner, callback in_yes, callback in_no,
                                std::string_view in_title, std::string_view in_text) {
    if (!in_yes || hide(index::EXIT_CONFIRM)) return false;
    return show(index::EXIT_CONFIRM, {in_title, in_text, bound_to(in_owner, std::move(in_yes)),
                                      bound_to(in_owner, std::move(in_no))});
}

}  // namespace ns_popup
