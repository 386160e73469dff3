/*
 * Draws a meridian as an icon or as a row, and a star of understanding as a line of text. The icon
 * carries the logic: Show first resets the parts that depend on state, then picks the meridian or
 * its art as the picture, and ends with either the closed or the grown look. Whoever calls a reset
 * must afterwards show again what it hid.
 */
#include "features/cultivation/meridians/JingMaiCells.h"

#include "config/records/MeridiansLevelPo.h"
#include "config/records/MeridiansPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/WuXueVo.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/widgets/Star.h"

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
  // These two may be absent; without iconWuXue, Show draws the art on icon.
  b.PartIfAny(iconWuXue, "IconWuXue");
  b.PartIfAny(add, "add");
}

void JingMaiIcon::Created() {
  // addId is read at the click, so the owner may set it after the icon has been created.
  Click(add, [this] {
    NoteSender::SendNotification(NotificationConstant::SHOW_WUXUE_PANEL_VIEW,
                                 GlobalPanelEnum::WuXuePanelIndex::StudyView, std::to_string(addId));
  });
}

void JingMaiIcon::UpdateIcon(Row<MeridiansPo> po) const {
  icon->SetSprite("ExperienceIcon", po->icon.Text());
  // Hides the selection mark as well, so an owner must mark the selected icon after this call.
  reset();
}

// Leaves the red point, the name and both pictures as they are.
void JingMaiIcon::reset() const { HideParts(valueText, stage1Img, lockImg, maskImg, stage2Img, xiuWeiBg, levelBg); }

void JingMaiIcon::ShowXiuWei(bool show) const { xiuWeiBg->SetActive(show); }

void JingMaiIcon::Show(const JingMaiVo& meridian) const {
  const auto& art = meridian.wuxueVo;
  UpdateIcon(Find<MeridiansPo>(meridian.id));
  // The meridian's own picture gives way just when there is an art and a second image to show it.
  ShowPart(icon, !art || !iconWuXue);
  ShowPart(iconWuXue, bool(art));
  ShowPart(add, !art && meridian.IsOpen());
  // Must follow UpdateIcon: with one image, the art replaces the sprite set there.
  if (art) ItemIcon(iconWuXue ? iconWuXue : icon, art->wuXueId, true);
  meridian.IsOpen() ? ShowGrowth(meridian) : ShowClosed(meridian.id == JingMaiProxy::Instance().CurJingMaiId);
}

void JingMaiIcon::ShowClosed(bool isNext) const {
  ShowPart(maskImg, true);
  // The mask covers any closed meridian; the lock is added to those that are not next in turn.
  ShowPart(lockImg, !isNext);
  ShowPart(valueText, isNext);
  valueText->SetText("");
  ShowPart(stage2Img, isNext && JingMaiProxy::Instance().isCanOpenJingMai());
}

void JingMaiIcon::ShowGrowth(const JingMaiVo& meridian) const {
  const auto level = JingMaiProxy::getMeridiansLevelPo(meridian.grade, meridian.level);
  // Without a row for this grade and level, the name is left empty.
  txtXiuWei->SetText(level ? level->name() : Str());
  txtLevel->SetText(std::to_string(meridian.level));
  ShowXiuWei(true);
  levelBg->SetActive(true);
}

void JingMaiItem::Fields(Binder& b) {
  b.Part(nameText, "NameBg/NameText");
  b.Part(levelText, "NameBg/LevelText");
  b.Part(go, "Go");
  b.Part(btnGo, "Go/GoButton");
  b.Part(upgrade, "Upgrade");
  b.Part(txtUpgradeItem, "Upgrade/UpgradeItemText");
  b.Part(txtUpgradeValue, "Upgrade/UpgradeValueText");
  b.Part(btnUpgrade, "Upgrade/UpgradeButton");
  b.Part(startBreak, "StartBreak");
  b.Part(btnStartBreak, "StartBreak/StartBreakButton");
  b.Part(txtStartBreak, "StartBreak/Label");
  b.Part(submit, "Submit");
  b.Part(txtSubmitItem, "Submit/SubmitItemText");
  b.Part(txtSubmitValue, "Submit/SubmitValueText");
  b.Part(btnSubmit, "Submit/SubmitButton");
  b.Part(challenge, "Challenge");
  b.Part(txtChallengeName, "Challenge/ChallengeNameText");
  b.Part(btnChallenge, "Challenge/ChallengeButton");
  b.Part(finishBreak, "FinishBreak");
  b.Part(btnFinishBreak, "FinishBreak/FinishBreakButton");
  b.Part(icon, "Icon/JingMaiIcon");
  b.Part(redPoint, "RedPoint");
}

void JingMaiItem::UpdateIcon(Row<MeridiansPo> po) const {
  icon->UpdateIcon(po);
  reset();
}

// Hides the name and level too, not just the sections, so the caller has to choose what appears.
void JingMaiItem::reset() const {
  HideParts(nameText, levelText, go, upgrade, startBreak, submit, challenge, finishBreak, redPoint);
}

void NeiGongAssembleStarItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(txtStarDes, "StarDesText");
  b.Part(stars, "StarLevelItem");
}

void NeiGongAssembleStarItem::OnRenderer() {
  const auto star = GetData<Row<WuXueUnderstandPo>>();
  txtStarDes->SetText(star->WuXueUnderstandDes());
  stars->ShowStar(star->quality, star->starlevel);
}

}  // namespace G
