/*
 * Builds the title picture for the player's chapter and runs what happens on it. title_controller
 * reads the list of templates, picks one by chapter and chance, and keeps the title made from it.
 * That title then reacts to events that show its touch label and login buttons, and passes a tap
 * on as event_login_skip_click. title_logo works apart from both and sets the logo's sprite by
 * language.
 */
#include "game/scenes/front/login/title.h"

#include "engine/base/numbers.h"
#include "engine/base/rng.h"
#include "engine/base/texts.h"
#include "engine/motion/tween.h"
#include "engine/render/picture.h"
#include "engine/render/sprite.h"
#include "engine/scene/binder.h"
#include "engine/scene/prefab.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/assets/sprite_name_common.h"
#include "game/scenes/front/login/platform_login_controller.h"

namespace ns_scene_login {

REGISTER_COMPONENT(ns_scene_login::title);
REGISTER_COMPONENT(ns_scene_login::title_controller);

// ---- title

void title::bind(binder& b) {
    b.value("chapter_boss", chapter_boss_);
    b.value("shake_idle_power", shake_idle_power_);
    b.value("shake_idle_duration", shake_idle_duration_);
    b.value("shake_idle_rest", shake_idle_rest_);
    b.part("bg", bg_);
    b.part("txt_touch", txt_touch_);
    b.part("login_controller", platform_login_controller_);
    b.action("onSkipClick", &title::onSkipClick);
}

// The label stays hidden until event_touch_img_visible asks for it.
void title::init() { set_visible_obj(txt_touch_, false); }

void title::listen() {
    auto& hub = game_event_mgr::instance();
    on(hub.event_touch_img_visible,
       [this](bool in_is_visible) { set_visible_obj(txt_touch_, in_is_visible); });
    on(hub.event_platform_login_controller_show, [this] {
        if (platform_login_controller_) platform_login_controller_->show();
    });
}

void title::became_active() {
    if (is_chapter_boss() && bg_) start(shake_idle());
}

void title::became_inactive() { tween::stop(bg_); }

// Shakes and rests in turn without end. With the default ranges the strength is 0.6 to 1.2 times
// 6, so 3.6 to 7.2, and a new shake starts every 1.9 to 4.1 seconds.
routine title::shake_idle() {
    const auto draw = [](vec2 in_range) { return cosmetic_rng::random_float(in_range.x, in_range.y); };
    while (true) {
        // Drawn once and used twice: the wait below has to cover this same shake, so that the next
        // one starts only after it and a rest.
        const float duration = draw(shake_idle_duration_);
        tween::shake(bg_, draw(shake_idle_power_) * SHAKE_IDLE_AMOUNT, duration)
            .vibrato(SHAKE_IDLE_VIBRATO)
            .randomness(SHAKE_IDLE_RANDOMNESS)
            .steady();
        co_await seconds(duration + draw(shake_idle_rest_));
    }
}

void title::onSkipClick() { game_event_mgr::instance().event_login_skip_click.raise(); }

// ---- title_controller

void title_controller::bind(binder& b) {
    std::string titles;
    b.value("titles", titles);
    // "dusk lord_gloam:1" gives {dusk, -1} and {lord_gloam, 1}: a word without a colon keeps the
    // default -1 and counts as an ordinary title.
    for (const std::string& word : split(titles, " ")) {
        const auto pieces = split(word, ":");
        prefab_info_list_.push_back({pieces[0]});
        if (pieces.size() > 1) read_number(pieces[1], prefab_info_list_.back().chapter_boss);
    }
}

void title_controller::listen() {
    auto& hub = game_event_mgr::instance();
    on(hub.event_save_data_basic_load_succ, [this] { make_title(); });
    on(hub.event_login_title_visible, [this](bool in_is_visible) {
        // Making the title is harmless when there is one already, and hiding keeps it, so showing
        // it again brings back the same picture.
        if (in_is_visible) make_title();
        set_visible_obj(title_, in_is_visible);
    });
}

void title_controller::became_active() {
    // A chapter above 0 means that the player's progress is known already; otherwise the title
    // waits for one of the events in listen().
    if (game_info_mgr::instance().chapter_current() > 0) make_title();
}

// Returns true only when this call made the title. A failed attempt leaves title_ empty, so a
// later call can try again.
bool title_controller::make_title() {
    if (title_) return false;
    const std::string name = find_name(prefab_info_list_, game_info_mgr::instance().chapter_current());
    const prefab* found = name.empty() ? nullptr : prefab::find("ui/title/" + name);
    node* made = found ? found->make(body()) : nullptr;
    if (!made) return false;
    made->set_name(name);
    title_ = made->get<title>();
    // A template without a title component is of no use here, and its node would otherwise stay in
    // the scene.
    if (!title_) made->destroy();
    return bool(title_);
}

std::string title_controller::find_name(const std::vector<prefab_info>& in_titles, int in_chapter) {
    const auto boss = std::ranges::find(in_titles, in_chapter, &prefab_info::chapter_boss);
    // Without the check for a chapter above 0, a chapter of -1 would match the ordinary titles,
    // which carry -1 too. With "dusk lord_gloam:1", chapter 1 gets lord_gloam about half the time
    // and dusk otherwise; chapter 2 gets dusk.
    if (in_chapter > 0 && boss != in_titles.end() && cosmetic_rng::random_float(0, 1) < PROB_BOSS)
        return boss->name;

    auto choices = in_titles;
    std::erase_if(choices, [](const prefab_info& each) { return each.chapter_boss > 0; });
    // A list of nothing but boss titles still yields one, whatever its chapter; only an empty list
    // gives an empty name.
    if (choices.empty()) choices = in_titles;
    if (choices.empty()) return {};
    return choices[static_cast<size_t>(cosmetic_rng::random_int(0, static_cast<int>(choices.size())))].name;
}

// Shows the game's logo in the player's script, on the picture of its node.
class title_logo : public component {
  public:
    // The language can change after the node became active, so the logo is set again once texts
    // are loaded.
    void listen() override { on(game_event_mgr::instance().event_lang_loaded, &title_logo::refresh); }
    void became_active() override { refresh(); }

  private:
    static std::string_view sprite_name(lang_enum::lang_type in_lang) {
        using names = ns_atlas::sprite_name_common;
        switch (in_lang) {
            case lang_enum::lang_type::ZH_CN: return names::TITLE_CN;
            case lang_enum::lang_type::ZH_TW: return names::TITLE_TW;
            case lang_enum::lang_type::JP: return names::TITLE_JP;
            case lang_enum::lang_type::THAI: return names::TITLE_THAI;
            // Languages without a logo of their own get the English one.
            default: return names::TITLE_ENG;
        }
    }

    void refresh() {
        const auto name = sprite_name(game_info_mgr::instance().lang_type());
        set_img(ref<picture>(body().get<picture>()), sprite::find(format_text("common/{}", name)));
    }
};
REGISTER_COMPONENT(ns_scene_login::title_logo);

}  // namespace ns_scene_login
