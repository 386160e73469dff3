/*
 * Binds the parts of the inlay page and draws its holes, the lines of the book and the comparison
 * of a stone with its next level. A hole reads its state from HunShiProxy and keeps only its
 * index. It does not select itself when tapped: it sends itself in a notification, and the
 * mediator answers through SetSelected on all the holes. UpdateItem has to come before that, as it
 * sets the index that selection and unloading use.
 */
#include "features/mounts/stones/HunShiInlayView.h"

#include "config/helpers/StringUtil.h"
#include "config/records/NewStoneBasicPo.h"
#include "engine/widgets/Toggle.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/mounts/OwnNotes.h"
#include "features/mounts/SoulStoneProxy.h"
#include "features/role/RoleAttributeType.h"
#include "net/messages/Mounts.h"
#include "ui/Widgets.h"
#include "ui/helpers/Notch.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void HunShiHole::Fields(Binder& b) {
  b.Part(redPoint, "RedPoint");
  b.Part(icon, "HunShiIcon");
  b.Part(texLevel, "Lv");
  b.Part(btnUnload, "Unload");
  b.Part(select, "Select");
  b.Part(unlock, "Lock");
  b.Part(canUnlock, "Lock/Text");
  b.Part(add, "Add");
  b.Part(btnClick, "");
}

void HunShiHole::Created() {
  Click(btnClick, [this] { NoteSender::SendNotification(NotificationConstant::CLICK_HUNSHI_HOLE, RefTo(this)); });
  Click(btnUnload, [this] { OnUnLoad(); });
}

void HunShiHole::UpdateItem(int hole) {
  const auto& model = HunShiProxy::Instance();
  const auto stone = model.Inlaid(hole);
  // Null for a hole without a stone, which blanks the level here and hides the picture in the
  // icon.
  const auto po = stone ? HunShiProxy::KindOf(stone) : nullptr;
  index = hole;
  texLevel->SetText(po ? Format("Lv{0}", po->level) : "");
  icon->UpdateItem(po);
  unlock->SetActive(!model.IsUnlocked(hole));
  // This text lies inside the lock's node, so it is seen only while the lock is, even if the
  // condition still holds after unlocking.
  canUnlock->SetActive(HunShiProxy::Unlock(hole));
  add->SetActive(model.IsUnlocked(hole) && !stone);
  redPoint->SetActive(model.HasHint(hole));
}

void HunShiHole::SetSelected(bool selected) {
  select->SetActive(selected);
  // The button appears only on the selected hole, and only if that is unlocked and filled.
  // OnUnLoad counts on this when it reads the id of the stone.
  ShowPart(btnUnload, selected && HunShiProxy::Instance().IsUnlocked(index) && HunShiProxy::Instance().Inlaid(index));
}

void HunShiHole::OnUnLoad() const {
  const auto& model = HunShiProxy::Instance();
  // A stone taken out goes back to the bag, so one free place is needed.
  if (!model.IsCanAddInSoulStoneBag(1)) return PopTips::ShowPopTips(KLocalization::GetLocalString("魂石背包已满！"));
  // Hole 0 means that the stone is taken out of its hole.
  HunShiProxy::SendSoulStoneEquip(model.Inlaid(index)->id, 0);
}

void HunShiBookGroupItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(texTitle, "Title/Text");
  b.Part(hunshiItemGroup, "Group");
  b.Part(item, "BookItem");
}

void HunShiBookGroupItem::OnRenderer() {
  constexpr int kWidth = 552, kTitleHeight = 36, kLineHeight = 173, kPerLine = 4;
  const auto kinds = GetData<HunShiPictorialBook>().stoneBasicPos;
  // The first kind exists because the mediator makes no empty lines, and its layer speaks for the
  // whole line.
  const int layer = kinds.at(0)->layer, count = static_cast<int>(kinds.size());
  texTitle->SetText(Format(KLocalization::GetLocalString(layer != 0 ? "通关龙窟{0}层解锁" : "默认解锁"), layer));
  ShowPart(item, false);
  FillRows(hunshiItemGroup, RefTo(&item->Node()), count,
           [&](SceneNode& entry, int i) { entry.Get<HunShiItem>()->UpdateItem(kinds.at(i)); });
  // The division rounds up to whole lines: 4 kinds give (4 + 3) / 4 = 1 line and a height of 173 +
  // 36 = 209, while 5 would give 2 lines and 382.
  Node().Rect()->SetSizeDelta(
      {kWidth, static_cast<float>(kLineHeight * ((count + kPerLine - 1) / kPerLine) + kTitleHeight)});
}

void HunShiLevelUpPanel::Fields(Binder& b) {
  b.Part(levelUpHunShiIcon, "HunShiIcon");
  b.Part(texLevelUpHunShiName, "HunShiName");
  b.Part(levelUpResourceCost, "LevelCost");
  b.Part(imgLevelUpResourceIcon, "LevelCost/Icon");
  b.Part(texLevelUpResourceCost, "LevelCost/Value");
  b.Part(btnLevelUp, "BtnUnlock");
  b.Part(maxLevel, "LevelMax");
  b.Part(texPower, "Power");
  b.Part(attrNamePanel, "AttrGroup/AttrName");
  b.Part(curAttrPanel, "AttrGroup/CurrAttr");
  b.Part(nextAttrPanel, "AttrGroup/NextAttr");
  b.Part(arrowGroup, "AttrGroup/ArrowGroup");
  b.Part(nextAttrArrow, "Arrow");
}

void HunShiLevelUpPanel::Show(HunShiProxy::Kind po, const Ref<SceneNode>& texAttr) {
  // The level, then a line for each attribute.
  const auto column = [&](const Ref<SceneNode>& parent, const std::string& head, HunShiProxy::Kind of, auto text) {
    const auto attributes = StringUtil::BuildIdNumberVoList(of->attribute);
    const int lines = static_cast<int>(attributes->size()) + 1;
    FillRows(parent, texAttr, lines,
             [&](SceneNode& line, int i) { line.Get<Text>()->SetText(i == 0 ? head : text(*attributes->at(i - 1))); });
    return lines;
  };
  const auto name = [](IdNumberVo attribute) { return RoleAttributeType::GetRoleAttributeNameByTypeId(attribute.id); };
  const auto amount = [](IdNumberVo attribute) { return std::to_string(attribute.num); };

  levelUpHunShiIcon->UpdateItem(po);
  // Without this a tap on the picture would open the sources of the stone.
  levelUpHunShiIcon->SetClickable(false);
  texLevelUpHunShiName->SetText(HunShiItem::Title(po));
  texPower->SetText(
      Format(KLocalization::GetLocalString("战斗力：{0}"), HunShiProxy::GetHunShiPower(HunShiProxy::GetStoneAttr(po))));
  imgLevelUpResourceIcon->SetSprite("ResourceIcon", std::to_string(ResourcePointType::SOUL_CRYSTAL), true);
  // Null when there is no further level, and then only the current columns and the mark of the
  // highest level are shown.
  const auto next = HunShiProxy::GetNextSoulStoneBasicPo(po);
  column(attrNamePanel, KLocalization::GetLocalString("等级").Text(), po, name);
  column(curAttrPanel, Format("Lv.{0}", po->level), po, amount);
  maxLevel->SetActive(!next);
  for (const auto& part : {levelUpResourceCost, nextAttrPanel, arrowGroup, RefTo(&btnLevelUp->Node())})
    part->SetActive(static_cast<bool>(next));
  // Everything below reads the next record, so the last level must stop here.
  if (!next) return;
  // The next column is filled first, as an argument, and its count gives one arrow to each line:
  // two attributes and the head make three arrows. An arrow has nothing to fill in, hence the
  // empty function.
  FillRows(arrowGroup, nextAttrArrow, column(nextAttrPanel, Format("Lv.{0}", next->level), next, amount),
           [](SceneNode&, int) {});
  // The price of a level stands in the record of the level reached, not of the one left. With 120
  // crystals and an upgrade of 80 the text is 120/80.
  texLevelUpResourceCost->SetText(
      Format("{0}/{1}", ResourcePointProxy::Instance()->getPoint(ResourcePointType::SOUL_CRYSTAL), next->upgrade));
}

// The dot itself is switched by ShowSuitsDot in the mediator, not here.
void HunShiInlayView::UpdatePerSecond() { SoulStoneProxy::Instance()->UpdateRedPoint(); }

void HunShiInlayView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnFight, "Left/FightValue");
  b.Part(texFightValue, "Left/FightValue/Value");
  b.Part(btnSearch, "Left/BtnSearch");
  b.Part(btnPictorialBook, "Left/BtnPictorialBook");
  b.Part(btnSuits, "Left/BtnSuits");
  b.Part(suitsDot, "Left/BtnSuits/RedPoint");
  b.Part(texCondition, "Left/Condition");
  b.Part(hunshiListPanel, "Left/HunShiList");
  // The order of this list numbers the holes, as ShowHoles counts along it from 1.
  b.EachChild(hunshiList, "Left/HunShiList", HunShiProxy::kHoles);
  b.Part(texAttr, "Attr");

  b.Part(unlock, "Right/TabGroup/Unlock");
  b.Part(levelUp, "Right/TabGroup/LevelUp");
  b.Part(replace, "Right/TabGroup/Replace");
  b.PartIfAny(levelUpRedPoint, "Right/TabGroup/LevelUp/RedPoint");
  b.PartIfAny(replaceRedPoint, "Right/TabGroup/Replace/RedPoint");
  b.Part(unlockPanel, "Right/PanelGroup/UnlockPanel");
  b.Part(texUnLockCondition, "Right/PanelGroup/UnlockPanel/Condition");
  b.Part(btnUnlock, "Right/PanelGroup/UnlockPanel/BtnUnlock");
  b.Part(texUnlock, "Right/PanelGroup/UnlockPanel/BtnUnlock/Text");
  b.Part(levelUpPanel, "Right/PanelGroup/LevelUpPanel");
  b.Part(replacePanel, "Right/PanelGroup/ReplacePanel");
  // The data given to this list must be HunShiProxy::Stone, since that is what HunShiItem reads
  // from its row.
  b.Rows<HunShiItem>(replaceLoop, "Right/PanelGroup/ReplacePanel/Scroll View/List");
  b.Part(noStone, "Right/PanelGroup/ReplacePanel/Empty");

  b.Part(fightTips, "FightTips");
  b.Part(btnCloseFightTips, "FightTips/Close");
  b.Part(fightTipsGroup, "FightTips/Scroll View/Viewport/Content");
  b.Part(fightTipsPower, "FightTips/FightValue/Value");
  b.Part(fightTipsAttr, "FightTips/Attr");
  b.Part(pictorialBookPanel, "PictorialBookPanel");
  b.Part(btnClosePictorialBook, "PictorialBookPanel/BG/Close");
  // Each row here expects a HunShiPictorialBook as its data.
  b.Rows<HunShiBookGroupItem>(pictorialBookLoop, "PictorialBookPanel/Scroll View/List");
}

void HunShiInlayView::Created() {
  Notch::MovePast({RefTo(&btnFight->Node()), hunshiListPanel, RefTo(&texCondition->Node())});
}

}  // namespace G
