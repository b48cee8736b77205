#include "engine/base/archive.h"
#include "engine/device/device.h"
#include "engine/device/sign_in_browser.h"
#include "engine/host/launch.h"
#include "engine/net/http_network.h"
#include "engine/scene/scenes.h"
#include "engine/storage/storage.h"
#include "game/app/game_loop.h"
#include "game/core/conf.h"
#include "game/net/http/deployment.h"
#include "game/tools/operator/op_tool_settings.h"
#include "server/service.h"

// A deployment's servers, or the embedded one with its database beside the player's files. It outlives a
// restart of the game inside the process.
static std::unique_ptr<http_backend> backend;

// The embedded server's own configuration: the optional file server.json beside its database.
struct server_settings {
    bool is_operator_enabled = false;
    void fields(archive& a) { a("is_operator_enabled", is_operator_enabled); }
};

static std::unique_ptr<http_backend> make_backend() {
    if (!deployment::read().is_local())
        return std::make_unique<http_network>(http_network::settings{.reuses_connections = false});
    auto embedded = std::make_unique<server::service>(storage::path_of("server.db"));
    if (server_settings settings; read_json(storage::read("server.json").value_or("{}"), settings))
        embedded->is_operator_enabled = settings.is_operator_enabled;
    sign_in_browser::issue_code = std::bind_front(&server::service::issue_sign_in_code, embedded.get());
    return embedded;
}

static bool is_op_tool() { return ns_op_tool::op_tool_settings::current().is_op_tool; }

static void start() {
    if (!backend) backend = make_backend();
    http::use(backend.get());
    // The operator tool loads other accounts, and must not write them over this computer's saves.
    if (is_op_tool()) storage::use(nullptr);
    game_loop::start();
}

static void open_first_scene() { is_op_tool() ? scenes::load("op_tool") : game_loop::open(); }

static void end() {
    game_loop::end();
    http::use(nullptr);
}

int main(int in_count, char** in_arguments) {
    device::set_language(device::locale_language());
    int exit_code =
        launch(in_count, in_arguments,
               {conf::APP_NAME.data(), "hero_and_backpack", "common/app_icon", start, open_first_scene,
                game_loop::update, end, game_loop::load_without_login, game_loop::is_loading});
    backend.reset();
    return exit_code;
}
