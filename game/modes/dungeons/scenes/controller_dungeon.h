#pragma once
#include "game/scenes/battle/controller_abstract.h"
#include "game/ui/popups/popup_enum.h"

namespace ns_scene_dungeon {

class scene_dungeon_abstract;

// Base of the dungeons' controllers. The back key leaves the dungeon's lobby, asks whether to give up during
// a run, and belongs to the result popup afterwards.
class controller_dungeon : public ns_scene_ingame::controller_abstract {
  protected:
    controller_dungeon(scene_dungeon_abstract& in_scene, ns_popup::popup_enum::index in_result_popup);

    bool is_run_ing() const;
    bool is_lobby_idle() const;  // in the dungeon's lobby, and not showing a sweep's result
    void onGiveup(bool in_is_all) override;

  private:
    void onTouchBackBtn() override;
    void onExitYes() override;
    bool is_result_mode() const override { return !is_run_ing(); }
    std::string str_exit_title() const override;

    scene_dungeon_abstract& scene_dungeon_;
    ns_popup::popup_enum::index result_popup_;
};

}  // namespace ns_scene_dungeon
