/*
 * Plays the shop one action at a time. Each step reads items, cells and coins from the screen
 * again and tries the actions in a fixed order until one finds something to do, so no action has
 * to predict what the one before it did. Only the packing plan outlives a step, together with the
 * text it was made for. Selling and buying rely on it, so packing has to run before them.
 */
#include "tests/bot/shop/shopper.h"

#include <bit>

#include "engine/base/format_text.h"
#include "engine/host/live_path.h"
#include "game/backpack/model/items/equipment_data.h"
#include "game/backpack/screens/items/inven_equipment_obj_abstract.h"

namespace bot {

namespace {

using item_view = ns_inventory::inven_equipment_obj_abstract;

constexpr int OFFER_COUNT = 3;
constexpr double GAIN_PER_COIN_MIN = 0.3;
constexpr int REFRESH_PRICE_MAX = 5, COINS_AFTER_REFRESH_MIN = 15;
constexpr double TURN_PAUSE_SEC = 0.2;

std::string cell_path(int in_row, int in_column) { return format_text("cell_{}_{}", in_row, in_column); }

// Converts between the grid's cells and the screen.
struct grid_geometry {
    // Two neighbouring cells give the scale in pixels and in world units. Both have to be on the
    // screen, and they are declared first because the sizes below are computed from them.
    const node& first = *live_path::first(cell_path(0, 0));
    const node& second = *live_path::first(cell_path(0, 1));
    float cell_pixels = live_path::on_screen(second).x - live_path::on_screen(first).x;
    float cell_world = second.world_position().x - first.world_position().x;

    vec2 pixels_of(vec2 in_world) const {
        return live_path::on_screen(first) + (in_world - first.world_position()) * (cell_pixels / cell_world);
    }
    vec2 pixels_of(float in_row, float in_column) const {
        // Rows count downwards while y grows upwards, hence the minus. Fractions are allowed: row
        // 2.5 is the lower edge of row 2.
        return live_path::on_screen(first) + vec2{in_column, -in_row} * cell_pixels;
    }
    row_col_data cell_at(vec2 in_world) const {
        const vec2 cells = (in_world - first.world_position()) / cell_world;
        return {static_cast<int>(std::lround(-cells.y)), static_cast<int>(std::lround(cells.x))};
    }
};

const item_view* find_view(std::string_view in_path) {
    const node* found = live_path::first(in_path);
    return found ? found->get<item_view>() : nullptr;
}

// Leaves the place empty and the liking at 1; the caller fills them in.
seen_item read_item(const item_view& in_view, std::string in_path) {
    return {std::move(in_path), in_view.equipment_data(), in_view.compose_lv()};
}

placement read_placement(const item_view& in_view) {
    const row_col_data corner = grid_geometry().cell_at(in_view.pos_left_top_center());
    placement place{corner.row, corner.col, in_view.rot_index()};
    for (const row_col_data cell : in_view.footprint().cells)
        place.cells |= 1u << ((corner.row + cell.row) * GRID_COLUMNS + corner.col + cell.col);
    return place;
}

// The text that has to be the same after a restart. Loose items enter only by their number, so
// where they lie makes no difference, and a closed cell reads like one without text.
std::string shop_view() {
    std::string grid;
    for (int cell = 0; cell < GRID_ROWS * GRID_COLUMNS; ++cell) {
        const std::string text = player::text(cell_path(cell / GRID_COLUMNS, cell % GRID_COLUMNS));
        grid += (text == "closed" ? "" : text) + ",";
    }
    return format_text("coins {} offers {} table {} grid {}", player::text("coins"),
                       player::texts("offers/goods"), live_path::all("loose/*").size(), grid);
}

}  // namespace

move shopper::next_move() {
    if (!player::can_tap("btn_start") && !player::can_tap("btn_slot_cancel")) return {};
    return {"shop", [this] { play_one_step(); }, shop_view};
}

// The order matters: merging comes before selling so that no pair is broken up, and buying comes
// after packing, whose worth it compares with. When nothing is left to do, Start ends the visit;
// if it takes no tap, the cancel button is tried.
void shopper::play_one_step() {
    look();
    if (policy_ == policy::CAREFUL &&
        (merge() || open_cells() || pack() || sell() || buy_best() || refresh()))
        return;
    if (policy_ == policy::CASUAL && (open_cells() || pack() || buy_any())) return;
    is_done_ = player_.tap("btn_start") || !player_.tap("btn_slot_cancel");
}

void shopper::look() {
    items_.clear();
    for (const std::string_view list : {"packed/*", "loose/*"}) {
        for (const node* each : live_path::all(list)) {
            const auto* view = each->get<item_view>();
            // The path is the same whether an item is packed or loose, so sorting by it keeps the
            // order while items move about.
            items_.push_back(read_item(*view, "items/" + each->name()));
            if (list == "packed/*") items_.back().place = read_placement(*view);
        }
    }
    std::ranges::sort(items_, {}, &seen_item::path);
    // Needs the complete list, since the liking can depend on what else is owned.
    for (seen_item& each : items_) each.liking = liking_for(each, player_.taste, items_);

    open_ = 0;
    for (int cell = 0; cell < GRID_ROWS * GRID_COLUMNS; ++cell) {
        const std::string state = player::text(cell_path(cell / GRID_COLUMNS, cell % GRID_COLUMNS));
        if (!state.empty() && state != "closed" && state != "hidden" && state != "add" && state != "chosen")
            open_ |= 1u << cell;
    }
    coins_ = player::number("coins");
}

// ---- arranging

void shopper::pick_up(const seen_item& in_item) {
    const item_view& view = *find_view(in_item.path);
    const grid_geometry grid;
    const vec2 grip =
        grid.pixels_of(view.body().to_world(view.footprint().center_of(view.footprint().cells.front())));
    player_.finger().press(grip);
    player_.finger().move_to(grip + vec2{0, grid.cell_pixels / 2});
}

// The finger holds an item at the middle of its lower edge.
void shopper::place(const seen_item& in_item, const placement& in_place) {
    const ref<const item_view> view = find_view(in_item.path);
    const ns_inventory::item_footprint shape(in_item.kind->appearance_type, in_place.rotation);
    // A shape of 2 by 2 cells for row 1, column 3 is held at row 1 + 2 - 0.5 = 2.5 and column 3 +
    // 0.5 = 3.5, the middle of its lower edge.
    const vec2 target = grid_geometry().pixels_of(in_place.row + shape.rows - 0.5f,
                                                  in_place.column + (shape.cols - 1) / 2.0f);
    pick_up(in_item);
    // Each tap of the second finger is followed by a pause before the rotation is read again. The
    // view is checked every time because frames run in between.
    for (int turns = 0; view && view->rot_index() != in_place.rotation && turns < 3; ++turns) {
        player_.second_finger().tap({});
        player_.wait(TURN_PAUSE_SEC);
    }
    player_.finger().move_to(target);
    player_.finger().release();
}

void shopper::drop_onto(const seen_item& in_item, const seen_item& in_loose_target) {
    const area onto = find_view(in_loose_target.path)->world_area();
    const vec2 lower_edge = grid_geometry().pixels_of(vec2{onto.x + onto.width / 2, onto.y});
    pick_up(in_item);
    player_.finger().move_to(lower_edge);
    player_.finger().release();
}

bool shopper::merge() {
    for (const seen_item& source : items_) {
        for (const seen_item& target : items_) {
            // A packed item is not dragged out to a loose one; the same pair is found the other
            // way round, with the loose item as the source.
            if (!source.merges_with(target) || (source.place && !target.place)) continue;
            if (target.place)
                place(source, *target.place);
            else
                drop_onto(source, target);
            return true;
        }
    }
    return false;
}

// Completes the top three rows first, which keeps the open cells compact.
bool shopper::open_cells() {
    if (player::number("btn_slot_add") > 0) {
        // Taps one cell for each step, in this order of columns, and turns to other cells marked
        // "add" only when none is left here. Applying waits until the button's number is down to 0
        // or no cell takes a tap.
        for (const int column : {5, 0, 6}) {
            for (int row = 0; row < GRID_ROWS - 1; ++row) {
                if (player::text(cell_path(row, column)) == "add")
                    return player_.tap(cell_path(row, column) + "/tap_area");
            }
        }
        if (player_.tap("\"add\"/tap_area")) return true;
    }
    return player_.tap("btn_slot_apply");
}

bool shopper::pack() {
    std::string basis = std::to_string(open_);
    for (const seen_item& each : items_)
        basis += format_text(" {}:{}:{}", each.path, each.kind->index, each.merge_level);
    // Positions are left out of the basis, so moving an item does not start a new search and the
    // plan is carried out over several steps. Its places go by index, which holds because the
    // basis lists the items in the same order.
    if (std::exchange(plan_basis_, basis) != basis) plan_ = find_packing(items_, open_);

    for (size_t i = 0; i < items_.size(); ++i) {
        const auto& wanted = plan_.places[i];
        if (!wanted || (items_[i].place && items_[i].place->cells == wanted->cells)) continue;
        place(items_[i], *wanted);
        return true;
    }
    return false;
}

// Runs only when pack() has nothing left to move, so an item that is still loose is one the plan
// has no room for.
bool shopper::sell() {
    const auto spare = std::ranges::find_if(items_, [](const seen_item& each) { return !each.place; });
    if (spare == items_.end()) return false;
    pick_up(*spare);
    if (const node* area = live_path::first("area_sell"))
        player_.finger().move_to(live_path::on_screen(*area));
    player_.finger().release();
    return true;
}

// ---- buying

bool shopper::buy_best() {
    constexpr int CELLS_PER_OFFER = 2, CROWDED_FREE_CELLS = 2;
    cell_set free = open_;
    for (const seen_item& each : items_) free &= each.place ? ~each.place->cells : ~0u;

    std::string best;
    // A gain of 6 for 10 coins is 0.6 and passes the minimum of 0.3; a gain of 2 is 0.2 and does
    // not. With no items, anything above 0 will do.
    double best_gain_per_coin = items_.empty() ? 0 : GAIN_PER_COIN_MIN;  // no battle starts without an item
    for (int i = 0; i < OFFER_COUNT; ++i) {
        const std::string offer = format_text("offer_{}", i), buy = offer + "/btn_buy";
        const int price = player::number(buy);
        if (!player::can_tap(buy) || price > coins_) continue;

        double gain = 0;
        if (const item_view* view = find_view(offer + "/item")) {
            std::vector<seen_item> with_offer = items_;
            with_offer.push_back(read_item(*view, offer));
            with_offer.back().liking = liking_for(with_offer.back(), player_.taste, items_);
            // Compares whole packings, so an offer that completes a merge counts with the higher
            // level, and one that finds no room gains nothing.
            gain = find_packing(merged(with_offer), open_).worth - plan_.worth;
        } else if (std::popcount(free) <= CROWDED_FREE_CELLS) {
            // For a plan worth 60 on 20 open cells this is 2 * 60 / 20 / 2 = 3: two cells at the
            // average worth, halved.
            gain = CELLS_PER_OFFER * plan_.worth / std::popcount(open_) / 2;  // they still have to be filled
        }
        if (const double ratio = gain / std::max(price, 1); ratio > best_gain_per_coin)
            best = buy, best_gain_per_coin = ratio;
    }
    return !best.empty() && player_.tap(best);
}

bool shopper::buy_any() {
    // Starts at a random offer and wraps around, so a 2 tries offers 2, 0 and 1.
    const int first = player_.pick(OFFER_COUNT);
    for (int i = 0; i < OFFER_COUNT; ++i) {
        const std::string buy = format_text("offer_{}/btn_buy", (first + i) % OFFER_COUNT);
        if (player::number(buy) <= coins_ && player_.tap(buy)) return true;
    }
    return false;
}

bool shopper::refresh() {
    if (player_.tap("btn_refresh_free")) return true;
    const int price = player::number("btn_refresh");
    // At a price of 5 this needs 20 coins, so that 15 are left to spend on the new offers.
    return price <= REFRESH_PRICE_MAX && coins_ - price >= COINS_AFTER_REFRESH_MIN &&
           player_.tap("btn_refresh");
}

}  // namespace bot
