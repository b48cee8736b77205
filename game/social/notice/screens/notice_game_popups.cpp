// The notice board: a banner, the column of banners, and one notice in full.
#include "engine/net/http.h"
#include "engine/render/picture.h"
#include "engine/render/sprite.h"
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/web_view_mgr.h"
#include "game/net/screens/waiting_popup.h"
#include "game/social/notice/notice_game_connect_mgr.h"
#include "game/social/notice/notice_game_info_mgr.h"
#include "game/social/notice/notice_game_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_reserve_mgr.h"

namespace ns_notice_game {

// A notice's banner. It downloads the picture, and shows the template's default one if that fails.
class list_notice : public component {
  public:
    void bind(binder& b) override {
        b.part("img", img_);
        b.part("img_default", game_obj_default_);
        b.part("txt_caption", txt_caption_);
        b.action("onClick", &list_notice::onClick);
    }

    void set_info(const notice_game_info& in_notice) {
        type_ = in_notice.type;
        set_text(txt_caption_, in_notice.caption);
        // A picture from an earlier download is used again. An address of fewer than five
        // characters counts as none: no request is sent, and show gets a null picture.
        if (in_notice.picture || in_notice.url_img.size() < URL_LENGTH_MIN) return show(in_notice.picture);

        // Neither image is visible while the download runs. onDownload calls show after a success
        // and after a failure, so the banner does not stay in this state once the answer is there.
        set_visible_obj(img_, false);
        set_visible_obj(game_obj_default_, false);
        http::send(*this, {.url = in_notice.url_img, .timeout = DOWNLOAD_TIMEOUT_SEC},
                   [this, url = in_notice.url_img](http_handle, const http_response& in_response) {
                       onDownload(url, in_response);
                   });
    }

  private:
    static constexpr size_t URL_LENGTH_MIN = 5;
    static constexpr float DOWNLOAD_TIMEOUT_SEC = 15;

    void onDownload(const std::string& in_url, const http_response& in_response) {
        // A successful answer with an empty body counts as a failure.
        const bool has_data = in_response.is_success() && !in_response.body.empty();
        const sprite* picture = has_data ? sprite::add(in_url, in_response.body) : nullptr;
        // The notice is looked up again, since the list may have changed during the download. The
        // picture is kept only if this type still has the same address. A failure stores null, so
        // the next set_info tries the download again.
        auto* notice = notice_game_info_mgr::instance().get_item(type_);
        if (notice && notice->url_img == in_url) notice->picture = picture;
        show(picture);
    }

    // The default picture is shown exactly when set_img returns false.
    void show(const sprite* in_picture) { set_visible_obj(game_obj_default_, !set_img(img_, in_picture)); }
    void onClick() { notice_game_mgr::instance().show_detail(type_); }

    ref<picture> img_;
    ref<node> game_obj_default_;
    ref<label> txt_caption_;
    // Stays -1 until set_info; show_detail refuses that value, so a tap on an unfilled banner
    // opens nothing.
    int type_ = -1;
};

// Opened with whether the list has to be fetched first.
class notice_game_manage : public ns_network::waiting_popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.rows("item", prefab_item_);
    }

    // A fetched list reaches the screen through this event, not through set_info.
    void listen() override { on(notice_game_mgr::instance().event_refresh, &notice_game_manage::make_items); }

    bool set_info(const args& in_args) override {
        // Set on opening, without waiting for the list to arrive.
        notice_game_info_mgr::instance().did_show = true;
        // Opened by hand, it need not open by itself again.
        ns_popup::popup_reserve_mgr::instance().remove_data(ns_popup::reserve_data_notice_game(false));
        // Argument 0 is in_need_send_packet of show_manage. With a fetch, the rows are made once
        // event_refresh is raised; otherwise they come at once from the list in memory.
        if (convert_to_type<bool>(in_args, 0))
            notice_game_connect_mgr::instance().notice_get();
        else
            make_items();
        return true;
    }

  private:
    void make_items() {
        // The event can arrive while rows are already shown, and without this the new ones would
        // be added below them.
        dispose_game_obj_list(items_);
        auto& notices = notice_game_info_mgr::instance();
        for (const int type : notices.index_list()) {
            node* item = prefab_item_.make();
            if (!item) break;
            // Relies on index_list naming only types that are stored, so the result of get_item is
            // not tested for null.
            item->get<list_notice>()->set_info(*notices.get_item(type));
            items_.push_back(item);
        }
    }

    row_maker prefab_item_;
    std::vector<ref<node>> items_;
};

// Opened with the notice's type. Its text is fetched the first time.
class notice_game_detail : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("banner", list_notice_);
        b.part("txt_contents", txt_contents_);
        b.part("btn_community", game_obj_btn_community_);
        b.action("onCommunityClick", &notice_game_detail::onCommunityClick);
    }

    void listen() override {
        // The event goes out for whichever notice was fetched, so an answer for another type must
        // leave this text alone.
        on(notice_game_mgr::instance().event_detail_refesh, [this](int in_type) {
            if (in_type == type_) refresh();
        });
    }

    bool set_info(const args& in_args) override {
        // The fallback is -1. As add_item takes no negative type, the lookup then finds nothing
        // and the popup is refused.
        type_ = convert_to_type<int>(in_args, 0, -1);
        const auto* notice = notice_game_info_mgr::instance().get_item(type_);
        if (!notice) return ns_notice::refuse("ERROR_NONE");
        list_notice_->set_info(*notice);
        // Comes before the request, so that the loading text is visible while the answer is on its
        // way. The event then calls refresh again.
        refresh();
        if (!notice->is_contents_exist()) notice_game_connect_mgr::instance().detail_get(type_);
        return true;
    }

  private:
    static constexpr size_t LINK_LENGTH_MIN = 6;

    void refresh() {
        // Looked up by type on each call instead of keeping a pointer, which a replaced list would
        // leave dangling. If the notice is gone, the text and link on screen stay.
        const auto* notice = notice_game_info_mgr::instance().get_item(type_);
        if (!notice) return;
        // The copy lets the button work without another lookup.
        url_ = notice->url;
        set_text(txt_contents_,
                 notice->is_contents_exist() ? notice->str : lang_mgr::instance().get_text("LOAD_INFO_ING"));
        // Before the detail has arrived the link is empty, which hides the button. A link of five
        // characters is hidden too, one of six is shown.
        set_visible_obj(game_obj_btn_community_, url_.size() >= LINK_LENGTH_MIN);
    }

    void onCommunityClick() {
        if (!did_click()) lib_web_view::OpenUrlManager::OpenURLInBrowser(url_);
    }

    ref<list_notice> list_notice_;
    ref<label> txt_contents_;
    ref<node> game_obj_btn_community_;
    int type_ = -1;
    std::string url_;
};

}  // namespace ns_notice_game

REGISTER_COMPONENT(ns_notice_game::list_notice);
REGISTER_COMPONENT(ns_notice_game::notice_game_manage);
REGISTER_COMPONENT(ns_notice_game::notice_game_detail);
