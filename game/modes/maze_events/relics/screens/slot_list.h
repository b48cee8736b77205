#pragma once
#include "engine/scene/component.h"
#include "engine/scene/rows.h"

class picture;

namespace ns_maze_obj::adventure_item::select {

// One of the run's relic slots. A tap explains its relic or, in replace mode, picks it.
class slot_item : public component {
  public:
    using slot_callback = std::function<void(int in_slot)>;

    void bind(binder& b) override;

    void set_info(int in_slot, slot_callback in_on_replace);
    void set_replace_mode(bool in_is_on);
    void play_arrive();
    const picture* img_pic() const { return img_pic_.get(); }

  private:
    bool has_relic() const;
    void onClick();

    ref<picture> img_pic_, img_slot_;
    ref<node> game_obj_empty_, game_obj_replace_target_;
    slot_callback on_replace_;
    int slot_ = -1;
    bool is_replace_mode_ = false;
};

// The run's five relic slots, named slot_0 to slot_4, in the HUD and in the relic popups.
class slot_list : public component {
  public:
    void bind(binder& b) override;

    // Shows the relics held now, out of replace mode.
    bool make_items(const slot_item::slot_callback& in_on_replace = {});
    void set_replace_mode(bool in_is_on);
    slot_item* get_item(int in_slot) const;

  private:
    row_maker slot_rows_;
    std::vector<ref<slot_item>> items_;
};

}  // namespace ns_maze_obj::adventure_item::select
