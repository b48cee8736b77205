/*
 * Picks the next tutorial step from the text and the hand on screen. A drag is spread over several
 * moves: one presses and lifts the item, and later ones find the finger still down and carry it on
 * until it is released. When the text asks for free cells, the drop is worked out on the grid
 * instead of following the hand.
 */
#include "tests/bot/tutorial_moves.h"

#include "engine/base/format_text.h"
#include "engine/host/live_path.h"

namespace bot {

namespace {

constexpr float LIFT_PIXELS = 30;  // an item is held at its lower edge
constexpr double PREVIEW_SEC = 0.1;
constexpr vec2 TALK_BOX_PIXELS{360, 130};

bool tutorial_says(std::string_view in_words) {
    return contains_any(player::text("tutorial/txt_desc"), {in_words});
}

vec2 cell_position(int in_row, int in_column) {
    return live_path::on_screen(*live_path::first(format_text("cell_{}_{}", in_row, in_column)));
}

float cell_pixels() { return cell_position(0, 1).x - cell_position(0, 0).x; }

// Carries the held item over the grid until it would displace nothing, and drops it.
void drop_on_free_cells(player& inout_player) {
    virtual_finger& finger = inout_player.finger();
    struct spot {
        int row;
        float column;
    };
    for (const spot each : {spot{1, 2.5f}, {2, 1}, {2, 4}, {2, 2}, {2, 3}, {1, 1.5f}, {1, 3.5f}}) {
        // Column 2.5 lies midway between columns 2 and 3.
        finger.move_to(cell_position(each.row, 0) + vec2{each.column * cell_pixels(), -LIFT_PIXELS});
        // Gives the grid time to mark the cells for the new position before they are counted.
        inout_player.wait(PREVIEW_SEC);
        // If no spot marks three cells, the item is dropped at the last one tried.
        if (live_path::all("grid/fits").size() >= 3) break;
    }
    finger.release();
}

void follow_hand(player& inout_player, vec2 in_hand) {
    virtual_finger& finger = inout_player.finger();
    if (finger.is_down()) {
        finger.move_to(in_hand);
        // The item stays held here, and the next move carries on.
        if (tutorial_says("over the arrow")) return;
        inout_player.wait(PREVIEW_SEC);
        // The text is read again after the wait: if it now asks for free cells, the item must stay
        // in hand for drop_on_free_cells().
        if (!tutorial_says("free cells")) finger.release();
    } else if (tutorial_says("Drag") || tutorial_says("Pick")) {
        finger.press(in_hand);
        finger.move_to(in_hand + vec2{0, LIFT_PIXELS});
    } else {
        finger.tap(in_hand);
    }
}

}  // namespace

move tutorial_move(player& inout_player) {
    // Comes before the hand, which would otherwise take over the held item if it were visible as
    // well.
    if (tutorial_says("free cells") && player::sees("area_rotate"))
        return {"drop on free cells", [&inout_player] { drop_on_free_cells(inout_player); }};
    if (const node* hand = live_path::first("tutorial/hand")) {
        // Keeps the position rather than the node, which may be gone when the move is played.
        return {"follow the hand", [&inout_player, position = live_path::on_screen(*hand)] {
                    follow_hand(inout_player, position);
                }};
    }
    if (!player::sees("tutorial/txt_desc")) return {};
    return {"read on", [&inout_player] { inout_player.finger().tap(TALK_BOX_PIXELS); }};
}

}  // namespace bot
