/*
 * Draws a profile picture and its frame as one widget. set_info pins a given pair, refresh goes
 * back to the pair the player has equipped, and both end in show, which sets the two images. The
 * refresh events of the two managers lead to onRefresh, which redraws only while the widget
 * follows the player.
 */
#include "game/meta/collections/cosmetics/screens/frame_profile.h"

#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"

REGISTER_COMPONENT(ns_profile::frame_profile);

namespace ns_profile {

using ns_profile_frame::profile_frame_mgr;

void frame_profile::bind(binder& b) {
    b.part("img_pic", img_pic_);
    b.part("img_frame", img_frame_);
}

void frame_profile::listen() {
    on(profile_mgr::instance().event_refresh, &frame_profile::onRefresh);
    on(profile_frame_mgr::instance().event_refresh, &frame_profile::onRefresh);
}

std::string frame_profile::readable_text() const { return format_text("{}/{}", pic_, frame_); }

void frame_profile::set_info(int in_pic, int in_frame) {
    is_own_ = false;
    show(in_pic, in_frame);
}

void frame_profile::refresh() {
    is_own_ = true;
    show(profile_mgr::instance().my_store().equip_index(),
         profile_frame_mgr::instance().my_store().equip_index());
}

void frame_profile::onRefresh() {
    if (is_own_) refresh();
}

void frame_profile::show(int in_pic, int in_frame) {
    const auto& pictures = profile_mgr::instance();
    const auto& frames = profile_frame_mgr::instance();
    // An index without a table row is replaced before it is stored, so a card's missing picture of
    // -1 is drawn, and reported by readable_text, as INDEX_DEFAULT.
    pic_ = pictures.get_data(in_pic) ? in_pic : ns_cosmetic::INDEX_DEFAULT;
    frame_ = frames.get_data(in_frame) ? in_frame : ns_cosmetic::INDEX_DEFAULT;
    set_img(img_pic_, pictures.get_pic(pic_));
    set_img(img_frame_, frames.get_pic(frame_));
}

}  // namespace ns_profile
