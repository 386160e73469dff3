/*
 * Runs an action at once or, for a player in a team, passes it to AskToLeaveTeam, and lights star
 * marks.
 */
#include "features/dungeons/widgets/FloorTrial.h"

#include "engine/scene/SceneNode.h"
#include "features/teams/AskToLeaveTeam.h"
#include "features/teams/TeamProxy.h"

namespace G {

void FloorTrial::GoAlone(const std::function<void()>& go) {
  TeamProxy::Instance()->HasMyTeam() ? AskToLeaveTeam(go) : go();
}

void FloorTrial::ShowStars(const std::vector<Ref<SceneNode>>& marks, int stars) {
  // With 2 stars, marks 0 and 1 go on and the others go off, which clears an earlier, higher
  // result.
  for (int i = 0; i < std::ssize(marks); ++i) marks.at(i)->SetActive(i < stars);
}

}  // namespace G
