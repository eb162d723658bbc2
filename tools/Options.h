/*
 * Sorts the arguments into words and named values once, in the constructor; after that the getters
 * just read the map. The usage text doubles as the list of permitted options, so a new option has
 * to be written there before it is accepted.
 */
#pragma once
#include <cctype>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

// A tool's command line: words, and options as "--name value" or "--name" alone. --help prints the usage and ends the
// program; an option that the usage doesn't name is refused.
struct Options {
    std::vector<std::string> words;
    std::map<std::string, std::string> values;

    Options(int count, char** arguments, std::string_view usage) {
        for (int i = 1; i < count; ++i) {
            const std::string_view argument = arguments[i];
            if (argument == "--help" || argument == "-h") {
                std::printf("%.*s", int(usage.size()), usage.data());
                std::exit(0);
            }
            if (!argument.starts_with("-") || argument == "-") {
                words.emplace_back(argument);
                continue;
            }
            if (!IsNamed(argument, usage))
                throw std::invalid_argument(
                    std::string("unknown option ").append(argument).append("; --help lists them"));
            // The next argument becomes the value unless it starts with two dashes: "--turn -5"
            // stores -5, and "--fast out.png" takes out.png as the value, not as a word.
            const bool hasValue = i + 1 < count && !std::string_view(arguments[i + 1]).starts_with("--");
            values[std::string(argument.substr(2))] = hasValue ? arguments[++i] : "";
        }
    }

    bool Has(const std::string& name) const { return values.contains(name); }
    std::string Get(const std::string& name, const std::string& otherwise = "") const {
        const auto found = values.find(name);
        return found == values.end() ? otherwise : found->second;
    }
    // Throws if the value doesn't begin with a number, which includes the empty value of an option
    // given without one.
    int GetInt(const std::string& name, int otherwise) const {
        return Has(name) ? std::stoi(values.at(name)) : otherwise;
    }

private:
    static bool IsNamed(std::string_view option, std::string_view usage) {
        if (option.size() < 3 || !option.starts_with("--")) return false;
        // A match inside a longer name doesn't count: "--out" is passed over within "--output" or
        // "--out-dir", and the search goes on one character further.
        for (size_t at = usage.find(option); at != usage.npos; at = usage.find(option, at + 1)) {
            const size_t end = at + option.size();
            if (end == usage.size() || !(std::isalnum(static_cast<unsigned char>(usage[end])) || usage[end] == '-'))
                return true;
        }
        return false;
    }
};
