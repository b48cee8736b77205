/*
 * Runs the pick from payment to grant and works out graduation, its bonuses and the card score.
 * do_pick draws and stores candidates in backpack_card_info_mgr against a payment, then opens the
 * screen; do_pick_select later grants one of them and ends the pick. The stored candidates, not
 * the lock flag, decide whether a pick is already paid. Graduation and score are computed from the
 * stored stars at each call.
 */
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"

#include <algorithm>
#include <array>

#include "engine/base/format_text.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/core/numbers/random.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/goods/payment.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_backpack_card::backpack_card_mgr)

namespace ns_backpack_card {

namespace {

using ns_delay_timer::delay_timer_helper;

constexpr int COST_BASE = 10, PICKS_PER_COST_INCREASE = 10;
constexpr int PICK_DISTINCT_RETRY_MAX = 30;
constexpr float PICK_TIER_PROB_LIST[backpack_card_enum::TIER_COUNT] = {75, 15, 7, 3};
constexpr std::string_view PICK_REASON = "backpack_card_pick";
constexpr std::string_view TIMER_ID_PICK_LOCK = "backpack_card_pick_lock";

struct graduate_bonus {
    backpack_card_enum::graduate_bonus_type type = backpack_card_enum::graduate_bonus_type::NONE;
    float percent = 0;
};

// Other generations have no bonus: they yield NONE and 0 percent, so they add nothing to a sum.
graduate_bonus bonus_of(int in_generation) {
    using enum backpack_card_enum::graduate_bonus_type;
    if (in_generation == 0) return {COOLTIME_SUB, 5};
    if (in_generation == 1) return {VALUE_ADD, 10};
    return {};
}

// The cards of one generation that can still take a copy.
class card_pool {
  public:
    // The pool is a snapshot: copies added later don't change it, so build a new one for each
    // candidate list.
    explicit card_pool(int in_generation) {
        for (int tier = 0; tier < backpack_card_enum::TIER_COUNT; ++tier) {
            for (item_type type : proper_types()) {
                const backpack_card card{in_generation, type, tier};
                if (!backpack_card_info_mgr::instance().is_star_max(card))
                    by_tier_[tier].push_back(util_converter::make_reward_index(card));
            }
            // A tier without open cards gets weight 0. Exactly one weight is added per tier, in
            // order, so a position in weights_ is also the tier.
            weights_.push_back(by_tier_[tier].empty() ? 0 : PICK_TIER_PROB_LIST[tier]);
            count_ += by_tier_[tier].size();
        }
    }

    size_t count() const { return count_; }

    // A tier by weight, then any of its cards. The pool must not be empty.
    int draw() const {
        // In a pool that isn't empty, the heaviest tier has a positive weight and therefore cards.
        // With tier 0 full the weights are 0, 15, 7 and 3, and the heaviest is tier 1.
        const int heaviest = static_cast<int>(std::ranges::max_element(weights_) - weights_.begin());
        const int tier = select_random_index(weights_, heaviest);
        // The selected tier is checked once more, because random_element needs a list with
        // something in it.
        return random_element(by_tier_[by_tier_[tier].empty() ? heaviest : tier]);
    }

  private:
    std::array<std::vector<int>, backpack_card_enum::TIER_COUNT> by_tier_;
    std::vector<float> weights_;
    size_t count_ = 0;
};

}  // namespace

bool backpack_card_mgr::do_pick() {
    if (is_pick_ing_) return false;
    // This comes before the graduation test and the payment, so that a pending pick with nothing
    // left to choose is redrawn without a charge, or dropped when no card is open.
    replace_full_candidates();
    if (is_graduated_all()) return ns_notice::refuse("MAX_LV_DESC");
    // A pending pick skips the payment. If only the current generation is full, the refusal comes
    // from the empty candidate list, before anything is paid.
    if (!backpack_card_info_mgr::instance().has_pick_pending() && !pay_for_candidates()) return false;

    // If the screen doesn't open, the candidates stay stored and the lock stays off, so the next
    // call can reopen the pick.
    if (!show_pick_select()) return ns_notice::refuse();
    is_pick_ing_ = true;
    // The timer releases the lock after 20 seconds in case the screen never calls reset_pick_ing.
    delay_timer_helper::instance().start_using_sec(TIMER_ID_PICK_LOCK, PICK_LOCK_SEC_MAX, true, *this,
                                                   [this] { is_pick_ing_ = false; });
    return true;
}

bool backpack_card_mgr::pay_for_candidates() {
    // Drawing comes before paying, so an empty pool costs nothing.
    const auto candidates = make_pick_candidate_list();
    if (candidates.empty()) return ns_notice::refuse();
    const auto store_candidates = [&] { backpack_card_info_mgr::instance().set_pick_pending(candidates); };
    // Storing is passed into the payment as its callback, which ties the candidates to the charge.
    if (!ns_goods::pay(calc_pick_cost(), PICK_REASON, store_candidates)) return false;
    ns_save_data::save_data_mgr::instance().save_auto({.force = true});
    return true;
}

// Copies from other sources can fill all candidates of a paid pick, whose screen can only be left by a
// choice.
void backpack_card_mgr::replace_full_candidates() {
    auto& store = backpack_card_info_mgr::instance();
    if (!store.has_pick_pending()) return;
    // One candidate that can take a copy is enough to keep the whole list. An index that doesn't
    // decode counts as no choice.
    const bool has_choice = std::ranges::any_of(store.pick_pending(), [&](int in_reward_index) {
        const auto card = util_converter::make_backpack_card_info(in_reward_index);
        return card && !store.is_star_max(*card);
    });
    // set_pick_pending refuses an empty list, which here means that the current generation has no
    // open card; the old pick is then cleared.
    if (!has_choice && !store.set_pick_pending(make_pick_candidate_list())) store.clear_pick_pending();
}

std::optional<backpack_card> backpack_card_mgr::do_pick_select(int in_select_index) {
    auto& store = backpack_card_info_mgr::instance();
    // Without a pending pick the span is empty, so every position is refused here.
    if (in_select_index < 0 || in_select_index >= std::ssize(store.pick_pending())) return std::nullopt;
    // The index is copied because finish_pick clears the list behind the span.
    const int reward_index = store.pick_pending()[in_select_index];
    if (reward_index < 0) return std::nullopt;

    ns_reward::reward_data_list given;
    const ns_reward::reward_data copy(ns_reward::reward_enum::type::BACKPACK_CARD, reward_index, 1);
    // The pick's bookkeeping goes into the claim as a callback, so this function doesn't clear the
    // pending pick itself when the claim is refused.
    const auto finish_pick = [&] {
        store.set_pick_count(store.pick_count() + 1);
        store.clear_pick_pending();
        ns_quest::quest_info_mgr::instance().add_count(ns_quest::quest_enum::condition::BACKPACK_GACHA, 1);
    };
    if (!ns_reward::claim(copy, PICK_REASON, given, finish_pick)) {
        ns_notice::refuse();
        return std::nullopt;
    }
    ns_save_data::save_data_mgr::instance().save_auto();
    return util_converter::make_backpack_card_info(reward_index);
}

ns_reward::reward_data backpack_card_mgr::calc_pick_cost() const {
    // The sum is made in 64 bits, so a count at the int maximum can't overflow. The first nine
    // picks cost 10 keys; the tenth gives 10 + 10 / 10 = 11.
    const int64_t pick_number = backpack_card_info_mgr::instance().pick_count() + int64_t{1};
    return {ns_goods::goods_enum::goods_type::PICK_KEY_BACKPACK_CARD,
            COST_BASE + pick_number / PICKS_PER_COST_INCREASE};
}

std::vector<int> backpack_card_mgr::make_pick_candidate_list() const {
    const card_pool pool(ns_equipment::equipment_mgr::instance().generation_current());
    std::vector<int> candidates;
    if (pool.count() == 0) return candidates;
    while (candidates.size() < PICK_CANDIDATE_COUNT) {
        // Once each card in the pool could have been used, a repeat is unavoidable: with two open
        // cards the third candidate is taken without retries.
        const bool can_differ = candidates.size() < pool.count();
        int card = pool.draw();
        // The first draw counts as one of 30. After that a repeat is accepted, because small
        // weights could otherwise keep the loop running for long.
        for (int draws = 1;
             can_differ && draws < PICK_DISTINCT_RETRY_MAX && std::ranges::count(candidates, card) > 0;
             ++draws)
            card = pool.draw();
        candidates.push_back(card);
    }
    return candidates;
}

void backpack_card_mgr::reset_pick_ing() {
    is_pick_ing_ = false;
    // The timer goes too; left running, it could release the lock of a later pick.
    delay_timer_helper::instance().remove_item_using_sec(TIMER_ID_PICK_LOCK);
}

// Every item value in battle asks this, so it stops at the first card that lacks stars and allocates nothing.
bool backpack_card_mgr::is_graduated(int in_generation, int in_tier) const {
    const auto& store = backpack_card_info_mgr::instance();
    bool has_cards = false;
    for (int number = 0; number < static_cast<int>(item_type::END); ++number) {
        const auto type = static_cast<item_type>(number);
        // Types without cards aren't full and fail is_proper_type as well, so they are passed
        // over. A tier where no type is full and none has cards is not graduated.
        if (store.is_star_max({in_generation, type, in_tier}))
            has_cards = true;
        else if (is_proper_type(type))
            return false;
    }
    return has_cards;
}

bool backpack_card_mgr::is_graduated(int in_generation) const {
    // The top tier has the smallest pick weight and tends to fill last, so starting there usually
    // ends the check sooner.
    for (int tier = backpack_card_enum::TIER_COUNT - 1; tier >= 0; --tier) {
        if (!is_graduated(in_generation, tier)) return false;
    }
    return true;
}

bool backpack_card_mgr::is_graduated_all() const {
    for (int generation = 0; generation < backpack_card_enum::GENERATION_COUNT; ++generation) {
        if (!is_graduated(generation)) return false;
    }
    return true;
}

backpack_card_mgr::bonus_type backpack_card_mgr::get_graduate_bonus_type(int in_generation) {
    return bonus_of(in_generation).type;
}

float backpack_card_mgr::get_graduate_bonus_ratio(int in_generation) {
    return bonus_of(in_generation).percent;
}

float backpack_card_mgr::calc_graduate_bonus_ratio(bonus_type in_type) const {
    float percent = 0;
    for (int generation = 0; generation < backpack_card_enum::GENERATION_COUNT; ++generation) {
        // The type is compared first, which spares the scan of all cards for generations with
        // another bonus.
        if (bonus_of(generation).type == in_type && is_graduated(generation))
            percent += bonus_of(generation).percent;
    }
    return percent;
}

// A full card scores 1, 2, 4 or 8 by its tier.
float backpack_card_mgr::calc_card_score() const {
    const auto& store = backpack_card_info_mgr::instance();
    int weighted_stars = 0;
    for (int generation : store.index_list()) {
        for (item_type type : proper_types()) {
            // Five stars in tier 3 add 5 << 3 = 40, which the division by 5 turns into 8; three
            // stars in tier 2 give 12 / 5 = 2.4.
            for (int tier = 0; tier < backpack_card_enum::TIER_COUNT; ++tier)
                weighted_stars += store.get_star({generation, type, tier}) << tier;
        }
    }
    return static_cast<float>(weighted_stars) / backpack_card_enum::STAR_MAX;
}

bool backpack_card_mgr::show_pick_select() {
    // This method is public and can be called without do_pick, so it renews full candidates
    // itself.
    replace_full_candidates();
    return backpack_card_info_mgr::instance().has_pick_pending() &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::BACKPACK_CARD_PICK_RESULT);
}

bool backpack_card_mgr::show_detail(const backpack_card& in_card) {
    return in_card.is_valid() &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::BACKPACK_CARD_DETAIL,
                                                {in_card.type, in_card.generation, in_card.tier});
}

std::string backpack_card_mgr::str_count(const level_data& in_progress) {
    // A full card shows no numbers, so copies beyond the last star don't appear.
    if (in_progress.is_lv_max()) return lang_mgr::instance().get_text("MAX_ENG");
    if (in_progress.current_exp < 1) return lang_mgr::instance().get_text("HAVE_NOT");
    return str_num(in_progress.current_exp_from_current_lv()) + " / " +
           str_num(in_progress.next_exp_from_current_lv());
}

std::string backpack_card_mgr::str_star_help() {
    const std::string per_star = "+" + str_percent(backpack_card_enum::BUFF_RATIO_PER_STAR, true);
    return format_text(lang_mgr::instance().get_text("BACKPACK_CARD_BUFF_HELP"), str_emphasis(per_star));
}

}  // namespace ns_backpack_card
