#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "engine/ui/press_target.h"
#include "game/ui/popups/popup_enum.h"

class args;

namespace ns_popup {

// The base of modal screens. `popup_mgr` instantiates it from its template, passes its arguments and shows
// it; it is destroyed on close. It blocks touches while it fades, and closes by its cross, the back key or a
// tap on the template's root, which is silent unless tap_sound="true".
//
//     <popup component="ns_shop::shop_popup">
//         <window title="@SHOP" close="onCloseClick"> ... </window>
//     </popup>
class popup : public component, public press_target {
  public:
    static constexpr float TWEEN_DURATION = 0.15f;

    void bind(binder& b) override;

    // Receives the arguments, again whenever it is opened while it is showing. Returning false cancels the
    // opening.
    virtual bool set_info(const args& in_args) = 0;
    // Whether it hides the battle's or the maze's HUD.
    virtual bool is_hud_hide() const { return false; }

    virtual bool show(bool in_use_tween);
    virtual bool hide(bool in_use_tween = true, bool in_use_esc = false);

    virtual void onCloseClick();
    virtual void onBgClick();
    void onHomeClick();  // also closes all other popups

    popup_enum::index popup_index() const { return popup_index_; }
    popup_enum::layer layer() const { return layer_; }
    void set_base_info(popup_enum::index in_index, popup_enum::layer in_layer);

    popup_enum::state state() const { return state_; }
    // Whether it ignores touches: while it fades, or while a subclass waits for a response.
    bool did_click() const { return did_click_; }
    void set_did_click(bool in_did);

    bool is_hide_when_click_dark_layer() const { return is_hide_when_click_dark_layer_; }
    void set_is_hide_when_click_dark_layer(bool in_does) { is_hide_when_click_dark_layer_ = in_does; }
    // A popup that the back key doesn't close also blocks the key for those below.
    bool is_hide_using_back_btn() const { return is_hide_using_back_btn_; }
    void set_is_hide_using_back_btn(bool in_does) { is_hide_using_back_btn_ = in_does; }

    void click(const pointer& in_finger) override;
    void resized() override { start(place_again()); }

  protected:
    // For a popup that stands beside what it explains. Called again when the screen's size has changed.
    virtual void place() {}
    virtual void show_complete();
    // Destroys it. Overrides call it last.
    virtual bool hide_internal();
    // The enter key confirms the topmost dialog, once the player could read it.
    bool is_enter_released() const;

  private:
    routine place_again();
    void enter(popup_enum::state in_state);
    bool fades() const;
    bool covers_screen() const;

    popup_enum::index popup_index_ = popup_enum::NONE;
    popup_enum::layer layer_ = popup_enum::layer::NONE;
    popup_enum::state state_ = popup_enum::state::NONE;
    bool did_click_ = false;
    bool is_hide_when_click_dark_layer_ = true;
    bool is_hide_using_back_btn_ = true;
    bool has_tap_sound_ = false;
    tween fade_;
};

}  // namespace ns_popup
