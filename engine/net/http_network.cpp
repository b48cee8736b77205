/*
 * Runs HTTP transfers with libcurl on a thread of its own. The main thread only queues starts and
 * aborts under a lock and wakes the worker, whose loop turns them into transfers, lets curl
 * advance them and passes each result to http::finish. A transfer belongs first to the queue of
 * starts, then to the running ones, until drop() destroys it. Curl's handles are used by the
 * worker thread alone, except for the wake-up and for the cleanup after the thread has been
 * joined.
 */
#include "engine/net/http_network.h"

#include <curl/curl.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <atomic>
#include <mutex>
#include <thread>

#include "engine/base/packing.h"

namespace {

constexpr long CONNECT_TIMEOUT_MS = 20'000;
// Checked before a piece is appended, so a body never grows beyond this.
constexpr size_t BODY_BYTES_MAX = 64 * 1024 * 1024;  // far above any real response

// One request with all that curl needs for it. Curl keeps pointers to this object and its buffers,
// so it can't be copied and is held by a unique_ptr, which leaves it in place when the vectors
// grow.
struct http_transfer {
    http_handle handle;
    http_request request;
    http_response response;
    CURL* easy = nullptr;
    curl_mime* form = nullptr;
    curl_slist* headers = nullptr;
    std::string url, body;
    char failure[CURL_ERROR_SIZE] = "";

    http_transfer(http_handle in_handle, const http_request& in_request)
        : handle(in_handle), request(in_request) {}
    http_transfer(const http_transfer&) = delete;
    ~http_transfer() {
        // The easy handle goes first, as it still refers to the form and the headers. All three
        // are null if the transfer was never prepared, which curl accepts.
        curl_easy_cleanup(easy);
        curl_mime_free(form);
        curl_slist_free_all(headers);
    }

    std::string encoded_fields() const {
        std::string text;
        for (auto& [name, value] : request.fields) {
            if (!text.empty()) text += '&';
            text += percent_coded(name) + "=" + percent_coded(value);
        }
        return text;
    }
    void prepare(const http_network::settings& in_settings);
    void finish(CURLcode in_result);
};

// Curl calls this once for each header line. The unnamed size is always 1, and returning anything
// but in_size would end the transfer.
size_t read_http_header(char* in_data, size_t, size_t in_size, void* inout_transfer) {
    auto& response = static_cast<http_transfer*>(inout_transfer)->response;
    std::string_view line(in_data, in_size);
    if (line.starts_with("HTTP/")) {  // "HTTP/1.1 404 Not Found"; a redirect brings several
        while (line.ends_with('\n') || line.ends_with('\r')) line.remove_suffix(1);
        // The reason phrase follows the second space: in "HTTP/1.1 404 Not Found" that is at 12,
        // so the phrase starts at 13. Without a second space the message stays empty.
        size_t message = line.find(' ', line.find(' ') + 1);
        response.message = message < line.size() ? line.substr(message + 1) : std::string_view();
        response.body.clear();
    }
    return in_size;
}

size_t read_http_body(char* in_data, size_t, size_t in_size, void* inout_transfer) {
    auto& body = static_cast<http_transfer*>(inout_transfer)->response.body;
    // Returning less than in_size makes curl fail with a write error, which finish() reports as
    // ERROR.
    if (body.size() + in_size > BODY_BYTES_MAX) return 0;  // ends the transfer
    body.append(in_data, in_size);
    return in_size;
}

// Runs on the worker thread, just before the transfer is added to the multi handle.
void http_transfer::prepare(const http_network::settings& in_settings) {
    easy = curl_easy_init();
    url = request.url;
    if (request.how == http_request::method::GET) {
        // Fields are added to a query that the URL may already have: "/a?x=1" with b=2 becomes
        // "/a?x=1&b=2".
        if (!request.fields.empty())
            url += (url.find('?') == std::string::npos ? '?' : '&') + encoded_fields();
        // Redirects are followed for GET only; a POST gets the redirect itself as its response.
        curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
    } else if (request.how == http_request::method::POST && !request.fields.empty()) {
        form = curl_mime_init(easy);
        for (auto& [name, value] : request.fields) {
            auto* part = curl_mime_addpart(form);
            curl_mime_name(part, name.c_str());
            // Given with its size, so a value may contain zero bytes.
            curl_mime_data(part, value.data(), value.size());
        }
        curl_easy_setopt(easy, CURLOPT_MIMEPOST, form);
    } else {
        body = encoded_fields();
        // The explicit size also covers a POST without fields, which sends an empty body.
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body.size()));
        // Curl doesn't copy this text, so it has to be a member that lives as long as the
        // transfer.
        curl_easy_setopt(easy, CURLOPT_POSTFIELDS, body.c_str());
    }
    headers = curl_slist_append(nullptr, "Expect:");  // don't wait for "100 Continue"
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
    curl_easy_setopt(easy, CURLOPT_URL, url.c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "https");
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "https");
    // Later HTTP versions have no reason phrase.
    curl_easy_setopt(easy, CURLOPT_HTTP_VERSION, CURL_HTTP_VERSION_1_1);
    // Curl must not use signals for its timeouts in a process with several threads.
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    // Dropping a transfer doesn't wait for a name server that gives no response.
    curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);
    curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT_MS, CONNECT_TIMEOUT_MS);
    // Curl takes milliseconds, so 1.5 becomes 1500. For curl, too, 0 means no limit.
    curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeout * 1000));
    curl_easy_setopt(easy, CURLOPT_FORBID_REUSE, in_settings.reuses_connections ? 0L : 1L);
    if (!in_settings.authority.empty()) {
        curl_blob authority{const_cast<char*>(in_settings.authority.data()), in_settings.authority.size(),
                            CURL_BLOB_COPY};
        curl_easy_setopt(easy, CURLOPT_CAINFO_BLOB, &authority);
    }
    curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, failure);
    curl_easy_setopt(easy, CURLOPT_HEADERFUNCTION, read_http_header);
    curl_easy_setopt(easy, CURLOPT_HEADERDATA, this);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, read_http_body);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, this);
    // Lets finish_ended() get from curl's handle back to this object.
    curl_easy_setopt(easy, CURLOPT_PRIVATE, this);
}

void http_transfer::finish(CURLcode in_result) {
    if (in_result == CURLE_OK) {
        long status = 0;
        curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
        response.status = static_cast<int>(status);
    } else {
        curl_off_t went_out_after = 0;
        // This time stays 0 until the connection is ready for the request. A timeout during the
        // TLS handshake thus counts as CONNECTION_TIMED_OUT, and one while waiting for the
        // response as TIMED_OUT.
        curl_easy_getinfo(easy, CURLINFO_PRETRANSFER_TIME_T, &went_out_after);
        // Replaces the whole response, so a partly received body or message isn't passed on.
        response = {.state = in_result != CURLE_OPERATION_TIMEDOUT ? http_state::ERROR
                             : went_out_after > 0                  ? http_state::TIMED_OUT
                                                                   : http_state::CONNECTION_TIMED_OUT,
                    .failure = *failure ? failure : curl_easy_strerror(in_result)};
    }
    http::finish(handle, std::move(response));
}

}  // namespace

// The transfer thread, with the state that it shares with the main thread.
struct http_network::worker {
    explicit worker(settings in_settings) : options(std::move(in_settings)) {
        // Done before the thread starts, since the global setup must precede all other use of
        // curl.
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = curl_multi_init();
        thread = std::thread([this] { work(); });
    }
    ~worker() {
        // Set before the wake-up, so that the loop sees it as soon as its poll returns.
        is_ending = true;
        wake();
        // From here on no other thread touches the transfers, so they can be dropped without the
        // lock.
        thread.join();
        while (!running.empty()) drop(running.back()->handle);
        curl_multi_cleanup(multi);
    }

    void wake() {
        std::lock_guard guard(lock);
        // A wake-up that comes while the thread isn't polling makes its next poll return at once,
        // so a command queued just after run_commands() doesn't wait.
        curl_multi_wakeup(multi);
    }

    void work() {
        while (!is_ending) {
            run_commands();
            int count = 0;
            curl_multi_perform(multi, &count);
            finish_ended();
            // Returns early on network activity, when a timeout of curl is due, or on a wake-up;
            // otherwise after a second.
            curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
        }
    }

    void run_commands() {
        std::vector<std::unique_ptr<http_transfer>> begun;
        std::vector<http_handle> ended;
        {
            std::lock_guard guard(lock);
            // Swapped out, so the main thread waits for the lock only briefly and not while
            // transfers are prepared.
            begun.swap(starting);
            ended.swap(aborted);
        }
        for (auto& each : begun) {
            each->prepare(options);
            curl_multi_add_handle(multi, each->easy);
            running.push_back(std::move(each));
        }
        // After the starts, so a request that was started and aborted in the same round is found
        // and dropped. The other way round, its abort would be lost and it would run on.
        for (auto& each : ended) drop(each);
    }

    void finish_ended() {
        int left = 0;
        while (CURLMsg* message = curl_multi_info_read(multi, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            // Copied, because the message is no longer valid once drop() has removed the handle.
            auto result = message->data.result;
            http_transfer* done = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &done);
            done->finish(result);
            // Remembered until nothing is running: if one transfer fails while another goes on,
            // the connections are replaced after the second has ended.
            has_stale_connections |= result != CURLE_OK;
            drop(done->handle);
        }
        // After a failure the device may have changed networks, which kills idle connections.
        if (has_stale_connections && running.empty()) {
            // Keeps wake() from using the multi handle between its cleanup and its replacement.
            std::lock_guard guard(lock);
            curl_multi_cleanup(multi);
            multi = curl_multi_init();
            curl_multi_wakeup(multi);  // a command may have woken the old handle
            has_stale_connections = false;
        }
    }

    // Called on the worker thread, or by the destructor after the join. It is normal not to find
    // the handle, as a transfer may end before its abort is read.
    void drop(http_handle in_handle) {
        auto found = std::ranges::find_if(running, [&](auto& each) { return each->handle == in_handle; });
        if (found == running.end()) return;
        // An easy handle must leave the multi handle before the transfer's destructor cleans it
        // up.
        curl_multi_remove_handle(multi, (*found)->easy);
        running.erase(found);
    }

    const settings options;
    std::mutex lock;  // guards the commands, and waking a `multi` that is being replaced
    std::vector<std::unique_ptr<http_transfer>> starting;
    std::vector<http_handle> aborted;
    // Atomic, since the destructor sets it without the lock while the thread reads it.
    std::atomic<bool> is_ending = false;

    // Replaced only by the worker thread and under the lock, so that thread can read it without
    // locking.
    CURLM* multi;
    std::vector<std::unique_ptr<http_transfer>> running;
    bool has_stale_connections = false;
    std::thread thread;
};

http_network::http_network(settings in_settings)
    : worker_(std::make_unique<worker>(std::move(in_settings))) {}
// Defined here because the unique_ptr needs the complete worker type to delete it.
http_network::~http_network() = default;

void http_network::start(http_handle in_handle, const http_request& in_request) {
    {
        std::lock_guard guard(worker_->lock);
        // The transfer keeps its own copy of the request, so the caller's may go away.
        worker_->starting.push_back(std::make_unique<http_transfer>(in_handle, in_request));
    }
    // After the block, because wake() takes the same lock and would otherwise wait forever.
    worker_->wake();
}

void http_network::abort(http_handle in_handle) {
    {
        std::lock_guard guard(worker_->lock);
        worker_->aborted.push_back(in_handle);
    }
    worker_->wake();
}

// Looks for running interfaces with an IP address, apart from loopback. Any that isn't a carrier's
// wins whatever the order: "rmnet0" and "wlan0" together give LOCAL_NETWORK.
online_state http_network::online() const {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return online_state::NONE;
    auto found = online_state::NONE;
    for (auto* each = all; each; each = each->ifa_next) {
        bool has_address =
            each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
        if (!has_address || !(each->ifa_flags & IFF_RUNNING) || (each->ifa_flags & IFF_LOOPBACK)) continue;
        std::string_view name = each->ifa_name;
        bool is_carrier = name.starts_with("ww") || name.starts_with("ppp") || name.starts_with("rmnet");
        if (!is_carrier)
            found = online_state::LOCAL_NETWORK;
        else if (found == online_state::NONE)
            found = online_state::CARRIER;
    }
    freeifaddrs(all);
    return found;
}
