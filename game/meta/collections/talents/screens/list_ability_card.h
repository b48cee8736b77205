#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "engine/scene/rows.h"

class drawable;
class label;
class picture;
struct level_data;

namespace ns_talent {

struct talent_data;

// A talent's card. Its owned face has the picture, the name, the stars and one slot for each copy towards
// the next star; its cover shows only the tier. A tap opens the details.
class list_ability_card : public component {
  public:
    void bind(binder& b) override;

    int id() const;  // -1 without a row
    void set_info(const talent_data& in_row);
    void refresh();  // the face that the player's copies call for
    void show_normal(int in_count);
    void show_cover();

    // ---- effects of the owned face; all times are seconds
    void play_amount_fill(int in_slot, float in_delay);
    void play_star_appear(int in_first_star, float in_interval);
    void play_shine_once(float in_duration);
    void play_merge();

  private:
    void make_stars(int in_stars);
    void make_slots(const level_data& in_gauge);
    void onClick();

    ref<node> obj_normal_, obj_cover_;
    ref<drawable> img_bg_;
    ref<picture> img_pic_;
    ref<label> txt_title_, txt_tier_;
    row_maker template_star_, template_slot_;
    std::vector<ref<node>> stars_, slots_;
    const talent_data* data_ = nullptr;
    tween tween_shine_;
};

}  // namespace ns_talent
