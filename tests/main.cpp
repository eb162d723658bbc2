#define DOCTEST_CONFIG_IMPLEMENT
#include <doctest/doctest.h>
#include <stdlib.h>

#include <filesystem>
#include <stdexcept>

// Each test program has a folder of its own for temporary files: several run side by side.
int main(int count, char** arguments) {
    std::string folder = (std::filesystem::temp_directory_path() / "orvanta-test-XXXXXX").string();
    if (!mkdtemp(folder.data())) throw std::runtime_error("cannot make " + folder);
    setenv("TMPDIR", folder.c_str(), 1);
    const int result = doctest::Context(count, arguments).run();
    std::error_code busy;  // a server that still ends may hold files there
    std::filesystem::remove_all(folder, busy);
    return result;
}
