/*
 * Shows a level on one of two panels. SetLv splits a role's level into realm and level within it,
 * and SetGuildLv passes realm 0, so a guild always gets the plain panel.
 */
#include "ui/widgets/LevelIcon.h"

#include "engine/widgets/Text.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/images/ExtendImage.h"

namespace G {

void LevelIcon::Fields(Binder& b) {
  b.Part(panel0, "LevelBG0");
  b.Part(panel1, "LevelBG");
  b.Part(txt0, "LevelBG0/TxtLv");
  b.Part(txt1, "LevelBG/TxtLv");
  b.Part(imgRank, "LevelBG/imgRank");
}

void LevelIcon::SetLv(int level) { Show(RoleInfoProxy::GetRankByLv(level), RoleInfoProxy::GetRankLevelByLv(level)); }

void LevelIcon::SetGuildLv(int level) { Show(0, level); }

void LevelIcon::Show(int realm, int level) {
  // Realm 0 with level 12 writes 12 on the plain panel, and the emblem isn't touched.
  panel0->SetActive(realm < 1);
  panel1->SetActive(realm >= 1);
  (realm < 1 ? txt0 : txt1)->SetText(std::to_string(level));
  if (realm >= 1) RoleInfoProxy::SetSpriteS(realm, imgRank, false);
}

}  // namespace G
