// Opens screens directly, for plays that read them and don't test the way there.
#include "engine/base/numbers.h"
#include "engine/host/window.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/core/enums.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_enum.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/modes/maze_events/relics/adventure_item_info.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/util_popup_info.h"
#include "tests/given/given.h"

// popup NAME [ARGUMENT...]: opens the popup whose template has that file name, with those numbers and words
GIVEN(popup) {
    using ns_popup::popup_enum;
    const std::string ending = "/" + in_words.text(0);
    args arguments;
    for (int i = 1; i < in_words.count(); ++i) {
        const std::string word = in_words.text(i);
        if (int64_t number = 0; read_number(word, number) && std::to_string(number) == word)
            arguments.add(number);
        else
            arguments.add(word);
    }
    for (int i = 0; i < static_cast<int>(popup_enum::index::END); ++i) {
        const auto* info = ns_popup::util_popup_info::get_item(static_cast<popup_enum::index>(i));
        if (info && info->path.ends_with(ending))
            return ns_popup::popup_mgr::instance().show(info->index, arguments);
    }
    return false;
}

// no_popups: closes all of them at once
GIVEN(no_popups) {
    auto& popups = ns_popup::popup_mgr::instance();
    for (const auto index : popups.index_list()) popups.hide(index, false);
    return true;
}

// window_focus off|on: the desktop gives the focus to another window, or back to the game's
GIVEN(window_focus) {
    window::event_focus.raise(!in_words.is_first_of(0, "off", "on"));
    return true;
}

// server_exception TYPE: the popup for that number of SERVER_EXCEPTION_TYPE; the session goes on
GIVEN(server_exception) {
    const auto type = static_cast<logic::enums::SERVER_EXCEPTION_TYPE>(in_words.integer(0));
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::SERVER_EXCEPTION, {type, ""});
}

// message question|confirm|reward|notice|banner|toast TITLE_KEY TEXT_KEY: one of the general-purpose messages
GIVEN(message) {
    auto& popups = ns_popup::popup_mgr::instance();
    auto& notices = ns_notice::notice_mgr::instance();
    const std::string kind = in_words.text(0);
    const std::string& title = lang_mgr::instance().get_text(in_words.text(1));
    const std::string& text = lang_mgr::instance().get_text(in_words.text(2));
    const auto nothing = [] {};
    if (kind == "question") return popups.show_common_popup(title, text, popups, nothing, nothing);
    if (kind == "confirm") return popups.show_common_confirm_popup(title, text, popups, nothing);
    if (kind == "notice") return notices.show_notice(text);
    if (kind == "banner") return notices.show_notice_reward(title, text);
    if (kind == "toast") return notices.show_toast_msg(text);
    ns_reward::reward_data_list rewards;
    rewards.add_item(
        {ns_reward::reward_enum::type::GOODS, static_cast<int>(ns_goods::goods_enum::goods_type::RUBY), 40});
    return kind == "reward" && popups.show_common_reward_popup(title, text, rewards);
}

// item_detail INDEX: the details of that row of the item table, fully merged
GIVEN(item_detail) {
    constexpr int HIGHEST_MERGE_LEVEL = 2;
    const auto* row = ns_equipment::equipment_mgr::instance().get_data(in_words.integer(0));
    return row &&
           ns_inventory::inventory_mgr::instance().show_detail(*row, nullptr, HIGHEST_MERGE_LEVEL, nullptr);
}

// goods_detail NAME: what a tap on such a reward shows
GIVEN(goods_detail) {
    auto goods = ns_goods::goods_enum::goods_type::NONE;
    return read_name(in_words.text(0), goods) &&
           ns_reward::reward_mgr::instance().show_overview(ns_reward::reward_enum::type::GOODS,
                                                           static_cast<int>(goods));
}

// soldier_info INDEX: the small sheet with an owned soldier's skills
GIVEN(soldier_info) {
    using ns_unit::soldier::soldier_mgr;
    return soldier_mgr::instance().show_mini_info(in_words.integer(0), soldier_mgr::team_type::MY_TEAM);
}

// relic_popup found|compare|replace ID: shows that relic as a find, or against those of the run
GIVEN(relic_popup) {
    using namespace ns_maze_obj::adventure_item;
    auto& relics = adventure_item_mgr::instance();
    const std::string kind = in_words.text(0);
    const int id = in_words.integer(1);
    if (kind == "compare") return relics.show_compare_popup(id, 0, [](int) {});
    if (kind == "replace") return relics.show_replace_popup(id, [](int) {});
    return kind == "found" && relics.show_take_popup({.id = id});
}

// soldier_detail INDEX PRESET INDEX...: a soldier's details, with that lineup to change and those soldiers to
// leaf through
GIVEN(soldier_detail) {
    std::vector<int> soldiers;
    for (int i = 2; i < in_words.count(); ++i) soldiers.push_back(in_words.integer(i));
    return ns_unit::soldier::soldier_mgr::instance().show_detail(in_words.integer(0), in_words.integer(1),
                                                                 true, soldiers);
}

// piece_select GRADE COUNT: the choice of a soldier of that grade (0 to 2) with so many pieces
GIVEN(piece_select) {
    using ns_unit::soldier::soldier_mgr;
    return soldier_mgr::instance().show_piece_select(static_cast<soldier_mgr::grade>(in_words.integer(0)), 0,
                                                     in_words.integer(1), {});
}
