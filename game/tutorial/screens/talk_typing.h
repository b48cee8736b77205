#pragma once
#include "engine/base/owner.h"
#include "engine/base/routine.h"

class label;

namespace ns_tutorial {

// Reveals a label's text one character at a time, in game seconds; blanks cost no time. The last characters
// may be a continue marker, which blinks once the text is complete. Its routines run on its owner.
class talk_typing {
  public:
    static constexpr float SEC_PER_CHAR_DEFAULT = 0.03f;

    talk_typing(owner& in_owner, const ref<label>& in_txt, float in_sec_per_char = SEC_PER_CHAR_DEFAULT)
        : owner_(in_owner), txt_(in_txt), sec_per_char_(in_sec_per_char) {}

    bool play(float in_delay_start = 0);  // shows everything at once when it cannot type
    bool stop();                          // true when it was typing
    bool skip();
    bool is_typing() const { return typing_.is_running(); }
    float calc_duration() const;
    void set_indicator_count(int in_count);  // also starts or ends the blinking of a complete text

  private:
    static constexpr float SEC_BLINK = 0.5f;

    int count_text() const;
    void show_all();
    routine do_typing(float in_delay_start);
    routine do_blink();

    owner& owner_;
    ref<label> txt_;
    float sec_per_char_;
    int count_indicator_ = 0;
    routine_handle typing_, blink_;
};

}  // namespace ns_tutorial
