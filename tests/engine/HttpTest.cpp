#include <arpa/inet.h>
#include <doctest/doctest.h>
#include <httplib.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <filesystem>
#include <thread>

#include "engine/base/Files.h"
#include "engine/net/HttpCache.h"
#include "engine/net/HttpRequest.h"

using namespace engine;
using State = HttpRequest::StateEnum;
using Method = HttpRequest::Method;

namespace {

struct Server {
    httplib::Server web;
    std::string address;
    std::thread thread;

    template <class F>
    explicit Server(F addPages) {
        addPages(web);
        web.set_keep_alive_timeout(1);  // its end waits for open connections
        address = "http://127.0.0.1:" + std::to_string(web.bind_to_any_port("127.0.0.1"));
        thread = std::thread([this] { web.listen_after_bind(); });
        while (!web.is_running()) std::this_thread::yield();  // stopping it sooner would stop nothing
        while (!web.is_running()) std::this_thread::yield();
    }
    ~Server() {
        web.stop();
        thread.join();
    }
};

// As the game does it while it loads: the main thread does nothing else.
State WaitFor(const HttpRequest& request) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (!request.IsDone() && std::chrono::steady_clock::now() < end) std::this_thread::yield();
    return request.State();
}

}  // namespace

TEST_CASE("A form arrives with its fields in order, and the answer with its status") {
    Server server([](httplib::Server& web) {
        web.Post("/login.php", [](const httplib::Request& in, httplib::Response& out) {
            out.set_content(in.get_header_value("Content-Type") + "\n" + in.body, "text/plain");
        });
        web.Get("/broken.php", [](const httplib::Request&, httplib::Response& out) {
            out.status = 500;
            out.set_content("no database", "text/plain");
        });
    });
    HttpRequest post(server.address + "/login.php", Method::POST);
    post.fields = {{"ts", "1"}, {"build", "a b&c=d+\xC3\xA9"}, {"empty", ""}};
    CHECK(post.State() == State::initial);
    post.Send();
    REQUIRE(WaitFor(post) == State::finished);
    CHECK(post.Succeeded());
    CHECK(post.Body() == "application/x-www-form-urlencoded\nts=1&build=a%20b%26c%3Dd%2B%C3%A9&empty=");

    HttpRequest broken(server.address + "/broken.php");
    broken.Send();
    REQUIRE(WaitFor(broken) == State::finished);
    CHECK_FALSE(broken.Succeeded());
    CHECK(broken.Status() == 500);
    CHECK(broken.Message() == "Internal Server Error");
    CHECK(broken.Body() == "no database");
}

TEST_CASE("Requests share a connection unless they are told not to") {
    Server server([](httplib::Server& web) {
        web.Get("/port", [](const httplib::Request& in, httplib::Response& out) {
            out.set_content(std::to_string(in.remote_port), "text/plain");
        });
    });
    const auto port = [&](bool keepAlive) {
        HttpRequest request(server.address + "/port");
        request.keepAlive = keepAlive;
        request.Send();
        CHECK(WaitFor(request) == State::finished);
        return request.Body();
    };
    const std::string first = port(true);
    CHECK(port(false) == first);
    CHECK(port(true) != first);
}

TEST_CASE("Each way to fail has its own state") {
    Server server([](httplib::Server& web) {
        web.Get("/slow", [](const httplib::Request&, httplib::Response&) {
            std::this_thread::sleep_for(std::chrono::milliseconds(700));
        });
    });
    // A listener whose waiting line is full leaves further connections unanswered.
    const int busy = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof place;
    REQUIRE(bind(busy, reinterpret_cast<sockaddr*>(&place), size) == 0);
    REQUIRE(listen(busy, 0) == 0);
    getsockname(busy, reinterpret_cast<sockaddr*>(&place), &size);
    const int waiting = socket(AF_INET, SOCK_STREAM, 0);
    REQUIRE(connect(waiting, reinterpret_cast<sockaddr*>(&place), size) == 0);

    struct Case {
        std::string url;
        State expected;
    };
    const Case cases[] = {
        {server.address + "/slow", State::timedOut},
        {"http://127.0.0.1:" + std::to_string(ntohs(place.sin_port)), State::connectTimedOut},
        {"http://127.0.0.1:1/", State::error},
        {"file:///etc/hostname", State::error},
        {"no address", State::error},
    };
    for (const Case& c : cases) {
        CAPTURE(c.url);
        HttpRequest request(c.url);
        request.timeout = 0.3f;
        request.Send();
        CHECK(WaitFor(request) == c.expected);
        CHECK_FALSE(request.Error().empty());
    }
    HttpRequest aborted(server.address + "/slow");
    aborted.Send();
    aborted.Abort();
    CHECK(aborted.State() == State::aborted);
    close(waiting);
    close(busy);
}

TEST_CASE("A large download arrives whole and in pieces, however slowly it is read") {
    std::string content(20'000'000, ' ');
    for (std::size_t i = 0; i < content.size(); ++i) content[i] = char('a' + i * i % 23);
    Server server([&](httplib::Server& web) {
        web.Get("/large", [&](const httplib::Request&, httplib::Response& out) { out.set_content(content, "x/y"); });
    });
    std::string read;
    std::int64_t received = 0, total = 0;
    bool evenPieces = true;
    HttpRequest request(server.address + "/large");
    request.fragmentSize = 300'000;
    request.onFragment = [&](std::string_view piece) {
        evenPieces &= piece.size() == 300'000 || read.size() + piece.size() == content.size();
        read += piece;
        return true;
    };
    request.onProgress = [&](std::int64_t now, std::int64_t all) { received = now, total = all; };
    request.Send();
    std::this_thread::sleep_for(std::chrono::milliseconds(300));  // the download has to wait here
    REQUIRE(WaitFor(request) == State::finished);
    CHECK(read == content);
    CHECK(evenPieces);
    CHECK(received == 20'000'000);
    CHECK(total == 20'000'000);

    HttpRequest refused(server.address + "/large");
    refused.onFragment = [](std::string_view) -> bool { throw std::runtime_error("disk full"); };
    refused.Send();
    CHECK(WaitFor(refused) == State::error);
    CHECK(refused.Error() == "disk full");
    bool staysDone = true;  // though the server goes on sending
    for (int i = 0; i < 200'000; ++i) staysDone &= refused.IsDone();
    CHECK(staysDone);
}

TEST_CASE("Answers are kept as long as the server allows") {
    const std::filesystem::path home = std::filesystem::temp_directory_path() / "orvanta-http-test";
    std::filesystem::remove_all(home);
    Files::SetPersistentFolder(home);
    int sent = 0, unchanged = 0;
    Server server([&](httplib::Server& web) {
        web.Get("/(.*)", [&](const httplib::Request& in, httplib::Response& out) {
            const std::string kind = in.matches[1];
            if (kind == "fresh") out.set_header("Cache-Control", "max-age=60");
            if (kind == "tagged") out.set_header("ETag", "\"7\"");
            if (kind == "secret") out.set_header("Cache-Control", "no-store, max-age=60");
            if (in.get_header_value("If-None-Match") == "\"7\"") {
                ++unchanged;
                out.status = 304;
                return;
            }
            ++sent;
            out.set_content(kind, "text/plain");
        });
    });
    const auto fetch = [&](const std::string& page, bool useCache = true) {
        HttpRequest request(server.address + page);
        request.useCache = useCache;
        request.Send();
        CHECK(WaitFor(request) == State::finished);
        CHECK(request.Status() == 200);
        CHECK(request.Body() == page.substr(1));
        return std::exchange(sent, 0) + 10 * std::exchange(unchanged, 0);
    };
    for (const char* page : {"/fresh", "/tagged", "/secret", "/plain"}) CHECK(fetch(page) == 1);
    CHECK(fetch("/fresh") == 0);
    CHECK(fetch("/fresh", false) == 1);
    CHECK(fetch("/tagged") == 10);
    CHECK(fetch("/tagged") == 10);
    CHECK(fetch("/secret") == 1);
    CHECK(fetch("/plain") == 1);

    const auto tagged = HttpCache::FileOf(server.address + "/tagged");
    std::filesystem::last_write_time(tagged, std::filesystem::file_time_type::clock::now() - std::chrono::hours(2));
    HttpCache::Maintain(std::chrono::hours(3), HttpCache::Size() - 1);  // the oldest has to go
    CHECK(fetch("/fresh") == 0);
    CHECK(fetch("/tagged") == 1);
    std::filesystem::last_write_time(tagged, std::filesystem::file_time_type::clock::now() - std::chrono::hours(2));
    HttpCache::Maintain(std::chrono::hours(1), 1'000'000);
    CHECK(fetch("/tagged") == 1);
    std::filesystem::resize_file(tagged, std::filesystem::file_size(tagged) - 1);
    CHECK(fetch("/tagged") == 1);
    HttpCache::Remove(server.address + "/fresh");
    CHECK(fetch("/fresh") == 1);
    HttpCache::Clear();
    CHECK(HttpCache::Size() == 0);

    Files::SetPersistentFolder({});
    std::filesystem::remove_all(home);
}

TEST_CASE("A login gets through while pictures load, and follows nobody elsewhere") {
    std::atomic<bool> release = false;
    Server server([&](httplib::Server& web) {
        web.new_task_queue = [] { return new httplib::ThreadPool(12); };
        web.Get("/picture", [&](const httplib::Request&, httplib::Response&) {
            while (!release) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        });
        web.Post("/login.php",
                 [](const httplib::Request&, httplib::Response& out) { out.set_redirect("/stolen", 307); });
        web.Post("/stolen",
                 [](const httplib::Request&, httplib::Response&) { FAIL_CHECK("the login went elsewhere"); });
    });
    std::vector<std::unique_ptr<HttpRequest>> pictures;
    for (int i = 0; i < 12; ++i) {
        pictures.push_back(std::make_unique<HttpRequest>(server.address + "/picture"));
        pictures.back()->Send();
    }
    HttpRequest login(server.address + "/login.php", Method::POST);
    login.timeout = 5;
    login.Send();
    CHECK(WaitFor(login) == State::finished);
    CHECK(login.Status() == 307);
    release = true;
    for (const auto& picture : pictures) CHECK(WaitFor(*picture) == State::finished);
}

TEST_CASE("An endless answer is given up") {
    Server server([](httplib::Server& web) {
        web.Get("/endless", [](const httplib::Request&, httplib::Response& out) {
            const std::string zeros(1 << 20, '\0');
            out.set_chunked_content_provider("text/plain", [zeros](std::size_t, httplib::DataSink& sink) {
                return sink.write(zeros.data(), zeros.size());
            });
        });
    });
    HttpRequest request(server.address + "/endless");
    request.Send();
    CHECK(WaitFor(request) == State::error);
    CHECK(request.Error() == "The answer is too large");
}
