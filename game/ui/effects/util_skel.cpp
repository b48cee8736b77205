/*
 * Guards skeleton calls against a missing skeleton and against negative bone indices.
 */
#include "game/ui/effects/util_skel.h"

#include "engine/motion/skeleton.h"

namespace util_skel {

vec2 get_bone_pos(const ref<skeleton>& in_skeleton, int in_bone) {
    // Zero can also be a real position, so the result doesn't tell whether the bone exists.
    return in_skeleton && in_bone >= 0 ? in_skeleton->bone_position(in_bone) : vec2{};
}

// Missing bones are left out, so the result may be shorter than in_bones and its indices may
// shift: {3, -1, 5} gives two positions.
void get_bone_pos_list(const ref<skeleton>& in_skeleton, std::span<const int> in_bones,
                       std::vector<vec2>& out_positions) {
    out_positions.clear();
    if (!in_skeleton) return;
    for (int bone : in_bones) {
        if (bone >= 0) out_positions.push_back(in_skeleton->bone_position(bone));
    }
}

bool set_attachment(const ref<skeleton>& in_skeleton, std::string_view in_slot,
                    std::string_view in_attachment) {
    return in_skeleton && in_skeleton->show(in_slot, in_attachment);
}

bool has_ani(const ref<skeleton>& in_skeleton, std::string_view in_name) {
    return in_skeleton && in_skeleton->has(in_name);
}

}  // namespace util_skel
