/*
 * Turns one floor's table row into a maze. The generator carves the paths and returns the free
 * cells, and a placer then fills them with objects in a fixed order until they run out. What is
 * placed depends on the run's event floors, the stage's enable checks and the row's min and max
 * counts, so the run's floor lists have to be set before a maze is made. The tutorial floor skips
 * all this and is built by hand.
 */
#include "game/modes/stage/steps/util_maze_make.h"

#include "game/core/numbers/random.h"
#include "game/modes/maze_events/traps/trap_mgr.h"
#include "game/modes/stage/maze/maze_generator.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"

namespace ns_stage::util_maze_make {

namespace {

using ns_maze::maze_info;
using ns_maze::maze_obj_info;
using obj_type = ns_maze::maze_enum::maze_obj_type;

// Hands out the free cells of a carved maze, dead ends first.
class object_placer {
  public:
    // Holds a reference to the maze, so the placer must not outlive it. The cell list is its own
    // and is shared by all place calls.
    object_placer(maze_info& inout_maze, std::vector<row_col_data> in_free_cells)
        : maze_(inout_maze), free_cells_(std::move(in_free_cells)) {}

    // Stops early when the cells run out or in_make returns null.
    template <class Make>
    void place(int in_count, Make in_make) {
        for (int i = 0; i < in_count; ++i) {
            const auto pos = ns_maze::maze_generator::random_pos(free_cells_, maze_);
            // A null object ends the whole call, not just this round: if the second of five traps
            // cannot be made, the other three are not tried either.
            if (!pos || !maze_.add_item(in_make(*pos))) return;
        }
    }

    // An enum would fit the template above just as well, but on an equal match C++ prefers the
    // plain function, so calls with a type land here.
    void place(int in_count, obj_type in_type) {
        place(in_count, [in_type](row_col_data pos) { return maze_obj_info::make(in_type, pos); });
    }

  private:
    maze_info& maze_;
    std::vector<row_col_data> free_cells_;
};

// A max of 0 or a negative min means none, without a draw: 0 to 0 and -1 to 3 both give 0, while 0
// to 2 is drawn.
int draw_count(int in_min, int in_max) {
    return in_min < 0 || in_max <= 0 ? 0 : random_value(in_min, in_max, true);
}

// A negative id means that there is no trap to give, and the null then stops the placing.
std::unique_ptr<maze_obj_info> make_obj_trap(row_col_data in_pos, int in_floor) {
    auto& traps = ns_maze_obj::trap::trap_mgr::instance();
    const int id = traps.do_make_id(in_floor);
    if (id < 0) return nullptr;
    auto trap =
        maze_obj_info::make(traps.is_type_poison(id) ? obj_type::TRAP_POISON : obj_type::TRAP_THORN, in_pos);
    // The cast is unchecked. It relies on make() building a maze_obj_info_trap for both trap
    // types.
    static_cast<ns_maze::maze_obj_info_trap&>(*trap).obj_id = id;
    return trap;
}

// The order decides who gets the dead ends, and what is left out of a crowded floor.
void place_objects(object_placer& inout_placer, const stage_data_maze& in_row, int in_stage) {
    const auto& run = stage_info_mgr::instance();
    const auto& stages = stage_mgr::instance();
    const int floor = in_row.floor;

    if (run.is_exist_floor_merchant(floor)) inout_placer.place(1, obj_type::MERCHANT);
    if (run.is_exist_floor_blessing(floor)) inout_placer.place(1, obj_type::BLESSING);
    if (run.is_exist_floor_destiny(floor)) inout_placer.place(1, obj_type::DESTINY);
    if (stages.is_maze_obj_enable_shrine(in_stage, floor))
        inout_placer.place(draw_count(in_row.obj_shrine_count_min, in_row.obj_shrine_count_max),
                           obj_type::SHRINE);

    const bool has_mimics = stages.is_maze_obj_enable_mimic(in_stage, floor);
    inout_placer.place(draw_count(in_row.obj_chest_count_min, in_row.obj_chest_count_max),
                       [=](row_col_data pos) {
                           // Rolled for each chest, and a mimic takes the chest's place, so the
                           // count covers both: a count of 3 with one hit gives two chests and one
                           // mimic.
                           const bool is_mimic = has_mimics && is_random_prob_ok(stage_enum::PROB_MIMIC);
                           return maze_obj_info::make(is_mimic ? obj_type::MIMIC : obj_type::CHEST, pos);
                       });

    if (stages.is_maze_obj_enable_trap(in_stage)) {
        inout_placer.place(draw_count(in_row.obj_trap_count_min, in_row.obj_trap_count_max),
                           [=](row_col_data pos) { return make_obj_trap(pos, floor); });
    }
    // Monsters come last, so they are the first to be missing when the cells run out. Both counts
    // of the row become the same object type.
    inout_placer.place(in_row.monster_1_count + in_row.monster_2_count, obj_type::MONSTER);
}

// The very first floor is always the same: shop, chest, guard.
std::unique_ptr<maze_info> do_make_stage_1_tuto_1f() {
    // Three rows and one column: the exit is at the top, the entrance at the bottom, and the only
    // way between them leads over the chest.
    auto maze = std::make_unique<maze_info>(row_col_data{3, 1});
    maze->add_item(maze_obj_info::make(obj_type::EXIT, {0, 0}));
    maze->add_item(maze_obj_info::make(obj_type::CHEST, {1, 0}));
    maze->add_item(maze_obj_info::make(obj_type::ENTER, {2, 0}));
    ns_maze::maze_generator::build_straight_cells(*maze);
    return maze;
}

}  // namespace

std::unique_ptr<maze_info> do_make(int in_stage, int in_floor) {
    const auto& stages = stage_mgr::instance();
    const stage_data_maze* row = stages.get_maze_data(in_stage, in_floor);
    if (!row) return nullptr;
    // Asked after the row lookup, so the tutorial floor needs a table row too, although its size
    // and counts are not used.
    if (stages.is_stage_1_tuto_ing_1f_current(in_stage, in_floor)) return do_make_stage_1_tuto_1f();

    auto maze = std::make_unique<maze_info>(row_col_data{row->size_y, row->size_x});
    std::vector<row_col_data> free_cells = ns_maze::maze_generator::generate_maze_paths(*maze);
    if (free_cells.empty()) return nullptr;
    // The party starts on this cell, so no object may be put there.
    std::erase(free_cells, maze->pos_enter());

    object_placer placer(*maze, std::move(free_cells));
    place_objects(placer, *row, in_stage);
    return maze;
}

}  // namespace ns_stage::util_maze_make
