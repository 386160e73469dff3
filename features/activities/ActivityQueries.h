#pragma once

namespace G {

// Asks for the counts of the four dungeons that the activity hall shows.
void QueryDungeonPoints();
void OpenActivityHall();

}  // namespace G
