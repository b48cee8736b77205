#include "engine/device/sign_in_browser.h"
#include "engine/host/launch.h"
#include "engine/net/http_network.h"
#include "engine/storage/storage.h"
#include "game/app/game_loop.h"
#include "game/core/conf.h"
#include "game/net/http/deployment.h"
#include "server/service.h"

// A deployment's servers, or the embedded one with its database beside the player's files. It outlives a
// restart of the game inside the process.
static std::unique_ptr<http_backend> backend;

static std::unique_ptr<http_backend> make_backend() {
    if (!deployment::read().is_local())
        return std::make_unique<http_network>(http_network::settings{.reuses_connections = false});
    auto embedded = std::make_unique<server::service>(storage::path_of("server.db"));
    sign_in_browser::issue_code = std::bind_front(&server::service::issue_sign_in_code, embedded.get());
    return embedded;
}

static void start() {
    if (!backend) backend = make_backend();
    http::use(backend.get());
    game_loop::start();
}

static void end() {
    game_loop::end();
    http::use(nullptr);
}

int main(int in_count, char** in_arguments) {
    int exit_code = launch(in_count, in_arguments,
                           {conf::APP_NAME.data(), start, game_loop::open, game_loop::update, end,
                            game_loop::load_without_login});
    backend.reset();
    return exit_code;
}
