#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/battle/flow/battle_enum.h"
#include "game/ui/popups/timed_close_popup.h"

class button;
class label;

namespace ns_party::lineup {
class contents_lineup;
}
namespace ns_reward {
class reward_data_list;
class reward_list;
}  // namespace ns_reward

// The bases of the popups that both dungeons have. Overridden hooks must call them.
namespace ns_dungeon {

// A dungeon's front screen. Nothing can be started until the server has said that the dungeon is open.
class lobby_abstract : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void listen() override;
    bool set_info(const args&) override;
    void onCloseClick() override;  // to the main lobby

  protected:
    explicit lobby_abstract(ns_scene::scene_enum::index in_scene) : scene_index_(in_scene) {}

    virtual void refresh() = 0;
    bool check_open() const;  // false, with a notice, before the server's permission
    static void set_countdown(const ref<label>& in_label, float in_remain_sec, std::string_view in_key);

  private:
    void onDungeonEnable(bool in_is_enable);

    ns_scene::scene_enum::index scene_index_;
    ref<label> txt_title_;
    bool is_enable_using_server_ = false;
};

// Shows the lineup for editing before a run or a try. The arena uses it too.
class enter_abstract : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void listen() override;
    bool set_info(const args&) override;
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override;

  protected:
    virtual void onStartClick() = 0;
    int party_count() const;
    bool check_party_not_empty();  // false, with a warning that leads to the lineup's edit mode
    void edit_lineup();

    ref<button> btn_start_;

  private:
    void refresh_start_btn();

    ref<ns_party::lineup::contents_lineup> contents_lineup_;
};

// Ends a run, a try or a sweep, so every way of closing it leaves the scene.
class result_abstract : public ns_popup::timed_close_popup {
  public:
    result_abstract();

    void bind(binder& b) override;
    void listen() override;
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override;

  protected:
    bool show_result(ns_battle::battle_enum::result in_result, int in_floor,
                     const ns_reward::reward_data_list& in_rewards);  // false for NONE
    virtual void leave_scene() const = 0;

  private:
    routine play_sound(ns_battle::battle_enum::result in_result);

    ref<label> txt_result_, txt_floor_;
    ref<ns_reward::reward_list> reward_list_;
    ref<node> game_obj_report_;
    std::vector<ref<node>> game_objs_win_, game_objs_lose_;
};

}  // namespace ns_dungeon
