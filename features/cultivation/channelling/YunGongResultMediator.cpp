/*
 * Opens a window with the time and rewards of the award that YunGongProxy holds. An award of the
 * YUNGONG type comes with the button for another run, and one of another type with a button that
 * leads to the channelling page. Both the opening and later notes end in Refresh, which reads the
 * award anew.
 */
#include "features/cultivation/channelling/YunGongResultMediator.h"

#include "config/helpers/ShowTimeUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/Window_ID.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"

namespace G {

void YunGongResultAward::Fields(Binder& b) {
  b.Part(goAward, "Award");
  b.Part(txtNoAward, "txtNoAward");
  b.Parts(listAward, "Award/ItemCell{0}", 1, 2);
  b.Parts(listName, "Award/txtAward{0}", 1, 2);
}

void YunGongResultAward::UpdateView(const std::vector<AwardVo>& awards) const {
  const int count = static_cast<int>(awards.size());
  const auto item = [&](int i) { return Find<NewItemPo>(awards.at(i).itemId); };
  // One of the two is on at a time, so with an empty list the text takes the place of the cells.
  goAward->SetActive(count > 0);
  txtNoAward->SetActive(count == 0);
  FillCells(listAward, count, [&](ItemCell& cell, int i) { cell.UpdateItem(item(i), 0); });
  FillCells(listName, count,
            [&](Text& name, int i) { name.SetText(Format("{0}  {1}", item(i)->name(), awards.at(i).itemNum)); });
}

void YunGongResultView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtYunGongTimeNum, "txtYunGongTimeNum");
  b.Part(btnGotoRec, "btnRec");
  b.Part(award, "Result1");
  b.Part(goYunGong, "YunGong");
  run.Fields(b, "YunGong/");
  b.Part(txtDes, "txtDes");
  b.Part(btnClose, "BG/btn_close");
}

YunGongResultMediator::YunGongResultMediator() : WindowMediator("YUNGONG_RESULT_MEDIATOR") {
  On(NotificationConstant::SHOW_YUNGONG_RESULT_VIEW, &YunGongResultMediator::Show);
  On(NotificationConstant::REFRESH_YUNGONG_TIME, &YunGongResultMediator::Refresh, When::Live);
}

void YunGongResultMediator::Show() {
  // A window that is already open is only redrawn; the clicks are wired in the opening callback
  // alone.
  if (view) return Refresh();
  view.Open({.path = YunGongResultView::kTemplate}, [this](YunGongResultView& window, bool) {
    window.run.Bind();
    Click(window.btnGotoRec, [this] { GoToChannelling(); });
    Click(window.btnClose, [this] { Close(); });
    Refresh();
  });
}

void YunGongResultMediator::Refresh() {
  const auto& award = YunGongProxy::Instance().Award();
  const bool ofRun = award.type == GlobalPanelEnum::YunGongResult::YUNGONG;
  view->txtYunGongTimeNum->SetText(ShowTimeUtil::GetTime(award.guajiTime));
  ShowPart(view->btnGotoRec, !ofRun);
  view->goYunGong->SetActive(ofRun);
  // Drawn only while its part is on. REFRESH_YUNGONG_TIME leads here too, which keeps the price
  // and the remaining runs current.
  if (ofRun) view->run.Show();
  Localize(view->txtDes, 19910105, NADUtils::convertSecToStr(ParamInt(kOfflineSecondsParam)));
  view->award->UpdateView(award.nomalAwards);
}

// Goes through Close, so the effects note is sent before the page is asked for.
void YunGongResultMediator::GoToChannelling() {
  Close();
  ElfProxy::OpenUIByID(Window_ID::YUNGONG);
}

// YunGongMediator answers this note by turning its two switchable effects on, so both ways out of
// the window must pass through here.
void YunGongResultMediator::Close() {
  view.Close();
  SendNotification(NotificationConstant::SHOW_YUNGONG_PANEL_EFFECT);
}

}  // namespace G
