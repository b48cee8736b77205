// The picture story's pages and the popup that leafs through them. Only templates name these classes.
#include "engine/scene/binder.h"
#include "engine/scene/prefab.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/assets/resource_loader.h"
#include "game/device/lang/lang_mgr.h"
#include "game/scenes/front/story/story_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_story {

// The root of a story: shows one of its parts "page".
class story_img : public component {
  public:
    void bind(binder& b) override { b.parts("page", items_); }
    // Turning by 0 steps shows the first page and hides the rest.
    void init() override { turn_page(0); }

    void turn_page(int in_steps) {
        // Stops at both ends: on the last of 3 pages, index 2, a step of 1 gives 3 and is clamped
        // back to 2. With no pages the upper bound would be -1, below the lower one, which
        // std::clamp doesn't allow; std::max keeps it at 0.
        current_index_ = std::clamp(current_index_ + in_steps, 0, std::max(page_count() - 1, 0));
        for (int i = 0; i < page_count(); ++i)
            set_visible_obj(items_[static_cast<size_t>(i)], i == current_index_);
    }
    bool is_first_page() const { return current_index_ == 0; }
    // A story without pages counts as being on its last page, since 0 >= -1.
    bool is_last_page() const { return current_index_ >= page_count() - 1; }
    int page_count() const { return static_cast<int>(items_.size()); }

  private:
    std::vector<ref<node>> items_;
    int current_index_ = 0;
};
REGISTER_COMPONENT(ns_story::story_img);

// Opened with the story's type and index.
class story_viewer : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("pages", img_transform_);
        b.part("btn_prev", btn_prev_);
        b.part("btn_next", btn_next_);
        b.part("btn_skip", btn_skip_);
        b.part("btn_start", btn_start_);
        b.action("onPrevClick", &story_viewer::onPrevClick);
        b.action("onNextClick", &story_viewer::onNextClick);
        b.action("onSkipClick", &story_viewer::onSkipClick);
    }
    // A tap beside the story must not end it; leaving early goes through the confirmation in
    // onSkipClick().
    void init() override { set_is_hide_when_click_dark_layer(false); }
    void listen() override {
        on(game_event_mgr::instance().event_skip_confirm, &story_viewer::onSkipConfirm);
    }

    // Expects the type first and the index second, in the order in which show_viewer() passes
    // them. Returns false for an index without a template, such as NONE or END.
    bool set_info(const args& in_args) override {
        const auto type = convert_to_type(in_args, 0, story_enum::type::GIANT);
        const auto path = story_mgr::get_path(convert_to_type(in_args, 1, story_enum::index::NONE));
        if (type != story_enum::type::GIANT || path.empty()) return false;
        game_mgr::instance().hide_sleep_mode();
        return ns_loader::resource_loader::load_direct(path, [this](const prefab& in_story) {
            // The viewer keeps one story at a time, so the former one goes before the new one is
            // made.
            dispose(story_);
            if (img_transform_) story_ = in_story.make<story_img>(*img_transform_);
            // Moves no page, but sets the buttons to match the new story.
            turn_page(0);
        });
    }

    bool hide(bool in_use_tween = true, bool in_use_esc = false) override {
        // The story scene waits for this event to move on, so a way of closing that bypassed
        // hide() would leave it waiting.
        story_mgr::instance().event_end.raise();
        return popup::hide(in_use_tween, in_use_esc);
    }

  private:
    // Keeps the buttons in step with the page: no way back on the first, and on the last the start
    // button in place of next and skip. A story of one page shows only the start button.
    void turn_page(int in_steps) {
        if (!story_) return;
        story_->turn_page(in_steps);
        set_visible_obj(btn_prev_, !story_->is_first_page());
        set_visible_obj(btn_next_, !story_->is_last_page());
        set_visible_obj(btn_skip_, !story_->is_last_page());
        set_visible_obj(btn_start_, story_->is_last_page());
    }
    void onPrevClick() { turn_page(-1); }
    void onNextClick() { turn_page(1); }

    void onSkipClick() {
        if (did_click()) return;
        const auto& lang = lang_mgr::instance();
        // Skipping only asks; the story ends when the player confirms and the callback calls
        // hide().
        ns_popup::popup_mgr::instance().show_common_confirm_popup(
            lang.get_text("STORY"), lang.get_text("SKIP_CONFIRM"), *this, [this] { hide(); },
            lang.get_text("CONFIRM"));
    }

    void onSkipConfirm() {  // the back key
        // With the confirmation open, the key closes it and the story stays; otherwise it asks,
        // just as the skip button does.
        if (!ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::COMMON_CONFIRM_POPUP))
            onSkipClick();
    }

    ref<node> img_transform_, btn_prev_, btn_next_, btn_skip_, btn_start_;
    ref<story_img> story_;
};
REGISTER_COMPONENT(ns_story::story_viewer);

}  // namespace ns_story
