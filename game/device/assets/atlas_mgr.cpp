/*
 * Loads atlases and finds their sprites by path; loaded_ records each success, and get_sprite
 * returns null until its atlas is in there.
 */
#include "game/device/assets/atlas_mgr.h"

#include "engine/assets/content.h"
#include "engine/render/sprite.h"

CREATE_MANAGER(ns_atlas::atlas_mgr)

namespace ns_atlas {

bool atlas_mgr::load(atlas_enum::type in_type) {
    auto name = name_of(in_type);
    // Either failure leaves loaded_ unchanged.
    if (content::file(format_text("art/{}.atlas", name)).empty() || !sprite::load(name)) return false;
    loaded_.insert(in_type);
    return true;
}

const sprite* atlas_mgr::get_sprite(atlas_enum::type in_type, std::string_view in_name) const {
    if (in_name.empty() || !is_loaded(in_type)) return nullptr;
    static auto& path = *new std::string;  // reused, because battles ask on every hit
    // TRAP with "spike" gives the path "trap/spike".
    return sprite::find(path.assign(name_of(in_type)).append("/").append(in_name));
}

}  // namespace ns_atlas
