/*
 * Lets the player try out a picture and a frame and put both on with one tap. A tap on a
 * btn_profile raises its manager's event_select; the part_cosmetics of that kind stores the index
 * and redraws its rows, and then profile_select redraws the overview from both pages. Nothing is
 * equipped until onSelectClick, so a choice can still be dropped with onResetClick. The two pages
 * share their code and differ in the manager that kind returns.
 */
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/meta/collections/cosmetics/screens/frame_profile.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/tabs/part_base.h"

namespace ns_profile::select {

using ns_cosmetic::cosmetic_mgr;

// One picture or frame in the list. One that the player lacks is locked, but can still be previewed.
class btn_profile : public component {
  public:
    void bind(binder& b) override {
        b.part("img_pic", img_pic_);
        b.part("lock", obj_lock_);
        b.part("selected", game_obj_select_);
        b.part("equipped", game_obj_equip_);
        b.action("onClick", &btn_profile::onClick);
    }

    // Must come before refresh and before a click, since both go through kind_, which is null
    // until then.
    void set_info(cosmetic_mgr& in_kind, int in_index) {
        kind_ = &in_kind;
        index_ = in_index;
        set_img(img_pic_, in_kind.get_pic(in_index));
    }

    void refresh(int in_select_index) {
        // Ownership decides the look: a missing item is greyed, shows its lock and cannot carry
        // the equipped mark. The selected mark ignores ownership, because locked items can be
        // previewed.
        const bool is_exist = kind_->my_store().is_exist(index_);
        img_pic_->set_look(is_exist ? material::NORMAL : material{.gray = 0.7f});
        set_visible_obj(obj_lock_, !is_exist);
        set_visible_obj(game_obj_equip_, is_exist && kind_->my_store().equip_index() == index_);
        set_visible_obj(game_obj_select_, index_ == in_select_index);
    }

  private:
    void onClick() { kind_->event_select.raise(index_); }

    ref<picture> img_pic_;
    ref<node> obj_lock_, game_obj_select_, game_obj_equip_;
    cosmetic_mgr* kind_ = nullptr;
    int index_ = -1;
};

// The page of the pictures, or with frames="true" that of the frames. It remembers its selection.
class part_cosmetics : public part_abstract {
  public:
    void bind(binder& b) override {
        b.value("frames", is_frames_);
        b.rows("choice", template_item_);
    }

    void listen() override {
        // kind depends on is_frames_, so bind must have read that value before these subscriptions
        // are made.
        on(kind().event_refresh, &part_cosmetics::force_refresh);
        on(kind().event_select, &part_cosmetics::select_item);
    }

    cosmetic_mgr& kind() const {
        if (is_frames_) return ns_profile_frame::profile_frame_mgr::instance();
        return profile_mgr::instance();
    }
    // A negative selection means that nothing is chosen. With picture 2 equipped, a selection of 5
    // previews 5, owned or not, and -1 previews 2.
    int preview_index() const { return select_index_ >= 0 ? select_index_ : kind().my_store().equip_index(); }
    bool equip_selected() const { return kind().do_equip(select_index_); }

    bool reset() override {
        select_item(-1);
        return true;
    }

  private:
    void refresh_contents(const args&) override {
        // Rows are made only on the first refresh. Later ones just update the marks, so a newly
        // gained item loses its lock without a new row.
        if (is_first_refresh()) make_items();
        for (const auto& item : items_) item->refresh(select_index_);
    }

    void make_items() {
        // index_last is included, and an index without a valid row is skipped. With rows 0, 1 and
        // 3 the loop runs to 3 and makes three buttons.
        for (int index = 0; index <= kind().index_last(); ++index) {
            if (const auto* row = kind().get_data(index); row && row->is_valid())
                items_.emplace_back(template_item_.make<btn_profile>())->set_info(kind(), row->index);
        }
    }

    void select_item(int in_index) {
        select_index_ = in_index;
        force_refresh();
    }

    bool is_frames_ = false;
    row_maker template_item_;
    std::vector<ref<btn_profile>> items_;
    int select_index_ = -1;
};

// Lets the player preview and equip a picture and a frame.
class profile_select : public ns_popup::popup {
  public:
    using type = profile_enum::type;

    void bind(binder& b) override {
        popup::bind(b);
        b.part("overview", overview_);
        b.part("tabs", transform_tab_list_);
        b.part("partPic", part_pic_);
        b.part("partFrame", part_frame_);
        b.action("onSelectClick", &profile_select::onSelectClick);
        b.action("onResetClick", &profile_select::onResetClick);
    }

    void init() override {
        add_page(type::PIC, "tabPic", *part_pic_);
        add_page(type::FRAME, "tabFrame", *part_frame_);
    }

    // The pages subscribed first, so they have stored the selection by now.
    void listen() override {
        on(part_pic_->kind().event_select, &profile_select::refresh_overview);
        on(part_frame_->kind().event_select, &profile_select::refresh_overview);
    }

    bool set_info(const args&) override {
        set_part(type::PIC);
        refresh_overview();
        return true;
    }

  private:
    void add_page(type in_type, std::string_view in_tab, const part_cosmetics& in_page) {
        // The tab's callback runs after this call has returned, so it holds in_type by value.
        part_base_.add_tab(
            in_type, transform_tab_list_.get(), in_tab, *this, [=, this] { set_part(in_type); },
            in_page.kind().str_type());
        part_base_.add_part(in_type, in_page.body().parent(), in_page.body().name());
    }

    void set_part(type in_type) {
        part_base_.set_type(in_type);
        part_base_.refresh_current_part();
    }

    void refresh_overview() { overview_->set_info(part_pic_->preview_index(), part_frame_->preview_index()); }

    void onSelectClick() {
        // Both pages are asked before the test. Joining the calls with || would skip the frame
        // whenever the picture had changed. One success is enough to report the change and close.
        const bool did_change_pic = part_pic_->equip_selected();
        const bool did_change_frame = part_frame_->equip_selected();
        auto& notices = ns_notice::notice_mgr::instance();
        if (!did_change_pic && !did_change_frame) {
            notices.show_error_notice("EQUIP_FAIL_NOT_SELECT");
            return;
        }
        notices.show_notice(lang_mgr::instance().get_text("CHANGE_NOTI"));
        hide();
    }

    // Resetting the pages raises no event_select, so the overview has to be redrawn here.
    void onResetClick() {
        part_pic_->reset();
        part_frame_->reset();
        refresh_overview();
    }

    ref<frame_profile> overview_;
    ref<node> transform_tab_list_;
    ref<part_cosmetics> part_pic_, part_frame_;
    part_base<type> part_base_;
};

}  // namespace ns_profile::select

REGISTER_COMPONENT(ns_profile::select::btn_profile);
REGISTER_COMPONENT(ns_profile::select::part_cosmetics);
REGISTER_COMPONENT(ns_profile::select::profile_select);
