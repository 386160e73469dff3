#pragma once

#include <optional>
#include <string>

namespace G {

// "m:ss" until the day's last closing, without the hours. None for an activity without opening times.
std::optional<std::string> TimeToClosing(int activity);

// Asks for the counts of the four dungeons that the activity hall shows.
void QueryDungeonPoints();

}  // namespace G
