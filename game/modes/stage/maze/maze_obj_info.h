#pragma once
#include "game/battle/abilities/records/row_col_data.h"
#include "game/modes/stage/maze/maze_enum.h"

class archive;

namespace ns_maze {

// One monster of the line-up made for a cell's battle. It is saved so that a resumed run meets the same
// enemies.
struct maze_battle_monster_info {
    int monster_index = -1;
    int lv = -1;
    int row = -1;         // formation row: 1 front, 2 back
    int type_ingame = 0;  // 1 normal, 2 elite, 3 boss
    int party_count = -1;

    void fields(archive& a);
    bool is_valid() const {
        return monster_index >= 0 && lv >= 1 && row >= 1 && type_ingame >= 1 && party_count > 0;
    }
};

// What stands on a maze cell. Each kind decides whether the player may leave the cell, and whether the cell
// offers a battle or an action. Offers are drawn once and stored here; the caller saves the run after
// changing them.
class maze_obj_info {
  public:
    using obj_type = maze_enum::maze_obj_type;

    // Null for an unknown type.
    static std::unique_ptr<maze_obj_info> make(obj_type in_type, row_col_data in_pos = {});
    static std::unique_ptr<maze_obj_info> made(archive& a);
    virtual ~maze_obj_info() = default;
    virtual void fields(archive& a);

    obj_type type() const { return type_; }
    row_col_data pos() const { return pos_; }
    bool is_valid() const { return pos_.is_valid(); }
    bool is_trap() const { return type_ == obj_type::TRAP_THORN || type_ == obj_type::TRAP_POISON; }

    virtual bool did_clear() const { return did_clear_; }
    void set_did_clear(bool in_did);  // clearing also drops the line-up

    virtual bool is_move_enable() const { return did_clear(); }
    virtual bool is_battle_enable() const { return false; }
    virtual bool is_action_enable() const { return false; }

    std::vector<maze_battle_monster_info> battle_monster_list;  // empty until the battle is first set up

  protected:
    explicit maze_obj_info(obj_type in_type) : type_(in_type) {}

  private:
    obj_type type_;
    row_col_data pos_;
    bool did_clear_ = false;
};

// The entrance hosts the shop, and counts as cleared once the shop was used on this floor.
class maze_obj_info_enter : public maze_obj_info {
  public:
    maze_obj_info_enter() : maze_obj_info(obj_type::ENTER) {}
    bool did_clear() const override;
    bool is_move_enable() const override { return true; }
    bool is_action_enable() const override { return !did_clear(); }
};

class maze_obj_info_monster : public maze_obj_info {
  public:
    maze_obj_info_monster() : maze_obj_info(obj_type::MONSTER) {}
    bool is_battle_enable() const override { return !did_clear(); }
    bool is_action_enable() const override { return !did_clear(); }
};

class maze_obj_info_chest : public maze_obj_info {
  public:
    maze_obj_info_chest() : maze_obj_info(obj_type::CHEST) {}
    bool is_move_enable() const override { return true; }
    bool is_action_enable() const override { return !did_clear(); }
};

// Base of the two kinds that end in a choice of relics: the mimic and the exit.
class maze_obj_info_relic_source : public maze_obj_info {
  public:
    void fields(archive& a) override;
    bool is_adventure_item_select_pending() const {
        return !did_take_adventure_item && !adventure_item_select_id_list.empty();
    }

    std::vector<int> adventure_item_select_id_list;
    bool did_take_adventure_item = false;

  protected:
    using maze_obj_info::maze_obj_info;
};

// Looks like a chest until the player tries to open it.
class maze_obj_info_mimic : public maze_obj_info_relic_source {
  public:
    maze_obj_info_mimic() : maze_obj_info_relic_source(obj_type::MIMIC) {}
    void fields(archive& a) override;
    bool is_move_enable() const override { return !did_appear || did_clear(); }
    bool is_battle_enable() const override { return did_appear && !did_clear(); }
    bool is_action_enable() const override { return !did_clear() || is_adventure_item_select_pending(); }

    bool did_appear = false;
};

// First a battle (the stage's boss on the last floor), then a chest, then the stairs.
class maze_obj_info_exit : public maze_obj_info_relic_source {
  public:
    maze_obj_info_exit() : maze_obj_info_relic_source(obj_type::EXIT) {}
    void fields(archive& a) override;
    bool is_battle_enable() const override { return !did_clear(); }
    bool is_action_enable() const override { return true; }
    bool is_chest_waiting() const { return did_clear() && !did_take_chest; }
    bool is_stairs_open() const { return did_clear() && did_take_chest; }

    bool did_take_chest = false;
};

class maze_obj_info_shrine : public maze_obj_info {
  public:
    maze_obj_info_shrine() : maze_obj_info(obj_type::SHRINE) {}
    void fields(archive& a) override;
    bool is_move_enable() const override { return true; }
    bool is_action_enable() const override { return !did_clear(); }
    bool is_valid_obj_id_list() const { return obj_id_list.size() == maze_enum::SHRINE_SELECT_COUNT; }

    std::vector<int> obj_id_list;
};

class maze_obj_info_merchant : public maze_obj_info {
  public:
    maze_obj_info_merchant() : maze_obj_info(obj_type::MERCHANT) {}
    void fields(archive& a) override;
    bool is_valid_obj() const {
        return adventure_item_id >= 0 && adventure_item_id_2 >= 0 && special_item_index >= 0;
    }

    int adventure_item_id = -1;
    int adventure_item_id_2 = -1;
    int special_item_index = -1;
};

// Base of the kinds that stand for one row of a table.
class maze_obj_info_drawn : public maze_obj_info {
  public:
    void fields(archive& a) override;
    int make_obj_id();  // draws the id on first use; -1 when nothing can be drawn

    int obj_id = -1;

  protected:
    using maze_obj_info::maze_obj_info;
    virtual int draw_id() = 0;
};

class maze_obj_info_blessing : public maze_obj_info_drawn {
  public:
    maze_obj_info_blessing() : maze_obj_info_drawn(obj_type::BLESSING) {}

  private:
    int draw_id() override;
};

class maze_obj_info_destiny : public maze_obj_info_drawn {
  public:
    maze_obj_info_destiny() : maze_obj_info_drawn(obj_type::DESTINY) {}
    void fields(archive& a) override;

    int pending_relic_id = -1;  // won with full slots, and not yet swapped in or declined

  private:
    int draw_id() override;
};

// Thorns or poison; they differ only in how they look.
class maze_obj_info_trap : public maze_obj_info_drawn {
  public:
    explicit maze_obj_info_trap(obj_type in_type) : maze_obj_info_drawn(in_type) {}

  private:
    int draw_id() override;
};

}  // namespace ns_maze
