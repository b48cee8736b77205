#pragma once

namespace server {

class reply;
class request;

// Appends the notice board's section, in the request's "lang_type", and closes it.
void add_notice_section(reply& inout_response, const request& in_request);

}  // namespace server
