/*
 * Runs the page where stones are set into holes: a hole is selected, the tab that suits its state
 * is opened and the panel of that tab is filled. SetInfo refreshes the page through
 * OnClickHunShiHole, which goes on to ClickHunShiTab, so an update and a tap take the same path.
 * Unlocking, levelling and inlaying only send requests, and the page is redrawn when the
 * notifications for list, slot or points arrive. These steps share the number of the selected hole
 * and the id of the stone last seen in it.
 */
#include "features/mounts/stones/HunShiInlayMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/NewStoneBasicPo.h"
#include "engine/widgets/Toggle.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/mounts/MountNotes.h"
#include "features/mounts/OwnNotes.h"
#include "features/mounts/SoulStoneProxy.h"
#include "features/mounts/stones/HunShiMediator.h"
#include "features/role/RoleAttributeType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Mounts.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"

namespace G {

HunShiInlayMediator::HunShiInlayMediator() : WindowMediator("HunShiInlayMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_HUNSHI_INLAY, &HunShiInlayMediator::ShowView);
  On(N::CLICK_HUNSHI_HOLE, &HunShiInlayMediator::OnClickHunShiHole, When::Live);
  On(N::UPDATE_HUNSHI_LIST, &HunShiInlayMediator::SetInfo, When::Active);
  On(N::UPDATE_HUNSHI_SLOT, &HunShiInlayMediator::SetInfo, When::Active);
  On(N::UPDATESOULSTONE_REDPOINT, &HunShiInlayMediator::ShowSuitsDot, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &HunShiInlayMediator::OnPoints, When::Active);
}

void HunShiInlayMediator::ShowView(const Ref<SceneNode>& page) {
  // Handlers are bound only when Adopt returns true, while the lines below run on each showing and
  // start again from the first hole.
  if (view.Adopt(page)) BindEvent();
  if (!view) return;
  HideParts(view->fightTips, view->pictorialBookPanel);
  selectHole = 1;
  // Zero stands for no stone, as in OnClickHunShiHole, so SetInfo does not take this showing for a
  // repeat and the state of the hole decides the tab.
  stone_ = 0;
  SetInfo();
  SoulStoneProxy::Instance()->UpdateRedPoint();
}

void HunShiInlayMediator::ShowSuitsDot() { view->suitsDot->SetActive(SoulStoneProxy::Instance()->haveRedPoint); }

void HunShiInlayMediator::BindEvent() {
  // The hole is read at the moment of the tap, because the handler holds this and not a copy of
  // the number.
  view->replaceLoop->InitRendererList([this](DynamicInfinityItem& item) {
    HunShiProxy::SendSoulStoneEquip(item.GetData<HunShiProxy::Stone>()->id, selectHole);
  });
  view->pictorialBookLoop->InitRendererList();
  Click(view->btnFight, [this] { OnClickFightTips(); });
  Click(view->btnCloseFightTips, [this] { HideParts(view->fightTips); });
  Click(view->btnPictorialBook, [this] { OnClickhPictorialBook(); });
  Click(view->btnClosePictorialBook, [this] { HideParts(view->pictorialBookPanel); });
  Click(view->btnSearch, &OnClickSearch);
  Click(view->btnSuits, [] { SendNotification(NotificationConstant::OPEN_SOULSTONE_SOMEONE_TAB, 0); });
  Click(view->btnUnlock, [this] { OnClickLock(); });
  Click(view->levelUpPanel->btnLevelUp, [this] { OnLevelUp(); });
  for (const auto& tab : {view->unlock, view->levelUp, view->replace}) {
    // The tab is captured by copy, as the list it comes from ends with the loop. Only switching on
    // counts, otherwise the toggle that goes off in the same switch would open its own panel.
    tab->changed.Add([this, tab](bool on) {
      if (on) ClickHunShiTab(tab);
    });
  }
}

// Crystals pay for the levels.
void HunShiInlayMediator::OnPoints(const Ptr<ResourcePointVO>& point) {
  if (point->Id != ResourcePointType::SOUL_CRYSTAL) return;
  ShowHoles();
  ShowPart(view->levelUpRedPoint, HunShiProxy::Instance().HoleLevelUp(selectHole));
  // The panel prints the crystals owned beside the price, so it is drawn again while it is open.
  if (view->levelUp->IsOn()) ClickHunShiTab(view->levelUp);
}

void HunShiInlayMediator::ShowHoles() {
  // The position in the list, counted from 1, becomes the index of the hole, and that is the
  // number used in requests.
  for (int number = 1; const auto& hole : view->hunshiList) hole->UpdateItem(number++);
}

void HunShiInlayMediator::SetInfo() {
  const auto& model = HunShiProxy::Instance();
  view->texFightValue->SetText(std::to_string(HunShiProxy::GetHunShiPower(model.GetFightAttr())));
  ShowHoles();
  const auto inlaid = model.Inlaid(selectHole);
  // Both facts must be taken before OnClickHunShiHole, which overwrites stone_ and switches the
  // tab. If stone 7 is still in the hole and the replace tab was open, that tab is opened again
  // afterwards. If stone 9 has taken its place, the page stays on the level tab that
  // OnClickHunShiHole chose.
  const bool isToldAgain = inlaid && inlaid->id == stone_, replaces = view->replace->IsOn();
  OnClickHunShiHole(At1(view->hunshiList, selectHole));
  if (isToldAgain && replaces) ClickHunShiTab(view->replace);
  // The next hole is the number of entries in soulList plus one: with 3 entries the layer of hole
  // 4 is asked for. Without a layer the line stays empty.
  const auto layer = HunShiProxy::LayerOfHole(static_cast<int>(model.soulList.size()) + 1);
  view->texCondition->SetText(layer ? Format(KLocalization::GetLocalString("通关试炼之地{0}层解锁下个魂石孔位"), *layer)
                                    : "");
}

void HunShiInlayMediator::OnClickHunShiHole(const Ref<HunShiHole>& hole) {
  const auto& model = HunShiProxy::Instance();
  selectHole = hole->index;
  for (const auto& each : view->hunshiList) each->SetSelected(each == hole);
  const auto inlaid = model.Inlaid(selectHole);
  const bool unlocked = model.IsUnlocked(selectHole), filled = static_cast<bool>(inlaid);
  // Remembered so that the next SetInfo can tell whether the hole still has the same stone.
  stone_ = filled ? inlaid->id : 0;
  ShowPart(view->unlock, !unlocked);
  ShowPart(view->levelUp, filled);
  ShowPart(view->replace, unlocked);
  ShowPart(view->levelUpRedPoint, model.HoleLevelUp(selectHole));
  ShowPart(view->replaceRedPoint, model.HoleReplace(selectHole));
  // A locked hole opens on unlocking, a filled one on its next level and an empty unlocked one on
  // the stones to choose from.
  ClickHunShiTab(!unlocked ? view->unlock : filled ? view->levelUp : view->replace);
}

void HunShiInlayMediator::ClickHunShiTab(const Ref<Toggle>& tab) {
  // Set quietly, because the changed handler of each toggle leads back to this method.
  for (const auto& each : {view->unlock, view->levelUp, view->replace}) each->SetQuietly(each == tab);
  ShowPart(view->unlockPanel, tab == view->unlock);
  ShowPart(view->levelUpPanel, tab == view->levelUp);
  ShowPart(view->replacePanel, tab == view->replace);
  if (tab == view->unlock) return ShowUnlockPanel();
  if (tab == view->replace) return ShowReplacePanel();
  // What remains is the level tab, which OnClickHunShiHole shows only for a hole with a stone.
  view->levelUpPanel->Show(HunShiProxy::KindOf(HunShiProxy::Instance().Inlaid(selectHole)),
                           RefTo(&view->texAttr->Node()));
}

void HunShiInlayMediator::ShowUnlockPanel() {
  const bool reached = HunShiProxy::Unlock(selectHole);
  const auto condition = Format(KLocalization::GetLocalString("通关试炼之地{0}层解锁魂石孔位"),
                                HunShiProxy::LayerOfHole(selectHole).value_or(0));
  // The colour and the caption follow the same test as OnClickLock: once the condition is met the
  // button unlocks, before that the text is red and the button leads to the tower.
  view->texUnLockCondition->SetText(reached ? condition : ColorUtil::ColorText("ff0000", condition));
  view->texUnlock->SetText(KLocalization::GetLocalString(reached ? "解锁" : "前往解锁").Text());
}

void HunShiInlayMediator::ShowReplacePanel() {
  auto& model = HunShiProxy::Instance();
  model.decomposeSelectList.clear();  // a tap inlays here
  const auto inlaid = model.Inlaid(selectHole);
  const auto candidates = model.GetRoleSoulStone(inlaid ? inlaid->id : 0);
  // The first candidate is kept as the one to recommend when the hole has a replace hint,
  // otherwise an empty stone is kept. It must be set before the list gets its data, because each
  // row compares its own stone with it to show the red point.
  model.maxPowerStone = model.HoleReplace(selectHole) ? candidates.at(0) : HunShiProxy::Stone();
  view->noStone->SetActive(candidates.empty());
  view->replaceLoop->SetDataProvider(candidates);
}

void HunShiInlayMediator::OnClickLock() const {
  if (!HunShiProxy::Unlock(selectHole)) return HunShiMediator::GoDragonTower();
  HunShiProxy::SendSoulStoneSlotUnlock(selectHole);
}

void HunShiInlayMediator::OnLevelUp() const {
  const auto& model = HunShiProxy::Instance();
  if (!model.HoleLevelUp(selectHole)) return PopTips::ShowPopTips("魂晶不足！");
  HunShiProxy::SendSoulStoneUp({model.Inlaid(selectHole)->id});
}

void HunShiInlayMediator::OnClickFightTips() {
  const auto attributes = HunShiProxy::Instance().GetFightAttr();
  view->fightTips->SetActive(true);
  FillRows(view->fightTipsGroup, view->fightTipsAttr, static_cast<int>(attributes.size()), [&](SceneNode& line, int i) {
    line.Child(0)->Get<Text>()->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(attributes.at(i).id));
    line.Child(1)->Get<Text>()->SetText(std::to_string(attributes.at(i).num));
  });
  // Copied from the label that SetInfo filled, so the page and the tips show the same figure.
  view->fightTipsPower->SetText(view->texFightValue->GetText());
}

void HunShiInlayMediator::OnClickhPictorialBook() {
  view->pictorialBookPanel->SetActive(true);
  // A line of the book has room for four.
  constexpr std::size_t kPerLine = 4;
  std::vector<HunShiPictorialBook> lines;
  for (const auto& [type, kinds] : HunShiProxy::PictorialBook()) {
    // Each type is cut into slices of its own, so a line never mixes two types. Ten kinds give
    // lines of 4, 4 and 2, where the minimum keeps the last slice inside the list. A type without
    // kinds gives no line, which HunShiBookGroupItem relies on.
    for (std::size_t first = 0; first < kinds.size(); first += kPerLine) {
      const auto begin = kinds.begin() + first;
      lines.push_back({type, {begin, begin + std::min(kPerLine, kinds.size() - first)}});
    }
  }
  view->pictorialBookLoop->SetDataProvider(lines);
}

void HunShiInlayMediator::OnClickSearch() {
  if (!SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_HUNSHI_SEARCH))
    return PopTips::ShowPopTips("魂石寻宝未开启");
  SendNotification(NotificationConstant::SHOW_HUNSHI_VIEW, +HunShiMediator::kSearch);
}

}  // namespace G
