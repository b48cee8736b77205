/*
 * Fills the player's collections and opens two popups that go with them. The talent and card
 * set-ups add copies straight to their stores, on top of what is held, except for the one that
 * fills all cards, which adds the difference to a target. A skin instead goes through the reward
 * service, whose list of granted rewards feeds the result popup.
 */
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/meta/collections/cosmetics/profile_user_data.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "tests/given/given.h"

GIVEN(talent) {  // talent ID|all COPIES
    auto& store = ns_talent::talent_info_mgr_my::instance();
    const int copies = in_words.integer(1);
    // With `all`, the first word is never read as a number, and the set-up succeeds whatever the
    // single calls return.
    if (in_words.text(0) != "all") return store.add_count(in_words.integer(0), copies);
    for (const auto* row : ns_talent::local_data::instance().valid_rows()) store.add_count(row->id, copies);
    return true;
}

// cards GENERATION [missing N]: all stars on every card, but the highest tier's short sword lacks N copies
GIVEN(cards) {
    using namespace ns_backpack_card;
    auto& store = backpack_card_info_mgr::instance();
    const int generation = in_words.integer(0), missing = in_words.integer("missing", 0);
    const backpack_card last{generation, item_type::SWORD_SHORT, backpack_card_enum::TIER_COUNT - 1};
    for (item_type type : proper_types()) {
        for (int tier = 0; tier < backpack_card_enum::TIER_COUNT; ++tier) {
            const backpack_card card{generation, type, tier};
            // If full stars took 50 copies, `missing 3` would aim at 47 for the last card and 50
            // for the others.
            const int copies =
                util_star::calc_need_star(backpack_card_enum::STAR_MAX) - (card == last ? missing : 0);
            // Adding only the difference makes the count land on the target, so a second run does
            // not pile up copies.
            store.add_count(card, copies - store.get_count(card));
        }
    }
    // Success rests on the generation's star total, as the results of the single additions are
    // dropped.
    return store.get_star_total(generation) > 0;
}

// TYPE is the number of the enum value here, not a name.
GIVEN(card) {  // card TYPE TIER COPIES, in the first generation
    return ns_backpack_card::backpack_card_info_mgr::instance().add_count(
        {0, static_cast<ns_backpack_card::item_type>(in_words.integer(0)), in_words.integer(1)},
        in_words.integer(2));
}

GIVEN(picture) { return ns_profile::profile_info_mgr_my::instance().add_item(in_words.integer(0)); }

GIVEN(frame) { return ns_profile_frame::profile_frame_info_mgr_my::instance().add_item(in_words.integer(0)); }

// player_card NICKNAME: another player's card, which no request fetches
GIVEN(player_card) {
    ns_profile::profile_user_data card;
    card.uid = "4242424242424242";
    card.name = in_words.text(0);
    return ns_profile::profile_mgr::instance().show_profile_popup(card,
                                                                  ns_popup::popup_enum::layer::POPUP_TOP);
}

// skin INDEX: a costume, and the popup that shows what was granted
GIVEN(skin) {
    const ns_reward::reward_data skin(ns_reward::reward_enum::type::SKIN, in_words.integer(0), 1);
    ns_reward::reward_data_list rewards, granted;
    rewards.add_item(skin);
    auto& service = ns_reward::reward_mgr::instance();
    // The popup opens only if the grant succeeded, since it needs the list that the grant fills.
    return service.take(rewards, "given", false, granted) && service.show_take_result_popup(granted);
}
