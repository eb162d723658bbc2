#pragma once
#include <string>
#include <vector>

#include "localserver/LinkServer.h"
#include "localserver/SealedRequests.h"

struct event_base;
struct evhttp;
struct evhttp_request;

// Everything that comes over HTTP: sealed requests, the few plain ones, shipped pictures, and the tunnel.
class WebServer {
public:
    WebServer(event_base* loop, Database& db, SealedRequests& sealed, LinkServer& link);
    ~WebServer();
    WebServer(const WebServer&) = delete;
    WebServer& operator=(const WebServer&) = delete;

    void Listen(const std::string& address, int port);  // throws when it cannot
    double LastRequest() const { return lastRequest; }  // engine::Clock::RealTime

private:
    struct Answer {
        int status = 200;
        std::string body, type = "text/plain; charset=utf-8";
    };
    Answer Handle(evhttp_request* request);
    Answer HandlePost(const std::string& path, const Caller& caller, const std::string& body);
    Answer HandleGet(const std::string& path);
    Answer NewApiKey(const std::string& login, const std::string& token);

    Database& db;
    SealedRequests& sealed;
    LinkServer& link;
    evhttp* http;
    double lastRequest = 0;
};
