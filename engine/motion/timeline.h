#pragma once
#include "engine/base/event.h"
#include "engine/motion/clip_player.h"
#include "engine/scene/component.h"

template <class T>
class moving_list;

// Plays one long, seekable clip over many nodes, such as a reveal or a boss skill.
//
//     <node component="timeline" clips="draw/soldier" clip="tier_s">       // without `clip`: the first
//
// It plays on every activation (shown="false": only on request), and keeps its last frame (returns="true":
// returns to rest).
class timeline : public component {
  public:
    void bind(binder& b) override;
    void became_active() override;
    void became_inactive() override;

    void play();  // from time(), or from the start after it has stopped
    enum class then : int { REST, STAY };
    void stop(then in_then = then::REST);
    bool is_playing() const { return is_playing_ && is_awake(); }
    event<timeline&> event_stopped;  // at its end, by stop() or because it was hidden

    float duration() const { return clip_ ? clip_->length : 0; }
    float time() const { return player_.time(); }
    void set_time(float in_time);  // seeks, whether playing or not
    float speed() const { return speed_; }
    void set_speed(float in_speed) { speed_ = in_speed < 0 ? 0 : in_speed; }

    // The node names that the clip uses. Each can be rebound to another node, or to none, before it plays.
    std::vector<std::string_view> tracks() const;
    void set_track(std::string_view in_name, node* in_node);

    void set_clip(const clip* in_clip);

  private:
    friend class motion;
    friend class moving_list<timeline>;

    static moving_list<timeline>& all();
    void advance();
    void end(then in_then);

    const clip* clip_ = nullptr;
    clip_player player_;
    float speed_ = 1;
    int64_t began_ = 0;  // the frame
    bool is_playing_ = false;
    bool has_stopped_ = true;
    bool plays_when_shown_ = true;
    bool returns_ = false;
};
