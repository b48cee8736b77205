// Widgets that follow the player's progress through the stages. Only templates name them.
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/ui/CustomColor.h"

namespace ns_stage {

// The stage and floor of the run. It is written once, since the scene is reloaded for every floor.
class obj_chapter : public component {
  public:
    void bind(binder& b) override { b.part("txt", txt_); }

    void init() override {
        const auto& run = stage_info_mgr::instance();
        const auto& stages = stage_mgr::instance();
        set_text(txt_, stages.str_chapter_stage(run.current_stage()) + "\n" +
                           str_color(stages.str_floor(run.current_floor()), "#FFFFFF"));
    }

  private:
    ref<label> txt_;
};
REGISTER_COMPONENT(ns_stage::obj_chapter);

// The chapter and number of the stage that the next run will play.
class obj_chapter_lobby : public component {
  public:
    void bind(binder& b) override {
        b.part("txt_chapter", txt_chapter_);
        b.part("txt_stage", txt_stage_);
        b.optional_part("img_chapter", img_chapter_);
        b.optional_part("pictures", pictures_);
    }

    void listen() override {
        on(stage_mgr::instance().event_stage_last_refresh, &obj_chapter_lobby::refresh);
    }
    void became_active() override { refresh(); }

  private:
    void refresh() {
        const auto& stages = stage_mgr::instance();
        const stage_data* next = stages.get_data(stages.get_stage_last_playable());
        set_text(txt_chapter_, next ? stages.str_chapter_title(next->chapter) : "");
        set_text(txt_stage_, next ? stages.str_chapter_stage_brief(next->stage) : "");
        if (next) set_img(img_chapter_, CustomColor::get_sprite(pictures_, next->chapter - 1));
    }

    ref<label> txt_chapter_, txt_stage_;
    ref<picture> img_chapter_;
    ref<CustomColor> pictures_;  // one for each chapter
};
REGISTER_COMPONENT(ns_stage::obj_chapter_lobby);

// Hides its node until the first stage, or the first two, are cleared.
class obj_hide_when_stage_tuto : public component {
  public:
    void bind(binder& b) override {
        b.value("is_hide_when_stage_1_tuto", is_hide_when_stage_1_tuto_);
        b.value("is_hide_when_stage_2_tuto", is_hide_when_stage_2_tuto_);
    }

    void init() override { refresh(); }

    void listen() override {
        listen_while_inactive();
        on(stage_mgr::instance().event_stage_last_refresh, &obj_hide_when_stage_tuto::refresh);
    }

  private:
    void refresh() {
        const auto& stages = stage_mgr::instance();
        const bool is_tuto_ing = (is_hide_when_stage_1_tuto_ && stages.is_stage_1_tuto_ing()) ||
                                 (is_hide_when_stage_2_tuto_ && stages.is_stage_2_tuto_ing());
        body().set_active(!is_tuto_ing);
    }

    bool is_hide_when_stage_1_tuto_ = true;
    bool is_hide_when_stage_2_tuto_ = true;
};
REGISTER_COMPONENT(ns_stage::obj_hide_when_stage_tuto);

}  // namespace ns_stage
