#pragma once
#include "engine/motion/tween.h"
#include "game/backpack/model/backpack_fwd.h"
#include "game/backpack/screens/items/item_footprint.h"

class animator;
class group;
class label;
class picture;

namespace ns_equipment {
class obj_equipment;
}

namespace ns_inventory {

class block_list;
class vfx_rune;

// How a backpack item looks and moves: its picture on its blocks in one of four rotations, its cooldown,
// shakes and clips. The node's rectangle is the bounding box of the rotated shape. Template: backpack/item.
class inven_equipment_obj_abstract : public component {
  public:
    using tween_state = inventory_enum::obj_tween_state;

    static constexpr std::string_view ANI_NAME_ENTRY = "entry", ANI_NAME_WAIT = "wait", ANI_NAME_USE = "use",
                                      ANI_NAME_MERGE = "merge", ANI_NAME_PUT = "put", ANI_NAME_HOLD = "hold";

    void bind(binder& b) override;
    std::string readable_text() const override;  // the item's name and merge level

    // False for a row without a shape or a picture.
    bool set_info(const ns_equipment::equipment_data& in_row, int in_compose_lv, int in_rot_index);
    const ns_equipment::equipment_data* equipment_data() const { return row_; }
    int equipment_index() const;
    int compose_lv() const { return compose_lv_; }

    // ---- geometry
    int rot_index() const { return rot_index_; }
    void set_rot_index(int in_rot_index);  // the cells change at once; the picture swings round
    const item_footprint& footprint() const { return footprint_; }
    vec2 pos_left_top_center() const;  // world centre of the top-left cell: the anchor of every grid lookup
    vec2 pos_center_item() const { return body().world_position(); }
    area world_area() const;

    // ---- motion. Positions are local; a view that has never been positioned jumps.
    void set_pos(vec2 in_pos, float in_scale = 1);
    // True when it starts.
    bool tween_move(vec2 in_pos, float in_scale, float in_seconds, float in_delay = 0);
    void tween_move_stop(bool in_is_complete);
    void tween_shake(tween_state in_state, float in_delay = 0);  // NONE stops the shake
    void ani_play(std::string_view in_name);

    // ---- looks
    void set_alpha(float in_alpha);  // of the picture; the blocks stay
    void set_blocks_visible(bool in_is_visible);
    void set_cooltime(float in_ratio);  // 1: just used, 0: ready
    void update_cooltime(float in_cooltime, float in_cooltime_max);
    void refresh_vfx_rune(std::span<const vec2> in_targets_world);

  protected:
    inven_equipment_obj_abstract() = default;

  private:
    void apply_rotation(int in_rot_index);
    void place_level_badge();

    ref<group> canvas_group_img_;
    ref<block_list> block_list_;
    ref<node> game_obj_item_obj_, level_badge_;
    ref<label> txt_level_;
    ref<ns_equipment::obj_equipment> obj_equipment_;
    ref<picture> img_pic_merge_, img_cooltime_;

    const ns_equipment::equipment_data* row_ = nullptr;
    int compose_lv_ = 0;
    int rot_index_ = 0;
    item_footprint footprint_;
    std::optional<vec2> pos_target_;
    float scale_target_ = 1;
    tween tweener_move_, tweener_turn_;
    tween_state tween_state_ = tween_state::NONE;
};

}  // namespace ns_inventory
