#pragma once
#include <vector>

#include "engine/base/color.h"
#include "game/economy/rewards/screens/reward_tap_target.h"

class label;
class picture;
class shape;

namespace ns_item {

struct list_item_options {
    bool show_have = false;  // "800/1.2K", with the owned amount in red when it is too small
    bool is_exact = false;   // with show_have: "800/1200"
    bool show_value = true;
    std::string_view mark;  // "x" for "x300"
    BBNumber bonus;         // a second line, "(+20)"
};

// One reward or cost as a tile: the kit's <reward> with its parts "picture" and "count". With the attribute
// tier_colors, the tile takes the colour of the reward's rarity. With the part "portrait", soldiers are shown
// there, since their portraits are cut off below and at the sides; "medallion" is the optional frame around
// it.
class list_item : public ns_reward::reward_tap_target {
  public:
    void bind(binder& b) override;
    void init() override;

    // False for an invalid reward.
    virtual bool set_info(const ns_reward::reward_data& in_reward, const list_item_options& in_options = {});

  protected:
    void show_contents(bool in_is_visible);

  private:
    std::string str_count(const list_item_options& in_options) const;

    ref<shape> img_bg_;
    ref<picture> img_pic_, img_portrait_;
    ref<node> medallion_;
    ref<label> txt_count_;
    std::vector<color> tier_colors_;
    bool use_bg_ = true;
};

}  // namespace ns_item
