#pragma once

#include <map>
#include <string>

// The command line: --name value, or a --name alone.
struct Options {
    std::map<std::string, std::string> values;
    bool Has(const std::string& name) const { return values.contains(name); }
    std::string Get(const std::string& name, const std::string& otherwise = "") const {
        auto found = values.find(name);
        return found == values.end() ? otherwise : found->second;
    }
    int GetInt(const std::string& name, int otherwise) const {
        return Has(name) ? std::stoi(values.at(name)) : otherwise;
    }
};

// Each answers with the exit code of the program.
int PlayCommand(const Options& options);
int CheckCommand(const Options& options);
int CardsCommand(const Options& options);
int BenchCommand(const Options& options);
int ContestCommand(const Options& options);

// The lines of bench about the computer opponent.
void BenchComputer(const std::string& deckFolder);
