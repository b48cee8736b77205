#pragma once
#include "engine/base/event.h"
#include "engine/motion/clip_player.h"
#include "engine/scene/component.h"

template <class T>
class moving_list;

// Plays one longer clip over many nodes, and can be set to any of its moments: a reveal, a boss's great
// skill.
//
//     <node component="timeline" clips="draw/soldier" clip="tier_s">       // without `clip`: the first
//
// It plays from its start whenever it is shown (shown="false": only when asked), and at its end everything
// stays as it is (returns="true": goes back to rest).
class timeline : public component {
  public:
    void bind(binder& b) override;
    void became_active() override;
    void became_inactive() override;

    void play();  // on from time(); once it has stopped, from its start
    enum class then : int { REST, STAY };
    void stop(then in_then = then::REST);
    bool is_playing() const { return is_playing_ && is_awake(); }
    event<timeline&> event_stopped;  // at its end, by stop() or because it was hidden

    float duration() const { return clip_ ? clip_->length : 0; }
    float time() const { return player_.time(); }
    void set_time(float in_time);  // shows that moment at once, playing or not
    float speed() const { return speed_; }
    void set_speed(float in_speed) { speed_ = in_speed < 0 ? 0 : in_speed; }

    // The nodes that the clip names. Each name can stand for another node, or for none.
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
