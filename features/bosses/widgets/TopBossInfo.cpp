/*
 * Ties the bar to a monster found by its uid and hides it again when the monster is gone or the
 * menu opens.
 */
#include "features/bosses/widgets/TopBossInfo.h"

#include "hud/unlock/SystemOpenProxy.h"
#include "util/RateGate.h"
#include "world/characters/Monster.h"
#include "world/scene/SceneController.h"

namespace G {

void TopBossInfo::Frame() {
  constexpr int kLookEveryFrames = 180;
  // Checked only every 180 frames, which lets the bar linger for a while after its monster has
  // gone.
  if (!monster && EveryNth(kLookEveryFrames)) Node().SetActive(false);
  TopBossBar::Frame();
}

Ref<Monster> TopBossInfo::ShowBossInfo(int uid) {
  const auto scene = SceneController::Instance();
  const auto character = scene ? scene->getCharacter(uid) : nullptr;
  if (!character) return {};
  Show(character->As<Monster>());
  // Comes after Show, since it needs the monster to be set and hides the bar again if the menu is
  // open.
  SwitchMenuButton(!SystemOpenProxy::Instance()->rightBottomSystemOpening);
  return monster;
}

void TopBossInfo::SwitchMenuButton(bool active) { Node().SetActive(active && monster); }

bool TopBossInfo::HasBoss() const { return bool(monster); }

}  // namespace G
