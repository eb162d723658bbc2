#pragma once

#include <chrono>
#include <optional>
#include <string>
#include <string_view>

// Moments as players read them, in the time zone of their computer.
namespace LocalTime {

using Moment = std::chrono::sys_seconds;

Moment Now();
std::string TimeOfDay(Moment moment);  // "21:05:09"
std::string Date(Moment moment);       // "2026-03-01"
// The time of day, or the date once it is more than 24 hours ago.
std::string Stamp(Moment moment, Moment now = Now());
// The start of such a date in UTC, which is how servers write them; "2026-03-01 21:05:09" is read, too. None when it is
// no date.
std::optional<Moment> ReadDate(std::string_view text);

}  // namespace LocalTime
