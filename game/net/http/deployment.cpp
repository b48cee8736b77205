/*
 * Loads the service settings from JSON. A missing file is not an error: the strings stay empty,
 * which makes is_local() true.
 */
#include "game/net/http/deployment.h"

#include "engine/assets/content.h"
#include "engine/base/archive.h"

void deployment::fields(archive& a) {
    a("gate", gate);
    a("reward", reward);
    a("client_key", client_key);
    a("server_key", server_key);
    a("web_shop_method", web_shop_method);
}

deployment deployment::read() {
    deployment read;
    std::string error;
    if (auto text = content::read("deployment.json"); text && !read_json(*text, read, &error))
        log_error("deployment.json", error);
    return read;
}
