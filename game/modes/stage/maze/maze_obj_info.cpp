/*
 * Builds the object for a cell's type and carries its state through the archive. On loading,
 * made() reads the type first, because the concrete class must exist before its fields() can run.
 * An override of fields() calls its base first and then adds its own values. Kinds that stand for
 * a table row draw an id on first use through make_obj_id() and save it, so a resumed run keeps
 * the same offer.
 */
#include "game/modes/stage/maze/maze_obj_info.h"

#include "engine/base/archive.h"
#include "game/modes/maze_events/blessings/blessing_mgr.h"
#include "game/modes/maze_events/destiny/destiny_mgr.h"
#include "game/modes/maze_events/traps/trap_mgr.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"

namespace ns_maze {

namespace {

// made() reads the key that maze_obj_info::fields() writes, so both must use this one name.
constexpr std::string_view KEY_TYPE = "type_";

std::unique_ptr<maze_obj_info> make_obj_of_type(maze_enum::maze_obj_type in_type) {
    using enum maze_enum::maze_obj_type;
    switch (in_type) {
        case ENTER: return std::make_unique<maze_obj_info_enter>();
        case MONSTER: return std::make_unique<maze_obj_info_monster>();
        case CHEST: return std::make_unique<maze_obj_info_chest>();
        case MIMIC: return std::make_unique<maze_obj_info_mimic>();
        case SHRINE: return std::make_unique<maze_obj_info_shrine>();
        case MERCHANT: return std::make_unique<maze_obj_info_merchant>();
        case BLESSING: return std::make_unique<maze_obj_info_blessing>();
        case DESTINY: return std::make_unique<maze_obj_info_destiny>();
        case TRAP_THORN:
        // Both traps share a class, so the type has to be passed in; the other classes set their
        // own.
        case TRAP_POISON: return std::make_unique<maze_obj_info_trap>(in_type);
        case EXIT: return std::make_unique<maze_obj_info_exit>();
        case NONE: break;
    }
    return nullptr;  // also for a damaged save
}

}  // namespace

void maze_battle_monster_info::fields(archive& a) {
    a("monster_index_", monster_index);
    a("lv_", lv);
    a("row_", row);
    a("type_ingame_", type_ingame);
    a("party_count_", party_count);
}

std::unique_ptr<maze_obj_info> maze_obj_info::make(obj_type in_type, row_col_data in_pos) {
    auto obj = make_obj_of_type(in_type);
    // The constructors take no position, so it is set here. For a loaded object it stays at the
    // default until fields() reads it.
    if (obj) obj->pos_ = in_pos;
    return obj;
}

std::unique_ptr<maze_obj_info> maze_obj_info::made(archive& a) {
    // If the type is still NONE after the read, make() returns null, which maze_info::is_valid()
    // rejects.
    obj_type type = obj_type::NONE;
    a(KEY_TYPE, type);
    return make(type);
}

void maze_obj_info::fields(archive& a) {
    // Not read here: made() has already used it to choose the class, and the constructor has set
    // type_.
    if (!a.is_reading()) a(KEY_TYPE, type_);
    a("pos_", pos_);
    a("did_clear_", did_clear_);
    // An empty line-up is left out of the save, so a reader must expect this key to be missing.
    if (a.is_reading() || !battle_monster_list.empty()) a("battle_monster_list_", battle_monster_list);
}

void maze_obj_info::set_did_clear(bool in_did) {
    did_clear_ = in_did;
    // The line-up is not needed after the battle. Setting the flag back to false does not restore
    // it.
    if (in_did) battle_monster_list.clear();
}

// The stored flag is not consulted, so set_did_clear() does not change this answer for the
// entrance.
bool maze_obj_info_enter::did_clear() const { return maze_common_mgr::instance().did_use_shop(); }

void maze_obj_info_relic_source::fields(archive& a) {
    maze_obj_info::fields(a);
    a("adventure_item_select_id_list_", adventure_item_select_id_list);
    a("did_take_adventure_item_", did_take_adventure_item);
}

void maze_obj_info_mimic::fields(archive& a) {
    maze_obj_info_relic_source::fields(a);
    a("did_appear_", did_appear);
}

void maze_obj_info_exit::fields(archive& a) {
    maze_obj_info_relic_source::fields(a);
    a("did_take_chest_", did_take_chest);
}

void maze_obj_info_shrine::fields(archive& a) {
    maze_obj_info::fields(a);
    a("obj_id_list_", obj_id_list);
}

void maze_obj_info_merchant::fields(archive& a) {
    maze_obj_info::fields(a);
    a("adventure_item_id_", adventure_item_id);
    a("adventure_item_id_2_", adventure_item_id_2);
    a("special_item_index_", special_item_index);
}

void maze_obj_info_drawn::fields(archive& a) {
    maze_obj_info::fields(a);
    a("obj_id_", obj_id);
}

int maze_obj_info_drawn::make_obj_id() {
    // Negative means not drawn yet, and 0 is a usable id. After a draw of 7, later calls return 7
    // without drawing. After a failed draw of -1, the next call tries again.
    if (obj_id < 0) obj_id = draw_id();
    return obj_id;
}

int maze_obj_info_blessing::draw_id() {
    const int id = ns_maze_obj::blessing::blessing_mgr::instance().make_random_id();
    // Recorded along with the draw, because make_obj_id() returns a stored id without coming here.
    ns_stage::stage_info_mgr::instance().add_id_used_blessing(id);
    return id;
}

void maze_obj_info_destiny::fields(archive& a) {
    maze_obj_info_drawn::fields(a);
    // Written only while a relic is waiting, and 0 counts as one. Without it the key is absent
    // from the save.
    if (a.is_reading() || pending_relic_id >= 0) a("pending_relic_id_", pending_relic_id);
}

int maze_obj_info_destiny::draw_id() {
    const int id = ns_maze_obj::destiny::destiny_mgr::instance().make_random_id();
    ns_stage::stage_info_mgr::instance().add_id_used_destiny(id);
    return id;
}

int maze_obj_info_trap::draw_id() {
    // The floor is read at the moment of the draw, so the trap depends on where the party is on
    // first use, not on when the object was made.
    return ns_maze_obj::trap::trap_mgr::instance().do_make_id(maze_common_mgr::instance().current_floor());
}

}  // namespace ns_maze
