#pragma once
#include "game/device/sound/sound_helper.h"
#include "game/tutorial/scripts/tuto_type_abstract.h"
#include "game/tutorial/scripts/util_common.h"

namespace ns_tutorial {

// The base of scripts that tell the story and teach nothing by hand.
class tuto_story : public tuto_type_abstract {
  protected:
    // A story recorded at its start plays once, even if the game is closed in the middle of it.
    enum class record { AT_END, AT_START };

    static constexpr float FADE_DURATION = 1;

    tuto_story(index in_index, record in_when) : tuto_type_abstract(in_index) {
        if (in_when == record::AT_START) push_data();
    }

    // Stops the music and fades the screen to black.
    void add_fade_out() {
        add_pause(FADE_DURATION, [this] {
            ns_sound::sound_helper::instance().stop_bgm();
            fade_out(FADE_DURATION);
        });
    }
    void add_fade_in() {
        add_pause(FADE_DURATION, [this] {
            fade_in(FADE_DURATION);
            hide_cards();
        });
    }
    void fade_out(float in_sec) {
        did_fade_out_ = true;
        hide_cards();
        util_common::fade_show(in_sec);
    }
    void fade_in(float in_sec) {  // does nothing unless the screen is faded out
        if (std::exchange(did_fade_out_, false)) util_common::fade_hide(in_sec);
    }
    // For a scene that the party hasn't entered yet.
    void add_line_without_cards(std::string in_lang_key, const narration& in_style) {
        add_step([=, this] {
            const bool is_shown = talk_lang_simple(in_lang_key, in_style);
            hide_cards();
            return is_shown;
        });
    }
    // Hides the party's cards until the next step, which shows them again.
    static void hide_cards() { send(command::SOLDIER_LIST_VISIBLE, {false}); }

  private:
    bool did_fade_out_ = false;
};

}  // namespace ns_tutorial
