/*
 * Makes a button for each language channel, marks the one in use, and stores the tapped one in
 * game_info_mgr. The popup itself neither fetches messages nor touches the chat screens.
 */
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/app/game_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/social/chat/chat_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_chat {

// The language channels. A tap switches to one and closes the popup.
class chat_channel_select : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.rows("item", prefab_item_);
    }

    void init() override {
        // Relies on the channel numbers running without gaps from 0 to just before END. NONE lies
        // below 0 and gets no button.
        for (int i = 0; i < static_cast<int>(chat_enum::channel::END); ++i)
            make_item(static_cast<chat_enum::channel>(i));
    }

    bool set_info(const args&) override { return true; }

  private:
    void make_item(chat_enum::channel in_channel) {
        node* item = prefab_item_.make();
        auto* choice = item ? item->get<button>() : nullptr;
        // A missing row, or one without a button, skips only this channel.
        if (!choice) return;
        choice->set_text(chat_mgr::str_channel(in_channel));
        const bool is_current = in_channel == game_info_mgr::instance().chat_channel();
        set_visible_obj(ref(item->child("current")), is_current);
        set_visible_obj(ref(item->child("other")), !is_current);
        // The channel is captured by value, since in_channel no longer exists when the tap comes.
        on(choice->event_click, [this, in_channel](button&) {
            if (did_click()) return;
            game_info_mgr::instance().set_chat_channel(in_channel);
            hide();
        });
    }

    row_maker prefab_item_;
};

}  // namespace ns_chat

REGISTER_COMPONENT(ns_chat::chat_channel_select);
