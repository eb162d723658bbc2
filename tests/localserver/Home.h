#pragma once
#include <sys/types.h>

#include <filesystem>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>
#include <vector>

#include "engine/net/Frames.h"

int FreePort();  // for a listener that reuses addresses; until the test program ends

// The real server in a process of its own, with a fresh folder and free ports. Tests talk to it over loopback.
class Home {
public:
    Home();
    ~Home();
    Home(const Home&) = delete;
    Home& operator=(const Home&) = delete;

    void Start();  // and waits until it answers
    void Kill();   // at once
    void End();    // politely

    std::filesystem::path folder;
    int port = 0, linkPort = 0;
    pid_t process = 0;
};

// Somebody at a client.
class Player {
public:
    explicit Player(Home& home, std::string login = "", std::string password = "secret")
        : home(home), login(std::move(login)), password(std::move(password)) {}
    std::string LogIn(bool create = false);  // "OK", or why not
    std::string ComeNew(int hero = 1);       // creates the account and chooses a hero

    // Posts the operation's lines, each ended by a line break; gives the opened answer.
    std::string Post(const std::string& script, const std::string& lines);
    std::vector<std::string> Lines(const std::string& script, const std::string& lines);
    // The same in two steps, for who wants to change something in between.
    using Fields = std::vector<std::pair<std::string, std::string>>;
    std::string PostFields(const std::string& script, const Fields& fields);

    Home& home;
    std::string login, password, token, key, name, id;
};

// His real-time link.
class LinkOf {
public:
    explicit LinkOf(const Player& player, bool logIn = true);
    ~LinkOf();
    LinkOf(const LinkOf&) = delete;
    LinkOf& operator=(const LinkOf&) = delete;

    void Send(const nlohmann::json& frame) { SendBytes(engine::PackFrame(frame)); }
    void SendBytes(const std::string& bytes);
    void Command(const std::string& command, const std::map<std::string, std::string>& parameters);
    // The next frame of that kind; others before it are dropped. Null: none within two seconds, or the link has ended.
    nlohmann::json Next(const std::string& kind, double patience = 2);
    nlohmann::json NextChange(const std::string& variable);  // its new value, in whichever room
    bool HasEnded();                                         // within two seconds

private:
    bool Read(double patience);
    int socket;
    engine::FrameReader reader;
    bool ended = false;
};
