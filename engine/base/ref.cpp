/*
 * Gives an object a slot in a shared generation table on its first ref, and raises that slot's
 * generation when the object goes, which outdates its refs.
 */
#include "engine/base/ref.h"

uint32_t referable::hold() const {
    // Also returns GONE, so a forgotten object gets no new slot.
    if (place_ != NEVER_HELD) return place_;
    if (free_places_.empty()) {
        place_ = static_cast<uint32_t>(generations_.size());
        generations_.push_back(0);
    } else {
        place_ = free_places_.back();
        free_places_.pop_back();
    }
    return place_;
}

void referable::forget() {
    if (place_ != NEVER_HELD && place_ != GONE) {
        ++generations_[place_];
        free_places_.push_back(place_);
    }
    place_ = GONE;
}
