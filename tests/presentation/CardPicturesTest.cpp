/*
 * Downloads card pictures from a small local web server and checks what the loader caches,
 * retries, remembers as missing and puts on materials. ContentHost answers on its own threads,
 * counts requests and can hold two paths back, while the test thread advances the driver. It
 * points BuildConfig::cardsBaseUrl at itself, so it has to exist before a test fetches anything.
 * Within a test the request count only grows, so each check builds on the fetches before it.
 */
#include <httplib.h>

#include <atomic>
#include <chrono>
#include <filesystem>
#include <thread>

#include "Cards.h"
#include "core/base/BuildConfig.h"
#include "core/base/CoroutineManager.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/render/ImageFile.h"
#include "engine/render/Renderer.h"
#include "engine/scenes/Scenes.h"
#include "presentation/BasicCard.h"
#include "presentation/FacePicture.h"

using namespace engine;

namespace {

// The 16 bytes are 2 x 2 pixels with four channels of 255. SavePng writes to a path, so the
// encoded bytes are read back from a temporary file.
std::string Picture() {
    const auto file = std::filesystem::temp_directory_path() / "orvanta-card-picture.png";
    SavePng(file, {2, 2, std::vector<uint8_t>(16, 255)});
    return *Files::Read(file);
}

struct ContentHost {
    httplib::Server web;
    std::thread thread;
    // Atomic because the server's threads and the test thread use both fields at once.
    std::atomic<int> requests = 0;
    std::atomic<bool> hold = false;

    ContentHost() {
        // An idle kept-alive connection can occupy a server thread until this timeout, so a short
        // one keeps the join in the destructor short.
        web.set_keep_alive_timeout(1);
        web.Get(R"(/(.+))", [this](const httplib::Request& in, httplib::Response& out) {
            // Counts every request to this host, not those for one path. The 503 branch needs
            // kn503 to be the first picture fetched: requests 1 to 3 fail and the 4th gets the
            // picture.
            const int count = ++requests;
            const std::string path = in.matches[1];
            // Only the thread that serves the held path waits here, so other pictures can overtake
            // it.
            while (hold && (path == "512/kn801.jpg" || path == "img_src/va041b.jpg"))
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            if (path == "512/kn404.jpg")
                out.status = 404;
            else if (path == "512/kn503.jpg" && count < 4)
                out.status = 503;
            else
                out.set_content(path == "512/knbad.jpg" ? "<html>" : Picture(), "image/jpeg");
        });
        // Binding comes before the thread starts, because the free port that was picked is part of
        // the base URL.
        BuildConfig::cardsBaseUrl = "http://127.0.0.1:" + std::to_string(web.bind_to_any_port("127.0.0.1")) + "/";
        thread = std::thread([this] { web.listen_after_bind(); });
        while (!web.is_running()) std::this_thread::yield();  // stopping it sooner would stop nothing
        while (!web.is_running()) std::this_thread::yield();
    }
    ~ContentHost() {
        // Handlers still waiting on hold must be let go first, or the server could not finish and
        // the join would hang.
        hold = false;
        web.stop();
        thread.join();
        BuildConfig::cardsBaseUrl.clear();
    }
};

// Returns once the download has ended, which does not mean that it succeeded, so callers ask
// Cached or IsMissing afterwards.
void Fetch(Driver& driver, const std::string& name) {
    const auto download = CoroutineManager::Start(DelayedLoadTexture::CacheTextureFromWeb(name, "512"));
    CHECK(driver.Until([&] { return download->isFinished; }));
}

}  // namespace

TEST_CASE("Card pictures are fetched once, with retries and a memory of missing ones") {
    Cards driver;
    ContentHost host;
    LogCapture log;

    const double start = Clock::SinceStart();
    Fetch(driver, "kn503");
    CHECK(DelayedLoadTexture::Cached("kn503"));
    CHECK(host.requests == 4);
    CHECK(Clock::SinceStart() - start >= 6);  // waits of 1, 2 and 3 seconds
    CHECK(log.Contains("(attempt 3/4, retrying)"));
    Fetch(driver, "kn503");
    CHECK(host.requests == 4);

    // A 404 is final: one request without retries brings the count from 4 to 5, and the second
    // round asks nothing.
    for (int i = 0; i < 2; ++i) Fetch(driver, "kn404");
    CHECK(host.requests == 5);
    CHECK(DelayedLoadTexture::IsMissing("kn404"));

    Fetch(driver, "knbad");  // no picture: tried again, but not given up for ever
    // The answer has status 200 but does not decode, so all four attempts are used: 5 + 4 = 9.
    CHECK(host.requests == 9);
    CHECK_FALSE(DelayedLoadTexture::Cached("knbad"));
    CHECK_FALSE(DelayedLoadTexture::IsMissing("knbad"));

    // Names that would change the path or the query are turned down before a request is made, so
    // the count stays at 9.
    for (const char* name : {"../secret", "a/../../b", "kn1?x=1", "/etc/passwd"}) Fetch(driver, name);
    CHECK(host.requests == 9);
}

TEST_CASE("A picture that arrives late does not cover the card that came after it") {
    Cards driver;
    ContentHost host;
    host.hold = true;
    SceneObject* front = SceneObject::Create("Front");
    auto* plane = front->Add<PlaneRenderer>();
    auto* loader = front->Add<DelayedLoadTexture>();
    loader->SetTextureFromBundle(front, "kn801");
    // The same loader is asked again while kn801 is held, so the first texture to show up has to
    // be kn802.
    loader->SetTextureFromBundle(front, "kn802");
    const auto shown = [&] { return plane->SharedMaterial()->texture; };
    REQUIRE(driver.Until([&] { return shown() != nullptr; }));
    host.hold = false;
    REQUIRE(driver.Until([] { return DelayedLoadTexture::Cached("kn801") != nullptr; }));
    // The late picture is in the cache by now; these frames give it time to reach the material,
    // which it must not do.
    driver.Frame(3);
    CHECK(shown() == DelayedLoadTexture::Cached("kn802"));
}

TEST_CASE("Better art takes the place of plain art when it arrives, but never another card's") {
    Cards driver;
    ContentHost host;
    host.hold = true;
    SceneObject* object = Instantiate("BasicCard");
    auto& card = *object->Get<BasicCard>();
    const auto art = [&] { return object->Get<CardComposite>()->face->picture->Art(); };
    card.SetCard(2041);
    // The host holds va041b back, so the card shows other art for the time being.
    CHECK(art() != "va041b");
    card.SetCard(2044);
    REQUIRE(driver.Until([&] { return art() == "va044b"; }));
    host.hold = false;
    REQUIRE(driver.Until([] { return DelayedLoadTexture::Cached("img_src/va041b") != nullptr; }));
    driver.Frame(3);
    CHECK(art() == "va044b");
    // The picture is cached by now and is shown at once, without a frame in between.
    card.SetCard(2041);
    CHECK(art() == "va041b");
}

TEST_CASE("Pictures are on the materials only while a camera sees the card") {
    Cards driver;
    // With the cache filled by hand, this test needs no host.
    DelayedLoadTexture::cachedTextures["kn900"] = Texture::White();
    SceneObject* camera = SceneObject::Create("Camera");
    camera->Add<Camera>();
    SceneObject* front = SceneObject::Create("Front");
    front->transform.SetPosition({0, 0, 50});
    front->transform.SetEuler({90, 180, 0});
    auto* plane = front->Add<PlaneRenderer>();
    front->Add<DelayedLoadTexture>()->RegisterTexture(front, "kn900");
    // At depth 50, x = 500 is about 84 degrees off the camera's axis and out of view. The step
    // back to 20 checks that the texture returns.
    for (const auto& [x, isSeen] : {std::pair{0.f, true}, {500.f, false}, {20.f, true}}) {
        front->transform.SetPosition({x, 0, 50});
        driver.Frame();
        CHECK((plane->SharedMaterial()->texture != nullptr) == isSeen);
    }
}

TEST_CASE("Few faces are composed in a frame, and each only once") {
    Cards driver;
    std::vector<std::shared_ptr<FacePicture>> pictures;
    for (int id : {21, 24, 34, 41, 44}) pictures.push_back(FacePicture::Of(*CardFace::Of(TemporaryCard(id)), ""));
    CHECK(FacePicture::Of(*CardFace::Of(TemporaryCard(21)), "") == pictures[0]);
    const auto ready = [&] {
        // Each count asks all five pictures. For gives null until a picture is composed, and the
        // counts 2, 4, 5, 5 allow two new ones a frame.
        return std::ranges::count_if(pictures, [](auto& picture) { return picture->For(200) != nullptr; });
    };
    for (int expected : {2, 4, 5, 5}) {
        driver.Frame();
        CHECK(ready() == expected);
    }
    const TexturePtr small = pictures[0]->For(200);
    driver.Frame();
    const TexturePtr large = pictures[0]->For(700);  // a sharper one for a card that came nearer
    CHECK(large->Height() > small->Height());
    // The larger size is kept beside the small one and does not replace it.
    CHECK(pictures[0]->For(200) == small);
}
