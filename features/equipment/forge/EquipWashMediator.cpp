/*
 * Rolls one entry of a piece anew and lets the player keep the result or roll again. ShowView
 * stores the EquipWashVO in EquipProxy::CurWashVO, and Refresh updates its piece from the slot
 * before drawing. Both buttons end in Request, which allows one request at a time through asked_.
 * An answer first frees asked_ in OnAnswer; OnUpgraded then redraws, and SetData uses up
 * equipUpType to choose the effect.
 */
#include "features/equipment/forge/EquipWashMediator.h"

#include "config/records/EquipBasicPo.h"
#include "config/records/EquipEntryPo.h"
#include "engine/scene/Clock.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipRefineVO.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/forge/EquipEntryItem.h"
#include "features/equipment/forge/EquipPageParts.h"
#include "features/items/ItemMessageProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "hud/HudNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"

namespace G {

void EquipWashView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BG/Close");
  b.Part(curEntry, "Content/CurEntry");
  b.Part(newEntry, "Content/NewEntry");
  b.Part(noEntry, "Content/NoEntry");
  b.EachChild(costCells, "Cost/Group", 3);
  b.Part(txtCost, "Cost/TxtCost");
  b.Part(btnSave, "Cost/BtnSave");
  b.Part(btnWash, "Cost/BtnWash");
  b.Part(txtWash, "Cost/BtnWash/Text");
  b.Part(txtTips, "Tips");
}

void EquipWashView::Created() {
  BaseUIView::Created();
  Localize(txtWash, 19911029);
  Localize(txtCost, 19911011);
  Localize(txtTips, 40160520);
}

void EquipWashView::SetData(const Ptr<EquipWashVO>& vo) const {
  ShowEquipCost(costCells, vo->GetCost());
  const ItemVO& piece = *vo->itemVo;
  const int tier = G::Find<EquipBasicPo>(piece.itemId)->lv;
  // A key of 0 means that no result waits. Then the placeholder takes the place of the new entry
  // and the save button is hidden.
  const bool waits = vo->Washed().attrKey != 0;
  curEntry->SetEntry(piece.subType, EquipProxy::EntryAt(piece.equipEntryList, vo->idx), tier, 0);
  newEntry->SetEntry(piece.subType, vo->Washed(), tier, 0);
  ShowPart(newEntry, waits);
  ShowPart(noEntry, !waits);
  ShowPart(btnSave, waits);

  int& lastStep = EquipProxy::Instance().equipUpType;
  // Steps of other pages are left as they are. After Wash the effect plays on the new entry, after
  // Keep on the current one, and the exchange to Shown stops a later redraw from playing it again.
  if (lastStep != EquipUpType::Wash && lastStep != EquipUpType::Keep) return;
  if (std::exchange(lastStep, EquipUpType::Shown) == EquipUpType::Keep) return PlayKeepEffect(vo);
  UiEffect(newEntry->effectRoot, "equip_xl", {}, true);
}

// SetData hides the save button when no result is left, so it is brought back here, locked, for
// the length of the effect.
void EquipWashView::PlayKeepEffect(const Ptr<EquipWashVO>& vo) const {
  ShowPart(btnSave, true);
  btnSave->interactable = false;
  // The window may be closed before the effect ends, hence the test of the button. The shared vo
  // is read at that moment, so the button stays if another result waits by then.
  const auto release = [button = btnSave, vo] {
    if (!button) return;
    button->interactable = true;
    ShowPart(button, vo->Washed().attrKey != 0);
  };
  UiEffect(curEntry->effectRoot, "equip_xl", release, true);
}

EquipWashMediator::EquipWashMediator() : WindowMediator("EquipWashMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_EQUIP_WASH, &EquipWashMediator::ShowView);
  On(N::CLOSE_EQUIP_WASH, &EquipWashMediator::CloseView);
  On(N::ELF_ClOSE_SECOND_VIEW, &EquipWashMediator::CloseView);
  On(N::GET_ITEM_NAD, &EquipWashMediator::Refresh, When::Active);
  // Must run before OnUpgraded, whose redraw resets equipUpType to Shown. In the other order
  // OnAnswer would not know the answer, and asked_ would stay set.
  On(N::EQUIP_UPINFO, &EquipWashMediator::OnAnswer);
  On(N::EQUIP_UPINFO, &EquipWashMediator::OnUpgraded, When::Active);
}

void EquipWashMediator::ShowView(const Ptr<EquipWashVO>& wash) {
  // Stored before the window opens, because Refresh reads it from there.
  EquipProxy::Instance().CurWashVO = wash;
  view.Open({.path = EquipWashView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](EquipWashView& window, bool) {
              Click(window.btnClose, [this] { CloseView(); });
              Click(window.btnWash, [this] { WashOnClick(); });
              ClickEnabled(window.btnSave, [this] {
                if (asked_) return Tip(22500103);
                OnSaveEntry(*EquipProxy::Instance().CurWashVO);
              });
              Refresh();
            });
}

// Requests go by the slot, so the window follows what the slot holds, and closes when that is something else.
void EquipWashMediator::Refresh() {
  const auto wash = EquipProxy::Instance().CurWashVO;
  const auto piece = ItemProxy::Instance()->GetItemByIndex(wash->itemVo->index);
  if (!piece || piece->itemId != wash->itemVo->itemId) return CloseView();
  // Writes into the shared object, so later clicks start from the piece as it is now. Copies made
  // for an open question keep the earlier one.
  wash->itemVo = piece;
  view->SetData(wash);
  RedPointMgr::CheckRefPoint(RedPointType::EQUIP_WASH);
}

void EquipWashMediator::OnUpgraded(const Ptr<ItemVO>& item) {
  const auto wash = EquipProxy::Instance().CurWashVO;
  if (item->index != wash->itemVo->index) return;
  Refresh();
  // Compared after Refresh, so both entries come from the new piece. With the same attribute, 60
  // washed against 50 worn is noted and guards the next wash press; 50 against 50, or another
  // attribute, is not.
  const auto worn = EquipProxy::EntryAt(wash->itemVo->equipEntryList, wash->idx), washed = wash->Washed();
  if (washed.attrKey == worn.attrKey && washed.attrValue > worn.attrValue) gaveWay_.Note();
}

// Late answers to refining come here, too.
void EquipWashMediator::OnAnswer() {
  const int step = EquipProxy::Instance().equipUpType;
  if (step == EquipUpType::Wash || step == EquipUpType::Keep) asked_.Take();
}

void EquipWashMediator::WashOnClick() {
  constexpr float kPause = 0.2f;
  // A copy, because the answers to the question run later, when CurWashVO may hold something else.
  // Request compares this copy with the slot to notice that.
  const EquipWashVO wash = *EquipProxy::Instance().CurWashVO;
  // Refuses while an answer is due or the pause lasts: after a direct wash at 10.0 seconds, the
  // next is accepted from 10.2 on.
  if (asked_ || Clock::Time() < nextWashTime_) return Tip(22500103);
  if (gaveWay_.Refuses()) return;
  if (!EquipProxy::WashCostEnough(wash.itemVo->itemId, false)) return Tip(21801355);
  if (const char* question = QuestionBeforeWash(wash)) {
    return MessageBox::Show({.msg = KLocalization::GetLocalString(question),
                             .okAction = [this, wash] { OnSaveEntry(wash); },
                             .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
                             .cancleAction = [this, wash] { Request(wash, EquipUpType::Wash); },
                             .okTitle = KLocalization::GetLocalString("替换"),
                             .cancleTitle = KLocalization::GetLocalString("洗炼"),
                             .useHideUI = true});  // or it would wash, and lose the entry
  }
  nextWashTime_ = Clock::Time() + kPause;
  Request(wash, EquipUpType::Wash);
}

// Asks when the waiting entry is of higher quality than the worn one, or of the highest quality
// there is. Two entries of equal quality below the highest raise no question.
const char* EquipWashMediator::QuestionBeforeWash(const EquipWashVO& wash) {
  if (EquipProxy::IsUpForTempEntryQuality(wash, wash.idx) > 0)
    return "当前词条可以替换成品质更高的词条，是否替换后再洗练？";
  // Finds nothing when no result waits, hence the test before its quality is read.
  const auto washed = Find<EquipEntryPo>(wash.Washed().attrKey);
  if (washed && washed->quality == EquipProxy::Instance().MaxQuality()) return "已洗练出最高品质词条，是否替换？";
  return nullptr;
}

void EquipWashMediator::OnSaveEntry(const EquipWashVO& wash) {
  // A result of equal or higher quality is kept at once. A negative comparison asks first, and
  // cancelling sends nothing.
  if (EquipProxy::IsUpForTempEntryQuality(wash, wash.idx) >= 0) return Request(wash, EquipUpType::Keep);
  MessageBox::Show({.msg = KLocalization::GetLocalString("当前词条品质更高，是否替换？"),
                    .okAction = [this, wash] { Request(wash, EquipUpType::Keep); },
                    .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
                    .okTitle = KLocalization::GetLocalString("替换"),
                    .cancleTitle = Localized(21800006)});
}

// The slot may hold another piece by now, or the piece another washed entry than the player was asked about.
void EquipWashMediator::Request(const EquipWashVO& wash, int upType) {
  const auto now = ItemProxy::Instance()->Unmoved(wash.itemVo);
  // Begin comes last because it marks a request as pending. If it ran before a failing check,
  // nothing would be sent and no answer would free the buttons.
  if (!now || now->equipEntryTempList != wash.itemVo->equipEntryTempList || !asked_.Begin()) return;
  ItemMessageProxy::SendEquipUp(wash.itemVo->index, upType, wash.idx);
}

}  // namespace G
