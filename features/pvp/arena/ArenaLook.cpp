/*
 * Finds the grade row for a score by way of the level that ArenaProxy works out, and paints the
 * row's two icons, emblem and stars, from one sprite atlas.
 */
#include "features/pvp/arena/ArenaLook.h"

#include "config/StaticGroup.h"
#include "config/records/ChallengePo.h"
#include "features/pvp/ArenaProxy.h"
#include "ui/images/ExtendImage.h"

namespace G {

Row<ChallengePo> ArenaLook::GradeOf(int score) { return Find<ChallengePo>(ArenaProxy::GetArenaLevelByScore(score)); }

void ArenaLook::Badge(const Ref<ExtendImage>& emblem, const Ref<ExtendImage>& stars, const ChallengePo& grade) {
  constexpr char kAtlas[] = "ChallengeLevel";
  emblem->SetSprite(kAtlas, grade.icon.Text(), true);
  if (stars) stars->SetSprite(kAtlas, grade.icon2.Text(), true);
}

}  // namespace G
