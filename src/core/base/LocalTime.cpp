/*
 * Writes moments as local time and reads dates back as UTC. ReadDate never asks for the time zone,
 * so a moment that it read may show another hour, or even another day, in TimeOfDay and Date.
 */
#include "core/base/LocalTime.h"

#include <cstdio>
#include <ctime>

namespace {

std::string Format(const char* form, LocalTime::Moment moment) {
    const std::time_t time = moment.time_since_epoch().count();
    std::tm parts{};
    localtime_r(&time, &parts);
    char text[64];
    return {text, std::strftime(text, sizeof text, form, &parts)};
}

}  // namespace

namespace LocalTime {

Moment Now() { return std::chrono::floor<std::chrono::seconds>(std::chrono::system_clock::now()); }
std::string TimeOfDay(Moment moment) { return Format("%H:%M:%S", moment); }
std::string Date(Moment moment) { return Format("%Y-%m-%d", moment); }

std::string Stamp(Moment moment, Moment now) {
    // Exactly 24 hours still gives the time of day, and so does a moment later than now.
    return now - moment > std::chrono::hours(24) ? Date(moment) : TimeOfDay(moment);
}

std::optional<Moment> ReadDate(std::string_view text) {
    using namespace std::chrono;
    const std::string copy(text);
    int y = 0, m = 0, d = 0, hour = 0, minute = 0, second = 0, dateEnd = -1, end = -1;
    // Each %n stores how many characters were read so far, or leaves -1 when the scan stops
    // earlier. "2026-03-01" sets dateEnd to 10; with " 21:05:09" end becomes 19.
    std::sscanf(copy.c_str(), "%4d-%2d-%2d%n%*1[ T]%2d:%2d:%2d%n", &y, &m, &d, &dateEnd, &hour, &minute, &second, &end);
    if (dateEnd != int(copy.size()) && end != int(copy.size())) return std::nullopt;
    const year_month_day date{year(y), month(unsigned(m)), day(unsigned(d))};
    if (!date.ok() || hour < 0 || hour > 23 || minute < 0 || minute > 59 || second < 0 || second > 60)
        return std::nullopt;
    return sys_days(date) + hours(hour) + minutes(minute) + seconds(second);
}

}  // namespace LocalTime
