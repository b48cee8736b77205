#include "engine/scene/binder.h"
#include "game/modes/stage/stage_mgr.h"

namespace ns_scene_lobby {

// Shows its parts `dusk` until the end of chapter 2 brings the mornings back, and its parts `morning` from
// then on.
class time_of_day : public component {
  public:
    void bind(binder& b) override {
        b.parts("dusk", dusk_);
        b.parts("morning", morning_);
    }

    void became_active() override {
        const bool is_morning = ns_stage::stage_mgr::instance().did_clear_chapter(CHAPTER_MORNING);
        for (const auto& each : dusk_) each->set_active(!is_morning);
        for (const auto& each : morning_) each->set_active(is_morning);
    }

  private:
    static constexpr int CHAPTER_MORNING = 2;

    std::vector<ref<node>> dusk_, morning_;
};
REGISTER_COMPONENT(ns_scene_lobby::time_of_day);

}  // namespace ns_scene_lobby
