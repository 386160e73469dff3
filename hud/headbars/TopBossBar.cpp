/*
 * Fills the top bar for one boss and keeps its hit points current. Show stores the boss and writes
 * what stays fixed, and Frame then reads the stored boss again. The record's bloodBarNum decides
 * who drives the slider: a count of 1 is drawn by Show, 2 or more by each Frame.
 */
#include "hud/headbars/TopBossBar.h"

#include "config/records/NewMonsterPo.h"
#include "hud/headbars/LayeredHpBar.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "world/characters/Monster.h"

namespace G {

bool TopBossBar::ShowPortrait(const Ref<Image>& image, const NewMonsterPo& boss) {
  if (boss.atlas.Empty() || boss.smallImg.Empty()) return false;
  ShowSprite(image, boss.atlas.Text(), boss.smallImg.Text());
  return true;
}

void TopBossBar::Fields(Binder& b) {
  b.Part(bg, "bg");
  b.Part(role, "role");
  b.Part(icon, "role/mask/icon");
  b.Part(txtLevel, "lv");
  b.Part(txtName, "lv/name");
  b.Part(hpBar, "Slider");
}

void TopBossBar::Show(const Ref<Monster>& boss) {
  // Stored before the null check, so that showing null stops Frame from drawing the former boss.
  monster = boss;
  if (!boss) return;
  const bool framed = ShowPortrait(icon, *boss->monsterPo);
  // Without a portrait the frame around it goes too, while name and level are still written.
  bg->SetActive(framed);
  role->SetActive(framed);
  txtName->SetText(boss->Node().Name());
  txtLevel->SetText(KitLite::GetLevelString(boss->characterVo->lv, true));
  if (boss->monsterPo->bloodBarNum == 1) hpBar->ShowSingle(boss->characterVo->HpShare());
}

void TopBossBar::Frame() {
  if (!monster || monster->monsterPo->bloodBarNum < 2) return;
  hpBar->ShowLayers(monster->characterVo->id, monster->characterVo->HpShare(), monster->monsterPo->bloodBarNum);
}

}  // namespace G
