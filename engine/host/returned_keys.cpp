/*
 * Types the keys that an input method gave back without SDL reporting them. take_event() notes
 * each raw X11 key press and strikes it out again when SDL's own key event follows, while it also
 * records what is composed and committed. finish_events() then decides from these, once a frame,
 * whether the remaining keys were returned or used.
 */
#include "engine/host/returned_keys.h"

#include <SDL.h>

#include "engine/base/utf8.h"
#include "engine/input/input.h"

#ifdef SDL_VIDEO_DRIVER_X11
#include <SDL_syswm.h>
#include <X11/Xutil.h>
#include <X11/keysym.h>
#endif

namespace {

// True for an empty text as well, so a frame without any commit passes this test in
// finish_events().
bool is_korean(std::string_view in_text) {
    return std::ranges::all_of(code_points(in_text), [](char32_t each) {
        return (each >= 0x1100 && each < 0x1200) || (each >= 0x3130 && each < 0x3190) ||
               (each >= 0xAC00 && each < 0xD7B0);
    });
}

}  // namespace

void returned_keys::set_watching(bool in_is) {
    SDL_EventState(SDL_SYSWMEVENT, in_is ? SDL_ENABLE : SDL_IGNORE);
    // Keys and syllables of one text field must not reach the next.
    pressed_.clear();
    composed_.clear(), composed_before_.clear(), committed_.clear();
}

void returned_keys::take_event(const SDL_Event& in_event) {
    if (in_event.type == SDL_KEYDOWN && !pressed_.empty()) pressed_.pop_back();  // SDL reported it
    if (in_event.type == SDL_TEXTEDITING) composed_ = in_event.edit.text;
    if (in_event.type == SDL_TEXTINPUT) committed_ += in_event.text.text;
#ifdef SDL_VIDEO_DRIVER_X11
    if (in_event.type != SDL_SYSWMEVENT || in_event.syswm.msg->subsystem != SDL_SYSWM_X11) return;
    XEvent event = in_event.syswm.msg->msg.x11.event;
    if (event.type != KeyPress) return;
    constexpr std::pair<KeySym, const char*> EDIT_KEYS[] = {
        {XK_Return, "enter"},  {XK_KP_Enter, "enter"}, {XK_BackSpace, "backspace"},
        {XK_Delete, "delete"}, {XK_Left, "left"},      {XK_Right, "right"},
        {XK_Home, "home"},     {XK_End, "end"},        {XK_Escape, "escape"}};
    char text[8] = "";
    KeySym symbol = 0;
    const int length = XLookupString(&event.xkey, text, sizeof(text), &symbol, nullptr);
    auto* found = std::ranges::find(EDIT_KEYS, symbol, &std::pair<KeySym, const char*>::first);
    const bool is_switch = text[0] == ' ' && (event.xkey.state & ShiftMask);  // between Korean and Latin
    // Letters are left out, since they go into syllables.
    const bool is_typed =
        length == 1 && text[0] >= ' ' && text[0] <= '~' && !std::isalpha(text[0]) && !is_switch;
    // A key with neither name nor text is still noted: SDL's event must remove this entry and not
    // an earlier one, and finish_events() recognises a letter by it.
    if (found != std::end(EDIT_KEYS))
        pressed_.push_back({found->second, {}});
    else
        pressed_.push_back({{}, is_typed ? text : ""});
#endif
}

void returned_keys::finish_events() {
    // A key that ended a Korean syllable was returned. One that changed the syllable, or that another method
    // turned into text, was used. In a slow frame, letters may have begun the next syllable since.
    const bool is_returned = is_korean(committed_) && (composed_before_.empty() || !committed_.empty());
    // Empties the list even if nothing is typed, so that used keys don't come up again in a later
    // frame.
    const auto all = std::exchange(pressed_, {});
    for (size_t i = 0; is_returned && i < all.size(); ++i) {
        const bool precedes_letter = all.back().name.empty() && all.back().text.empty();
        // If a syllable is still being composed, keys count only when a letter came last. After
        // `1` and then a letter in one frame, the `1` is typed, and the letter's empty entry does
        // nothing.
        if (!composed_.empty() && !precedes_letter) continue;
        if (!all[i].text.empty()) input::type(all[i].text);
        if (all[i].name.empty()) continue;
        input::key_down(all[i].name);
        input::key_up(all[i].name);
    }
    composed_before_ = composed_;
    committed_.clear();
}
