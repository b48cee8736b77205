/*
 * Picks the next tap for an event that offers cards or a merchant's goods. Popups are finished
 * first, then the kind of event decides between buying, going on, skipping and taking the best
 * card. Each call looks at the screen afresh and keeps nothing for the next.
 */
#include "tests/bot/stage/event_choices.h"

#include "engine/base/format_text.h"
#include "tests/bot/common_moves.h"

namespace bot {

namespace {

constexpr int CARD_COUNT_MAX = 3;

std::string offered_cards() { return "cards " + player::texts("choices/txt_title"); }

// A player's rule of thumb: a bonus to attack or health with no condition attached reads shortest.
std::string best_card() {
    constexpr int STRENGTH_SCORE = 1000, OTHER_SCORE = 500;  // less one for each letter
    std::string best;
    int best_score = 0;
    for (int i = 0; i < CARD_COUNT_MAX; ++i) {
        const std::string card = format_text("choice_{}", i), text = player::text(card + "/txt_desc");
        const bool is_strength = contains_any(text, {"ttack", "amage", "HP"});
        // A strength text of 24 letters scores 976 and another of 18 scores 482, so strength wins
        // unless its text is some 500 letters longer. On a tie the earlier card stays.
        const int score = (is_strength ? STRENGTH_SCORE : OTHER_SCORE) - static_cast<int>(text.size());
        if (player::can_tap(card) && score > best_score) best = card, best_score = score;
    }
    return best;
}

move merchant_move(player& inout_player) {
    constexpr int RELIC_OFFERS = 2;
    // Without a free slot the loop is passed over and the merchant is left at once.
    const bool has_free_slot = player::sees("relic_slot_list/empty");
    for (int i = 0; has_free_slot && i < RELIC_OFFERS; ++i) {
        const std::string buy = format_text("choice_{}/btn_buy", i);
        if (player::can_tap(buy) && player::number(buy) <= player::number("merchant_coins"))
            return tap_move(inout_player, {buy});
    }
    return tap_move(inout_player, {"btn_exit"});
}

move card_move(player& inout_player) {
    // The merchant's goods are named choice_0 and choice_1 like the cards, so this has to be
    // settled before best_card() looks.
    if (player::sees("merchant_select")) return merchant_move(inout_player);
    if (player::sees("destiny_select")) return tap_move(inout_player, {"btn_challenge"});
    if (player::sees("txt_slot_full_notice")) return tap_move(inout_player, {"btn_skip"});
    const std::string card = best_card();
    return card.empty() ? move{} : tap_move(inout_player, {card});
}

}  // namespace

move maze_event_move(player& inout_player) {
    if (move close = tap_move(inout_player,
                              {"btn_take_ok", "btn_close_all", "relic_replace/close", "btn_replace_cancel"}))
        return close;
    if (!player::sees("choices")) return {};
    move choice = card_move(inout_player);
    // Gives the session the card titles to compare across a restart.
    choice.view = offered_cards;
    return choice;
}

}  // namespace bot
