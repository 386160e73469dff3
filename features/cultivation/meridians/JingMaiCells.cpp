#include "features/cultivation/meridians/JingMaiCells.h"

#include "config/records/MeridiansLevelPo.h"
#include "config/records/MeridiansPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/WuXueVo.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

void JingMaiIcon::Fields(Binder& b) {
  b.Part(stage1Img, "Stage1");
  b.Part(icon, "Icon");
  b.Part(nameText, "Name/NameText");
  b.Part(lockImg, "Lock");
  b.Part(maskImg, "Mask");
  b.Part(stage2Img, "Stage2");
  b.Part(valueText, "ValueText");
  b.Part(levelBg, "LevelBg");
  b.Part(txtLevel, "LevelBg/txtLevel");
  b.Part(xiuWeiBg, "XiuWeiBg");
  b.Part(txtXiuWei, "XiuWeiBg/txtXiuWei");
  b.Part(redPoint, "RedPoint");
  b.PartIfAny(iconWuXue, "IconWuXue");
  b.PartIfAny(add, "add");
}

void JingMaiIcon::Created() {
  Click(add, [this] {
    NoteSender::SendNotification(NotificationConstant::SHOW_WUXUE_PANEL_VIEW,
                                 GlobalPanelEnum::WuXuePanelIndex::StudyView, std::to_string(addId));
  });
}

void JingMaiIcon::UpdateIcon(Row<MeridiansPo> po) const {
  icon->SetSprite("ExperienceIcon", po->icon.Text());
  reset();
}

void JingMaiIcon::reset() const { HideParts(valueText, stage1Img, lockImg, maskImg, stage2Img, xiuWeiBg, levelBg); }

void JingMaiIcon::ShowXiuWei(bool show) const { xiuWeiBg->SetActive(show); }

void JingMaiIcon::Show(const JingMaiVo& meridian) const {
  const auto& art = meridian.wuxueVo;
  UpdateIcon(Find<MeridiansPo>(meridian.id));
  ShowPart(icon, !art || !iconWuXue);
  ShowPart(iconWuXue, bool(art));
  ShowPart(nameText->Node().Parent(), bool(art));  // else the picture bears it
  ShowPart(add, !art && meridian.IsOpen());
  if (art) ItemIcon(iconWuXue ? iconWuXue : icon, art->wuXueId, true);
  meridian.IsOpen() ? ShowGrowth(meridian) : ShowClosed(meridian.id == JingMaiProxy::Instance().CurJingMaiId);
}

void JingMaiIcon::ShowClosed(bool isNext) const {
  ShowPart(maskImg, true);
  ShowPart(lockImg, !isNext);
  ShowPart(valueText, isNext);
  valueText->SetText("");
  ShowPart(stage2Img, isNext && JingMaiProxy::Instance().isCanOpenJingMai());
}

void JingMaiIcon::ShowGrowth(const JingMaiVo& meridian) const {
  const auto level = JingMaiProxy::getMeridiansLevelPo(meridian.grade, meridian.level);
  txtXiuWei->SetText(level ? level->name() : Str());
  txtLevel->SetText(std::to_string(meridian.level));
  ShowXiuWei(true);
  levelBg->SetActive(true);
}

}  // namespace G
