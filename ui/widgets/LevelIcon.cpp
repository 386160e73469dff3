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

void LevelIcon::SetLv(int level) {
  const int rank = RoleInfoProxy::GetRankByLv(level);
  panel0->SetActive(rank < 1);
  panel1->SetActive(rank >= 1);
  (rank < 1 ? txt0 : txt1)->SetText(std::to_string(RoleInfoProxy::GetRankLevelByLv(level)));
  if (rank >= 1) RoleInfoProxy::SetSpriteS(rank, imgRank, false);
}

}  // namespace G
