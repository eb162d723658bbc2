/*
 * Runs an HTTP server on a thread of its own and points the client's settings at it, so that a
 * test sends real requests within one process. A POST is looked up by its token and opened with
 * that session's keys; the script named in the path gets the plain text, and its answer goes back
 * sealed with the same keys. Tests fill scripts and sessionKeys first, then start a request and
 * wait with Post or Until.
 */
#pragma once
#include <httplib.h>

#include <fstream>
#include <functional>
#include <map>
#include <mutex>
#include <thread>

#include "../FreshGame.h"
#include "GameLayers.h"
#include "core/base/BuildConfig.h"
#include "engine/base/Strings.h"
#include "engine/net/Crypto.h"
#include "wire/SignedRequest.h"

// A server that says what a test wants it to, and a client beside it in an empty world. Answers are sealed unless they
// begin with "raw:".
struct FakeServer : FreshGame {
    std::map<std::string, std::function<std::string(const std::string& request)>> scripts;
    std::map<std::string, std::string> sessionKeys{{"", ""}};  // by token

    FakeServer() {
        RegisterGameLayers();

        http.Post(R"(/(\w+\.php))", [this](const httplib::Request& request, httplib::Response& response) {
            // httplib calls its handlers from several threads; the lock lets one script run at a
            // time.
            const std::lock_guard lock(mutex);
            response.set_content(Answer(request), "text/plain");
        });
        http.Get(R"(/(\w+\.php))", [this](const httplib::Request& request, httplib::Response& response) {
            const std::lock_guard lock(mutex);
            // Nothing is sealed on a GET: the script is given the path with its query, and its
            // answer goes out unchanged, even one with "raw:" in front.
            const auto script = scripts.find(request.matches[1]);
            if (script == scripts.end())
                response.status = 404;
            else
                response.set_content(script->second(request.target), "text/plain");
        });
        http.set_keep_alive_timeout(1);  // its end waits so long
        const int port = http.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { http.listen_after_bind(); });
        while (!http.is_running()) std::this_thread::yield();  // stopping it sooner would stop nothing

        const auto settings = engine::Files::PersistentFolder() / "client.json";
        // The temporary stream closes at the end of this statement, so the file is complete before
        // Load reads it.
        std::ofstream(settings) << R"({"server": "http://127.0.0.1:)" << port
                                << R"(/", "siteDomain": "orvanta.test", "signingKey": ")" << engine::Hex(KEY) << "\"}";
        setenv("ORVANTA_CONFIG", settings.c_str(), 1);
        BuildConfig::Load();
        GameManager::session.isOffline = false;
        SignedRequest::serverTimeOffset = 0;
    }
    ~FakeServer() {
        CoroutineManager::StopAll();
        // listen_after_bind returns once the server is stopped, so join has to come second.
        // Without the join, destroying a thread that still runs would end the program.
        http.stop();
        thread.join();
    }

    // Posts through the whole pipeline; the answer, or "dropped".
    std::string Post(const std::string& script, const FormText& form = FormText()) {
        const auto result = std::make_shared<NetworkingResult>();
        const auto routine = CoroutineManager::Start(Ask(script, form, result));
        Until([&] { return routine->isFinished; });
        // 1000 is the mark Ask sets after DoPost has run to its end. A routine that was stopped
        // earlier never gets there.
        return result->progress == 1000 ? Reply(*result).Message() : "dropped";
    }
    // What the client's request said.
    static std::string Field(const std::string& request, const std::string& name) {
        for (const std::string& line : engine::Split(request, "\n"))
            if (line.starts_with(name + "=")) return line.substr(name.size() + 1);
        // An absent field differs from an empty one: "md=" gives an empty text.
        return "(none)";
    }

    inline static const std::string KEY = std::string(32, 'k');

private:
    // Parameters are taken by value, since the coroutine goes on after its caller's temporaries
    // are gone.
    static Routine Ask(std::string script, FormText form, ResultPtr result) {
        co_yield GameManager::DoPost(script, form, true, result);
        result->progress = 1000;
    }
    std::string Answer(const httplib::Request& request) {
        const auto field = [&](const char* name) { return request.get_param_value(name); };
        const auto session = sessionKeys.find(field("token"));
        if (session == sessionKeys.end()) return "KO";
        const SealKeys keys = SealKeys::Derive(KEY, session->second);
        const auto text = Seal::Open({field("build"), field("token"), field("ts"), field("nonce"), field("edata"),
                                      field("edatasize"), field("sig")},
                                     keys);
        const auto script = scripts.find(request.matches[1]);
        if (!text || script == scripts.end()) return "RT";
        const std::string answer = script->second(*text);
        return answer.starts_with("raw:") ? answer.substr(4) : Seal::Reply(answer, keys);
    }

    httplib::Server http;
    std::mutex mutex;
    std::thread thread;
};
