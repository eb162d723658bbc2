# Writes core/base/ScriptLocalization.h: a function for each term of en.json, so that a misspelt one does not compile.
set(texts ${PROJECT_SOURCE_DIR}/data/localization/en.json)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${texts})
file(READ ${texts} json)
string(REGEX MATCHALL "\n *\"[^\"]+\" *:" terms "${json}")
set(functions "")
foreach(term IN LISTS terms)
    string(REGEX REPLACE ".*\"(.+)\".*" "\\1" term "${term}")
    string(MAKE_C_IDENTIFIER "${term}" name)
    string(APPEND functions "    static std::string ${name}() { return engine::Localization::Text(\"${term}\"); }\n")
endforeach()
file(CONFIGURE OUTPUT generated/core/base/ScriptLocalization.h @ONLY CONTENT "#pragma once
#include \"engine/base/Localization.h\"

// The terms by name, in the current language. Unlike Loc::T a term without a text gives nothing, and {0} stays for the
// caller to fill in (Loc::Format).
struct ScriptLocalization {
${functions}};
")
target_include_directories(core_base PUBLIC ${CMAKE_CURRENT_BINARY_DIR}/generated)
