// The notice board. Its pictures are content/server/notices/NAME.png, and its words are language texts.
#include "server/packets/notices.h"

#include <algorithm>

#include "engine/assets/content.h"
#include "engine/base/format_text.h"
#include "server/content_table.h"
#include "server/packets/economy.h"
#include "server/subject.h"
#include "server/texts.h"

namespace server {

namespace {

struct notice_row {
    int type = -1;
    std::string picture, text_key, link;

    void fields(archive& a) {
        a.required("type", type);
        a.required("picture", picture);
        a.required("text", text_key);
        a.required("link", link);
    }
};

// "{0}" in a row's picture and text key stands for the featured soldier of the week.
std::vector<notice_row> current_notices(const request& in) {
    static const auto table = read_table<notice_row>("notice", read_mode::STRICT);
    auto rows = table;
    for (auto& row : rows) {
        row.picture = format_text(row.picture, featured_soldier(in.now));
        row.text_key = format_text(row.text_key, featured_soldier(in.now));
    }
    return rows;
}

reply get_notices(request& in) {
    reply list(1);
    add_notice_section(list, in);
    return list;
}

reply get_notice_detail(request& in) {
    for (const auto& row : current_notices(in)) {
        if (row.type == in.number("type"))
            return reply(1, row.type, localized_text(in.number("lang_type"), row.text_key + "_TEXT"),
                         row.link);
    }
    return reply(0, in.number("type"), "-", "-");  // a client ignores a shorter response
}

// The name is only compared with the table's, so a request cannot choose a path.
reply get_notice_picture(request& in) {
    for (const auto& row : current_notices(in)) {
        if (row.picture == in.text("name"))
            return reply::plain(
                content::read(format_text("server/notices/{}.png", row.picture)).value_or(""));
    }
    return reply::plain("");
}

const subject notices_subject{"notices",
                              {},
                              {{"notice_get_req", get_notices, access::ANYBODY},
                               {"notice_detail_get_req", get_notice_detail, access::ANYBODY},
                               {"notice_picture", get_notice_picture, access::ANYBODY}}};

}  // namespace

// The pictures hold no words: the fragment of the address is the caption that the client writes on them.
void add_notice_section(reply& inout_response, const request& in) {
    for (const auto& row : current_notices(in)) {
        const auto& caption = localized_text(in.number("lang_type"), row.text_key + "_TITLE");
        inout_response.add(row.type,
                           format_text("{}notice_picture?name={}#{}", in.address, row.picture, caption));
    }
    inout_response.end();
}

}  // namespace server
