#pragma once
#include "engine/base/ref.h"
#include "engine/scene/component.h"

class animator;
class gauge;
class label;
class picture;

namespace ns_pvp {

struct pvp_data_result;

// A league's icon and, if the template has the part, its brief name. It hides itself if there is no such
// league.
class obj_league_with_text : public component {
  public:
    void bind(binder& b) override;
    void set_info(int in_league);

  private:
    ref<picture> img_icon_;
    ref<label> txt_league_;
};

// The way from the player's league to the next. It fills from a run's old score to its new one, and moves the
// badges up as it passes leagues. Each badge has an animator with the clip "Up".
class tier_gauge : public component {
  public:
    static constexpr float TWEEN_DURATION = 0.7f;

    void bind(binder& b) override;
    void set_info(const pvp_data_result& in_result);

  private:
    void show_league(int in_league);
    void apply_score(int in_score);

    ref<obj_league_with_text> obj_league_current_, obj_league_next_;
    ref<gauge> gauge_;
    ref<label> txt_value_add_;
    int league_displayed_ = -1;
};

}  // namespace ns_pvp
