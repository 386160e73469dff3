#include "features/bosses/widgets/TopBossInfo.h"

#include "util/RateGate.h"
#include "world/characters/Monster.h"
#include "world/scene/SceneController.h"

namespace G {

void TopBossInfo::Frame() {
  constexpr int kLookEveryFrames = 180;
  if (!monster && EveryNth(kLookEveryFrames)) Node().SetActive(false);
  TopBossBar::Frame();
}

void TopBossInfo::ShowBossInfo(int uid) {
  Node().SetActive(true);
  const auto scene = SceneController::Instance();
  if (const auto character = scene ? scene->getCharacter(uid) : nullptr) Show(character->As<Monster>());
}

}  // namespace G
