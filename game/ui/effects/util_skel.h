#pragma once
#include <span>
#include <string_view>
#include <vector>

#include "engine/base/ref.h"
#include "engine/base/vec.h"

class skeleton;

// Bone positions, slot attachments and clip lookup for a skeleton that may be missing. Bones are the indices
// that skeleton::find_bone returns, -1 for a missing one.
namespace util_skel {

vec2 get_bone_pos(const ref<skeleton>& in_skeleton, int in_bone);  // in the world; zero when missing
// Replaces the list with the world positions of the bones that exist, in order.
void get_bone_pos_list(const ref<skeleton>& in_skeleton, std::span<const int> in_bones,
                       std::vector<vec2>& out_positions);
// Shows another drawing in a slot; an empty name empties the slot.
bool set_attachment(const ref<skeleton>& in_skeleton, std::string_view in_slot,
                    std::string_view in_attachment);
bool has_ani(const ref<skeleton>& in_skeleton, std::string_view in_name);

}  // namespace util_skel
