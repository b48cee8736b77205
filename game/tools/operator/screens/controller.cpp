#include "engine/base/clocks.h"
#include "engine/base/log.h"
#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_mgr.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_loader.h"
#include "game/net/session/orv_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/scenes/front/login/json_loader.h"
#include "game/tools/operator/op_tool_settings.h"

namespace ns_op_tool {

// The operator scene's start-up. Its screen stays hidden until the tables are loaded.
class controller : public component {
  public:
    static constexpr int FRAME_RATE = 60;

    void bind(binder& b) override { b.part("screen", screen_); }
    void init() override { json_loader_ = &body().add<ns_scene_login::json_loader>(); }
    void listen() override;
    void started() override { start(set_up()); }

  private:
    routine set_up();
    static void load_resources();

    ref<node> screen_;
    ref<ns_scene_login::json_loader> json_loader_;
};
REGISTER_COMPONENT(ns_op_tool::controller);

void controller::listen() {
    auto& hub = game_event_mgr::instance();
    on(hub.event_asset_load_succ, [this] { json_loader_->lood_json_data_addr(); });
    on(hub.event_data_load_succ, [this] { screen_->set_active(true); });
}

routine controller::set_up() {
    if (!op_tool_settings::current().is_op_tool) {
        log_error("ns_op_tool.controller", "op_tool set false!");
        game_mgr::instance().quit();
        co_return;
    }
    co_await next_frame();
    clocks::set_target_frame_rate(FRAME_RATE);
    co_await next_frame();
    load_resources();
    lib_orv::orv_mgr::instance().get_gate_info(lib_orv::orv_enum::gate_info_type::ALL);
    co_await next_frame();
    json_loader_->asset_download();
}

void controller::load_resources() {
    ns_sound::sound_loader::instance().load();
    for (const auto& each : ns_atlas::atlas_enum::TYPE_NAMES)
        ns_atlas::atlas_mgr::instance().load(each.value);
    ns_save_data::save_data_mgr::instance().keep_state();
    lang_mgr::instance().init_base(true, lang_enum::lang_type::ENG);
    lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
}

}  // namespace ns_op_tool
