/*
 * Shows two kinds of story bubble: one that is just a picture chosen by type, and one with a text
 * that a tap dismisses. The second raises event_do_action on the tap, then either switches itself
 * off or fades its speech, depending on a value bound from the scene. show_speech() undoes both
 * ways of hiding, so the same bubble can be used again.
 */
#include "game/tutorial/screens/talk_bubble.h"

#include "engine/motion/tween.h"
#include "engine/render/group.h"
#include "engine/render/picture.h"
#include "engine/render/sprite.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"

namespace ns_tutorial {

REGISTER_COMPONENT(ns_tutorial::talk_bubble);
REGISTER_COMPONENT(ns_tutorial::tuto_chat_bubble);

bool talk_bubble::set_type(tutorial_enum::bubble_type in_type) {
    const sprite* pic = get_pic(in_type);
    // A type without a sprite stops here, so the picture keeps what it showed before.
    return pic && set_img(body().get<picture>(), pic);
}

const sprite* talk_bubble::get_pic(tutorial_enum::bubble_type in_type) {
    switch (in_type) {
        case tutorial_enum::bubble_type::TALK: return sprite::find("common/bubble_ellipsis");
        case tutorial_enum::bubble_type::SURPRISE: return sprite::find("common/bubble_exclamation");
        case tutorial_enum::bubble_type::QUESTION: return sprite::find("common/bubble_question");
        default: return nullptr;
    }
}

void tuto_chat_bubble::bind(binder& b) {
    b.part("txt", txt_);
    b.part("speech", speech_canvas_group_);
    b.part("btn", game_obj_btn_);
    b.value("hide_speech_only_when_click", hide_speech_only_when_click_);
    b.action("onClick", &tuto_chat_bubble::onClick);
}

void tuto_chat_bubble::show_speech(std::string_view in_text) {
    body().set_active(true);
    set_text(txt_, in_text);
    set_visible_obj(game_obj_btn_, true);
    // A fade from the last tap may still be running and would pull the new speech down to 0.
    tween::stop(speech_canvas_group_);
    if (speech_canvas_group_) speech_canvas_group_->set_alpha(1);
}

void tuto_chat_bubble::onClick() {
    constexpr float FADE_SEC = 0.3f;
    game_event_mgr::instance().event_do_action.raise();
    ns_sound::sound_helper::instance().play_effect_talk_click();
    if (!hide_speech_only_when_click_) return body().set_active(false);
    tween::fade(speech_canvas_group_, 0, FADE_SEC);
    // The button goes at once, not after the 0.3 seconds of the fade, so a second tap cannot raise
    // the action again.
    set_visible_obj(game_obj_btn_, false);
}

}  // namespace ns_tutorial
