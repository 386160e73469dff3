/*
 * Runs the page of the meridians: their icons, the panel of the selected one, and the list of arts
 * to replace. InitView wires the widgets and picks a selection; UpdateView redraws the icons and
 * ends in selectJingMaiHandler, which draws what depends on the selection. Clicks on the growth
 * buttons send requests, and notifications bring the redraw. An opening is played as a chain,
 * PlayOpening, LightIcon, FinishOpening, with meridianId other than 0 while it runs; hiding the
 * page breaks it off through AbortOpening.
 */
#include "features/cultivation/meridians/NeiGongAssembleMediator.h"

#include "config/define/CommonEnum.h"
#include "config/records/MeridiansLevelPo.h"
#include "config/records/MeridiansPo.h"
#include "config/records/NewItemPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/meridians/JingMaiCells.h"
#include "features/cultivation/meridians/JingMaiInfo.h"
#include "features/dungeons/DungeonInfoVO.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/widgets/WuXuePanelLeftCommonView.h"
#include "features/martial/widgets/WuXueReplacePanel.h"
#include "features/welfare/ExperienceProxy.h"
#include "hud/HudNotes.h"
#include "hud/main/CommonTips.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "world/InField.h"

namespace G {

NeiGongAssembleMediator::NeiGongAssembleMediator() : WindowMediator("NEIGONGASSEMBLE_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = NeiGongAssembleMediator;
  On(N::SHOW_NEIGONGASSEMBLE_VIEW, &Me::InitView);
  On(N::HIDE_NEIGONGASSEMBLE_VIEW, &Me::Close);
  // Not while the study page, which selects a meridian, too, is in front; it is drawn anew when it is shown.
  On(N::UPDATE_NEIGONGASSEMBLE_VIEW, &Me::UpdateView, When::Active);
  On(N::UPDATE_WUXUE_BAG, &Me::UpdateView, When::Active);
  On(N::SYNC_NEILI, &Me::UpdateView, When::Active);
  On(N::PLAY_WUXUETUOMAI_VIEW, &Me::PlayOpening);
  On(N::REFRESH_STAR_OR_XIUWEI_MASTER_VIEW, &Me::UpdateMasters, When::Live);
  // These three leave the view alone. They send an update instead, whose own registration decides
  // whether the page is drawn.
  On(N::CURRENCY_SILVERCOIN_UPDATE, &Me::AskForUpdate);
  On(N::GET_ITEM_NAD, &Me::OnItemsGained);
  On(N::DELETE_PARCEL_ITEM_SUC, &Me::OnItemLost);
}

void NeiGongAssembleMediator::InitView(const Ref<SceneNode>& page) {
  view.Adopt(page);
  view->onHidden = WhenAlive(RefTo(this), [this] { AbortOpening(); });
  BindIcons();
  BindInfo();
  view->leftCommonView->ServePage(view.Node());
  view->buttonPanel->SetActive(false);
  view->ShowReplacePanel(false);

  const auto& model = JingMaiProxy::Instance();
  // Selected needs an id that dictJingMai holds, so a current id without an entry is replaced by
  // 1.
  _selectId = model.dictJingMai.Find(model.CurJingMaiId) ? model.CurJingMaiId : 1;  // before the server has told
  UpdateView();
}

void NeiGongAssembleMediator::BindIcons() {
  for (int id = 1; id <= JingMaiProxy::kMeridians; ++id) {
    const auto icon = view->Icon(id);
    icon->addId = id;
    icon->nameText->SetText(Find<MeridiansPo>(id)->name());
    Click(icon, [this, id] { OnIconClicked(id); });
  }
  Click(view->closeButtonArea, [this] { view->buttonPanel->SetActive(false); });
  Click(view->btnReplace, [this] {
    view->buttonPanel->SetActive(false);
    view->ShowReplacePanel(true);
  });
  Click(view->btnRemove, [this] {
    view->buttonPanel->SetActive(false);
    JingMaiProxy::C2SDownSkillInMeridian(_selectId);
  });
  Click(view->replacePanel->btnBack, [this] { view->ShowReplacePanel(false); });
}

void NeiGongAssembleMediator::BindInfo() {
  using enum JingMaiProxy::BreakAction;
  const auto& info = *view->jingMaiInfo;
  Click(view->openJingMaiBtn, [this] { openJingMaiHandler(); });
  Click(info.btnOpenUp, [this] { openJingMaiHandler(); });
  Click(info.btnLevelUp, [this] { upgradeHandler(); });
  Click(info.btnStartBreak, [this] { JingMaiProxy::C2SMeridianBreak(_selectId, Start); });
  Click(info.submit.button, [this] { JingMaiProxy::C2SMeridianBreak(_selectId, Submit); });
  Click(info.btnChallenge, [this] { Challenge(); });
  Click(info.finish.button, [this] { JingMaiProxy::C2SMeridianBreak(_selectId, Finish); });
}

void NeiGongAssembleMediator::UpdateView() {
  _isPlayTuomai = false;
  for (const auto& [id, meridian] : JingMaiProxy::Instance().dictJingMai) {
    view->Icon(id)->Show(*meridian);
    // Show leaves the red point alone, so it is set here separately.
    view->Icon(id)->redPoint->SetActive(IsRed(meridian));
  }
  view->leftCommonView->RefreshNeiLiView();
  // Has to come last: drawing the icons has hidden the selection mark, which is set again here.
  selectJingMaiHandler(_selectId);
}

void NeiGongAssembleMediator::UpdateMasters() { view->leftCommonView->RefreshMasterViews(); }

// The panel and the study page listen to it, too.
void NeiGongAssembleMediator::AskForUpdate() { SendNotification(NotificationConstant::UPDATE_NEIGONGASSEMBLE_VIEW); }

void NeiGongAssembleMediator::OnItemsGained(const ItemList& items) {
  if (std::ranges::any_of(items, IsOfMeridians)) AskForUpdate();
}

void NeiGongAssembleMediator::OnItemLost(const Ptr<ItemVO>& item) {
  if (IsOfMeridians(item)) AskForUpdate();
}

bool NeiGongAssembleMediator::IsOfMeridians(const Ptr<ItemVO>& item) {
  using enum CommonEnum::PropSubType;
  // An item matters if it is a TuPoDan or the price of the next meridian. With none left to open,
  // the first test alone decides, and an item without a row is ignored.
  const auto po = Find<NewItemPo>(item->itemId);
  const auto next = JingMaiProxy::Instance().NextToOpen();
  return po && (po->subType == TuPoDan || (next && next->CostVo().itemId == po->id));
}

bool NeiGongAssembleMediator::IsRed(const Ptr<JingMaiVo>& meridian) {
  const auto& model = JingMaiProxy::Instance();
  return model.isShowRedJingMaiItem(meridian) || (meridian->id == model.CurJingMaiId && model.isCanLearnJingMai()) ||
         model.HasBetterArt(*meridian);
}

void NeiGongAssembleMediator::OnIconClicked(int id) {
  // Choosing another icon leaves the list of replacements; clicking the selected one again opens
  // the buttons for its art, if it holds one.
  if (id != _selectId) {
    view->ShowReplacePanel(false);
  } else if (Selected()->wuxueVo) {
    view->ShowButtonPanel(id);
  }
  selectJingMaiHandler(id);
}

void NeiGongAssembleMediator::selectJingMaiHandler(int id) {
  auto& model = JingMaiProxy::Instance();
  // The selection is kept in the model as well, where it is shared, so both have to change
  // together.
  _selectId = model.selectJingmaiId = id;
  const auto meridian = Selected();
  view->leftCommonView->RefreshJingMaiIcon(id);
  for (const auto& icon : view->icons) ShowPart(icon->stage1Img, icon == view->Icon(id));
  ShowPart(view->openJingMaiBtn, id == model.CurJingMaiId && !meridian->IsOpen() && model.isCanOpenJingMai());
  view->jingMaiInfo->Show(*meridian);
  view->replacePanel->ShowReplaceList(meridian->wuxueVo);
}

Ptr<JingMaiVo> NeiGongAssembleMediator::Selected() const { return JingMaiProxy::Instance().dictJingMai.At(_selectId); }

// May be empty. The handlers that read it without a test belong to buttons in the open half of the
// panel, which is hidden when there is no row.
Row<MeridiansLevelPo> NeiGongAssembleMediator::SelectedLevel() const {
  return JingMaiProxy::getMeridiansLevelPo(Selected()->grade, Selected()->level);
}

// The request names no meridian: the server opens the next one.
void NeiGongAssembleMediator::openJingMaiHandler() const {
  // Ignores clicks from the start of the first effect until LightIcon or UpdateView clears the
  // flag.
  if (_isPlayTuomai) return;
  if (ExperienceProxy::Instance().state == ExperienceProxy::kToOpen) ExperienceProxy::C2SLilianOpen();
  if (JingMaiProxy::Instance().isCanLearnJingMai()) return JingMaiProxy::C2SOPenMeridian();
  const int item = Find<MeridiansPo>(_selectId)->CostVo().itemId;
  PopTips::ShowPopTips(Find<NewItemPo>(item)->name().Text() + Localized(21800301));
}

void NeiGongAssembleMediator::upgradeHandler() const {
  const auto [item, count] = SelectedLevel()->CostVo();
  // The cost is paid in resource points, so its item id doubles as the type of point.
  if (ResourcePointProxy::Instance()->getPoint(item) >= count) return JingMaiProxy::C2SMeridianUplevel(_selectId);
  Tip(19911093, Find<NewItemPo>(item)->name(), count);
}

void NeiGongAssembleMediator::Challenge() const {
  if (!InField()) return;
  JingMaiProxy::C2SMeridianBreak(_selectId, JingMaiProxy::BreakAction::Start);
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_ENTER_CREATE,
                   New<DungeonInfoVO>(text::Int(SelectedLevel()->breakStep3)));
  SendNotification(NotificationConstant::HIDE_JINGMAI_PANEL_VIEW);
}

void NeiGongAssembleMediator::PlayOpening(int id) {
  // Without a page on screen there is nothing to animate, and the tip goes out at once.
  if (!view || !view->Node().ActiveInScene()) return SendGainTip(CommonTipsType::OPenMeridian, id);
  // 0 means that no opening is running. A second one arriving midway takes over the id and does
  // not reserve again.
  if (meridianId == 0) ReserveGainTips(CommonTipsType::OPenMeridian);
  meridianId = id;
  _isPlayTuomai = true;
  view->BeginOpening();
  UiEffect(view->goEffect1_1, "activationBtn", [this] { LightIcon(); });
}

void NeiGongAssembleMediator::LightIcon() {
  // An effect may end after AbortOpening has cleared the id; then the chain stops here.
  if (meridianId == 0) return;
  _isPlayTuomai = false;
  ShowPart(view->openJingMaiBtn, false);
  view->goEffect3->Transform().SetPosition(view->Icon(meridianId)->Node().Transform().Position());
  view->goEffect3->SetActive(true);
  UiEffect(view->goEffect3, "wuxuetuomai3", [this] { FinishOpening(); });
}

void NeiGongAssembleMediator::FinishOpening() {
  if (meridianId == 0) return;
  view->EndOpening();
  // The id is cleared before the tip is sent, so the chain counts as finished by then.
  SendGainTip(CommonTipsType::OPenMeridian, std::exchange(meridianId, 0));
}

void NeiGongAssembleMediator::AbortOpening() {
  // Without a running opening nothing changes. Otherwise _isPlayTuomai may stay set until the next
  // InitView clears it through UpdateView.
  if (std::exchange(meridianId, 0) == 0) return;
  if (view) view->EndOpening();
  // Takes the reservation back; the interrupted opening sends no tip of its own.
  ReserveGainTips(CommonTipsType::Normalize);
}

void NeiGongAssembleMediator::ReserveGainTips(CommonTipsType kind) { SendGainTip(CommonTipsType::Normalize, kind); }

// The kind travels as a number in the text argument, which leaves the body for the meridian's id
// or, with Normalize, for the kind to reserve.
void NeiGongAssembleMediator::SendGainTip(CommonTipsType kind, const Any& body) {
  SendNotification(NotificationConstant::SHOW_COMMON_TIPS_VIEW, body, std::to_string(static_cast<int>(kind)));
}

}  // namespace G
