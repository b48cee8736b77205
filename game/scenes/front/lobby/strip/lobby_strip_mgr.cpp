/*
 * Turns the stored texts and feats into a queue of finished strings, one cycle at a time. The view
 * draws from it through next_slot, which builds the next cycle once the queue has run out. A feed
 * slot without a usable feat goes to a tip, so the strip stays filled when there is little news.
 * New settings discard the queue and raise an event, by which the view learns of them.
 */
#include "game/scenes/front/lobby/strip/lobby_strip_mgr.h"

#include "engine/text/label.h"
#include "game/app/game_info_mgr.h"
#include "game/core/text/markup.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/scenes/front/lobby/strip/strip_info.h"

CREATE_MANAGER(ns_lobby_strip::lobby_strip_mgr)

namespace ns_lobby_strip {

namespace {

using strip_category = lobby_strip_enum::category;

// An empty name and "-" both count as no name and give the default name followed by "***".
std::string make_feed_name(const std::string& in_name) {
    return in_name.empty() || in_name == "-" ? game_info_mgr::instance().name_default() + "***" : in_name;
}

// The feat's type decides what the two parameters mean. Part and tier arrive as plain numbers, so
// both are checked before the title is looked up.
std::string make_feed_target(const strip_feed_info& in_entry) {
    using enum lobby_strip_enum::feed_type;
    switch (in_entry.feed_type) {
        case SOLDIER_GRADE_S:
        case TRANSCENDENCE_MAX: return ns_unit::soldier::soldier_mgr::instance().str_name(in_entry.param1);
        case JEWEL_LEGEND: {
            const auto part = static_cast<ns_equipment_hero::gear_part>(in_entry.param1);
            const auto tier = static_cast<ns_jewel::jewel_tier>(in_entry.param2);
            if (!ns_equipment_hero::equipment_hero_enum::is_part(part) ||
                !ns_jewel::jewel_enum::is_tier(tier))
                return {};
            return ns_jewel::jewel_mgr::instance().str_title(part, tier);
        }
        case PVP_PERFECT: return ns_pvp::pvp_mgr::instance().str_league(in_entry.param1, false);
        default: return {};
    }
}

// Empty when the pattern needs a target that has no name here.
std::string make_feed_text(const strip_feed_info& in_entry) {
    const std::string pattern =
        strip_item_info_mgr::instance().get_text(strip_category::FEED, static_cast<int>(in_entry.feed_type));
    const std::string target = make_feed_target(in_entry);
    // {0} takes the player's name and {1} the target. A pattern without {1} is still shown when
    // the target is empty.
    if (target.empty() && pattern.find("{1}") != pattern.npos) return {};
    return format_text(pattern, str_emphasis(label::plain(make_feed_name(in_entry.name))),
                       str_emphasis(target));
}

}  // namespace

bool lobby_strip_config::set(std::string_view in_key, int in_value) {
    // True means that the key matched, even if the value was refused: "pool_max" with 0 returns
    // true and leaves the field unchanged. That also ends the chain of || below at the matching
    // name.
    const auto at_least = [&](std::string_view in_name, int in_min, auto& out_field) {
        if (in_key == in_name && in_value >= in_min) out_field = in_value;
        return in_key == in_name;
    };
    if (in_key == "enabled") {
        enabled = in_value == 1;
        return true;
    }
    return at_least("marquee_speed", 1, marquee_speed) || at_least("slot_time_min", 0, slot_time_min) ||
           at_least("feed_slot_count", 0, feed_slot_count) || at_least("tip_slot_count", 0, tip_slot_count) ||
           at_least("notice_max", 0, notice_max) || at_least("pool_max", 1, pool_max) ||
           at_least("feed_refresh_sec", 1, feed_refresh_sec) ||
           at_least("text_refresh_sec", 1, text_refresh_sec) || at_least("feed_limit_sec", 0, feed_limit_sec);
}

void lobby_strip_mgr::reset() {
    config_ = {};
    cycle_.clear();
    tip_cursor_ = 0;
}

// tip_cursor_ is kept, so the tips go on from where they were instead of starting over at each
// refresh. The queue is cleared before the event, so a listener that asks for an item can't get an
// old one.
void lobby_strip_mgr::on_text_refresh(const lobby_strip_config& in_config) {
    config_ = in_config;
    cycle_.clear();
    event_config_refresh.raise();
}

std::string lobby_strip_mgr::next_slot() {
    if (cycle_.empty()) build_cycle();
    // A new cycle can be empty too, when there are no notices, feats or tips. The next call then
    // tries to build again.
    if (cycle_.empty()) return {};
    std::string text = std::move(cycle_.front());
    cycle_.pop_front();
    return text;
}

void lobby_strip_mgr::build_cycle() {
    const auto& texts = strip_item_info_mgr::instance();
    for (const auto& notice : texts.get_list(strip_category::NOTICE)) {
        // The size of the whole queue serves as the count of notices. This holds only because the
        // queue is empty on entry and notices go in first.
        if (std::ssize(cycle_) < config_.notice_max && notice.is_use && !notice.txt.empty())
            cycle_.push_back(notice.txt);
    }
    const std::vector<int> tips = texts.make_tip_type_list();
    std::set<int> used;
    // With 2 feed slots, 1 tip slot and a single unseen feat, the cycle gets that feat and then
    // two different tips, if there are that many.
    for (int i = 0; i < config_.feed_slot_count; ++i) {
        if (!add_feed_slot()) add_tip_slot(tips, used);
    }
    for (int i = 0; i < config_.tip_slot_count; ++i) add_tip_slot(tips, used);
}

bool lobby_strip_mgr::add_feed_slot() {
    // Limits how many feats one slot may use up. pop marks each as shown, also those that yield no
    // text.
    constexpr int TRIES = 10;
    for (int i = 0; i < TRIES; ++i) {
        const auto entry = strip_feed_info_mgr::instance().pop();
        if (!entry) break;
        if (std::string text = make_feed_text(*entry); !text.empty()) {
            cycle_.push_back(std::move(text));
            return true;
        }
    }
    return false;
}

// Adds the next tip that this cycle doesn't have yet, or nothing once all are used. With tips 3,
// 7, 9 and the cursor at 2, it takes 9, and the next call wraps round to 3. The list must hold no
// duplicates, or inout_used could never reach its size and the loop wouldn't end.
void lobby_strip_mgr::add_tip_slot(const std::vector<int>& in_tips, std::set<int>& inout_used) {
    while (inout_used.size() < in_tips.size()) {
        // Also catches a cursor left beyond the end by a list that has become shorter since the
        // last cycle.
        if (tip_cursor_ >= in_tips.size()) tip_cursor_ = 0;
        const int tip = in_tips[tip_cursor_++];
        if (inout_used.insert(tip).second)
            return cycle_.push_back(strip_item_info_mgr::instance().get_text(strip_category::TIP, tip));
    }
}

}  // namespace ns_lobby_strip
