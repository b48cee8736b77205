/*
 * Runs an HTTPS server without a thread of its own. Each update() polls the listening socket and
 * the open connections, accepts at most one newcomer and gives every connection a turn. In that
 * turn, socket bytes go into TLS, the decrypted text collects in `incoming`, whole requests go to
 * the service, and the encrypted responses leave through `outgoing`. The identity supplies the TLS
 * context that the connections share. Nothing moves between two calls, so update() must be called
 * again and again.
 */
#include "tests/https/https_port.h"

#include <arpa/inet.h>
#include <openssl/err.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include "server/service.h"
#include "tests/https/http_reader.h"

namespace server {

// ---- certificate

// A generated private key and a self-signed certificate.
struct https_port::identity {
    identity() : context(SSL_CTX_new(TLS_server_method())) {
        constexpr long YEAR = 365L * 24 * 3600;
        EVP_PKEY* key = EVP_EC_gen("P-256");
        X509* certificate = X509_new();
        X509_set_version(certificate, X509_VERSION_3);
        ASN1_INTEGER_set(X509_get_serialNumber(certificate), 1);
        // Valid since yesterday, so that a client whose clock is a little behind accepts it too.
        X509_gmtime_adj(X509_getm_notBefore(certificate), -24L * 3600);
        X509_gmtime_adj(X509_getm_notAfter(certificate), YEAR);
        X509_set_pubkey(certificate, key);
        X509_NAME* name = X509_get_subject_name(certificate);
        auto* text = reinterpret_cast<const unsigned char*>("game server");
        X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_UTF8, text, -1, -1, 0);
        X509_set_issuer_name(certificate, name);
        // Clients that connect to an IP address compare it with this entry, not with the common
        // name.
        X509_EXTENSION* place = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "IP:127.0.0.1");
        X509_add_ext(certificate, place, -1);
        X509_EXTENSION_free(place);
        // The signature covers the fields above, so it has to come last.
        X509_sign(certificate, key, EVP_sha256());

        SSL_CTX_set_min_proto_version(context, TLS1_2_VERSION);
        SSL_CTX_use_certificate(context, certificate);
        SSL_CTX_use_PrivateKey(context, key);
        // The context holds its own references to the certificate and the key.
        X509_free(certificate);
        EVP_PKEY_free(key);
    }
    ~identity() { SSL_CTX_free(context); }

    std::string pem() const {
        BIO* memory = BIO_new(BIO_s_mem());
        PEM_write_bio_X509(memory, SSL_CTX_get0_certificate(context));
        char* text = nullptr;
        auto size = static_cast<size_t>(BIO_get_mem_data(memory, &text));
        // The text belongs to the BIO, so it is copied before BIO_free().
        std::string written(text, size);
        BIO_free(memory);
        return written;
    }

    SSL_CTX* context;
};

// ---- connections

// TLS runs on memory buffers; the socket only carries their bytes.
struct https_port::connection {
    connection(int in_socket, SSL_CTX* in_context) : socket(in_socket), tls(SSL_new(in_context)) {
        // The first buffer takes the bytes from the peer, the second those for it. SSL_free()
        // releases both.
        SSL_set_bio(tls, BIO_new(BIO_s_mem()), BIO_new(BIO_s_mem()));
        SSL_set_accept_state(tls);
    }
    ~connection() {
        SSL_free(tls);
        close(socket);
    }

    // Returns false when closed. A peer that doesn't read its responses isn't read from, which bounds the
    // buffers.
    bool update(service& inout_service, std::string_view in_address) {
        // Old output goes first, and new input is read only once that is gone. Requests that came
        // in together with the peer's close are still handled below.
        bool is_closed = !flush() || (outgoing.empty() && !receive());
        // Requests that arrived together are answered in order until a response doesn't fit into
        // the socket. The others stay in `incoming` for a later update.
        while (outgoing.empty()) {
            auto found = http_reader::find(incoming);
            is_closed |= found.what == http_reader::state::INVALID;
            if (found.what != http_reader::state::COMPLETE) break;
            auto response =
                inout_service.handle(http_reader::read({incoming.data(), found.size}, in_address));
            incoming.erase(0, found.size);
            auto text = format_text(
                "HTTP/1.1 {} {}\r\nContent-Type: text/plain; charset=utf-8\r\nContent-Length: {}\r\n\r\n{}",
                response.status, response.message, response.body.size(), response.body);
            SSL_write(tls, text.data(), static_cast<int>(text.size()));
            flush();
        }
        return !is_closed;
    }

    bool receive() {
        constexpr int READS_MAX = 64;
        char bytes[16 * 1024];
        ssize_t size = 1;
        // At most 64 reads of 16 KiB, 1 MiB a turn, so that one busy peer can't hold up the
        // others. What is left makes the next poll() return at once.
        for (int i = 0; i < READS_MAX && size > 0; ++i) {
            size = recv(socket, bytes, sizeof(bytes), MSG_DONTWAIT);
            if (size > 0) BIO_write(SSL_get_rbio(tls), bytes, static_cast<int>(size));
        }
        // 0 is the peer's orderly close; EAGAIN just means that nothing more is there yet.
        bool is_closed = size == 0 || (size < 0 && errno != EAGAIN && errno != EINTR);

        int read;
        ERR_clear_error();  // or an unrelated error would close this connection
        // SSL_read() also performs the handshake, whose answers the flush() below sends.
        while ((read = SSL_read(tls, bytes, sizeof(bytes))) > 0)
            incoming.append(bytes, static_cast<size_t>(read));
        // Running out of input is how the loop normally ends. Other results mean a TLS failure or
        // the peer's goodbye.
        is_closed |= SSL_get_error(tls, read) != SSL_ERROR_WANT_READ;
        flush();
        return !is_closed;
    }

    bool flush() {  // false if the peer is gone
        char bytes[16 * 1024];
        int read;
        while ((read = BIO_read(SSL_get_wbio(tls), bytes, sizeof(bytes))) > 0)
            outgoing.append(bytes, static_cast<size_t>(read));
        // send() may take just a part, and the rest stays in `outgoing`. MSG_NOSIGNAL makes a
        // write to a closed socket an error instead of a signal that ends the process.
        ssize_t size = outgoing.empty()
                           ? 0
                           : send(socket, outgoing.data(), outgoing.size(), MSG_DONTWAIT | MSG_NOSIGNAL);
        if (size > 0) outgoing.erase(0, static_cast<size_t>(size));
        return size >= 0 || errno == EAGAIN || errno == EINTR;
    }

    int socket;
    SSL* tls;
    std::string incoming, outgoing;
};

// ---- listener

https_port::https_port(service& in_service, int in_port)
    : service_(in_service),
      identity_(std::make_unique<identity>()),
      listening_(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0)),
      certificate_(identity_->pem()) {
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    place.sin_port = htons(static_cast<uint16_t>(in_port));
    auto* plain = reinterpret_cast<sockaddr*>(&place);
    socklen_t size = sizeof(place);
    int reuses_address = 1;
    setsockopt(listening_, SOL_SOCKET, SO_REUSEADDR, &reuses_address, sizeof(reuses_address));
    // For port 0 the system picks one in bind(), and getsockname() writes it into `place`, from
    // which the address is made.
    if (bind(listening_, plain, size) != 0 || listen(listening_, 16) != 0 ||
        getsockname(listening_, plain, &size) != 0) {
        log_error("server", "port {} is not available", in_port);
        return;
    }
    address_ = format_text("https://127.0.0.1:{}/", ntohs(place.sin_port));
}

https_port::~https_port() { close(listening_); }

void https_port::update(int in_milliseconds) {
    constexpr size_t CONNECTIONS_MAX = 64;
    // When full, the listener is polled for no event, so waiting newcomers don't wake poll() for
    // nothing.
    bool is_full = connections_.size() >= CONNECTIONS_MAX;
    std::vector<pollfd> waiting{{listening_, static_cast<short>(is_full ? 0 : POLLIN), 0}};
    // An idle socket is nearly always writable, so POLLOUT is asked for only while output waits;
    // otherwise poll() would return at once.
    for (auto& each : connections_)
        waiting.push_back(
            {each->socket, static_cast<short>(each->outgoing.empty() ? POLLIN : POLLIN | POLLOUT), 0});
    if (poll(waiting.data(), waiting.size(), in_milliseconds) <= 0) return;
    int accepted = is_full ? -1 : accept4(listening_, nullptr, nullptr, SOCK_CLOEXEC | SOCK_NONBLOCK);
    if (accepted >= 0) connections_.push_back(std::make_unique<connection>(accepted, identity_->context));
    // Connections without an event are updated too, which is cheap since their socket calls don't
    // block. Erasing one closes its socket.
    std::erase_if(connections_, [this](auto& each) { return !each->update(service_, address_); });
}

}  // namespace server
