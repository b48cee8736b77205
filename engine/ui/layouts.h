#pragma once

class arranger;
class node;

// Keeps every layout in order: what changed during a frame stands in its place before the frame is drawn.
// Texts, pictures, sizes and children tell of themselves when they change, so nobody has to ask.
class layouts {
  public:
    // By the frame loop: before the late updates, and for what these changed.
    static void update();
    static void settle();

    // For who needs the places now: all is in order when it returns. What was moved out of its place there,
    // by hand or by a tween, is put back.
    static void rebuild(node& in_top);
    // The same for everything, at the end of this frame and of the next.
    static void refresh();

  private:
    friend class arranger;
    static void put(arranger& in_waiting);
};
