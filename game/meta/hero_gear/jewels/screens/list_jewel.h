#pragma once
#include "engine/scene/component.h"
#include "game/meta/hero_gear/jewels/jewel_info.h"

class custom_color_img;
class label;
class picture;

namespace ns_jewel {

// A jewel's tile, of any size. The template jewel/gem shows its tier and the emblem of its kind; jewel/tile
// adds the gear part, the lock and a count.
class list_jewel : public component {
  public:
    void bind(binder& b) override;

    void set_info(const jewel_info& in_jewel, int in_count = 1);  // without an id the emblem is left out
    void hide_kind();  // for a tile that stands for jewels of several kinds
    bool set_info_using_reward_index(int in_reward_index, int in_count);
    const jewel_info& jewel() const { return jewel_; }

  private:
    void onClickForBrief();

    ref<custom_color_img> img_slot_, img_glow_;
    ref<picture> img_pic_, img_kind_, img_type_;
    ref<node> game_obj_lock_;
    ref<label> txt_count_;
    jewel_info jewel_;
};

}  // namespace ns_jewel
