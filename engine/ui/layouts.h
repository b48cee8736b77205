#pragma once

class arranger;
class node;

// Runs the pending layout passes before a frame is drawn. Texts, pictures, sizes and child lists mark their
// layouts dirty by themselves.
class layouts {
  public:
    // Called by the frame loop: before the late updates, and again for what they changed.
    static void update();
    static void settle();

    // Lays out a subtree immediately, also restoring children that code or a tween moved.
    static void rebuild(node& in_top);
    // Lays out everything at the end of this frame and the next.
    static void refresh();

  private:
    friend class arranger;
    static void put(arranger& in_waiting);
};
