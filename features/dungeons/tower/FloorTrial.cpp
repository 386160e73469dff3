/*
 * Sends the requests to enter and leave a raid, and lights the stars of a trial.
 */
#include "features/dungeons/tower/FloorTrial.h"

#include "engine/scene/SceneNode.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

void FloorTrial::Enter(int dungeonId) { Request(ProtocolIn::CMD_ENTER_RAID, dungeonId); }

void FloorTrial::Leave() { Request(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0}); }

// Sets each mark on or off, so a lower count also darkens stars: 2 lights the first two.
void FloorTrial::ShowStars(const std::vector<Ref<SceneNode>>& marks, int stars) {
  for (int i = 0; i < std::ssize(marks); ++i) marks.at(i)->SetActive(i < stars);
}

}  // namespace G
