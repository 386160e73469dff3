/*
 * Holds four small widgets that don't depend on one another. The room button and the jackpot panel
 * change when their Update and Show methods are called, the grade bar reads its proxies anew each
 * frame, and the title only sends a notification when clicked.
 */
#include "features/companions/window/TorvinWidgets.h"

#include "config/StaticGroup.h"
#include "config/records/NewLVTXJPo.h"
#include "engine/scene/Binder.h"
#include "features/companions/OwnNotes.h"
#include "features/companions/QTRecruitProxy.h"
#include "features/companions/TorvinDaoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"

namespace G {

void RoomBtnView::Fields(Binder& b) {
  b.Part(unOpen_, "UnOpen");
  b.Part(open_, "Open");
  b.Part(select_, "Select");
  // The order of the names is a rule: ShowNumber and UpdateSelect reach the parts by index, with
  // the digits from 2 on. The index moves on after the second binding, so both looks share it.
  for (int i = 0; const std::string part : {"d", "s", "num", "num2", "num3"}) {
    b.Part(gray_.at(i), "gray_" + part);
    b.Part(brown_.at(i++), "brown_" + part);
  }
}

// One string for each sign, at most three: 7 gives 七, 15 gives 十 五, 20 gives 二 十, 34 gives 三 十 四.
// Zero gives none, and from 100 on the lookup of the tens throws.
std::vector<std::string> RoomBtnView::Numeral(int room) {
  static constexpr std::array kNumerals{"", "一", "二", "三", "四", "五", "六", "七", "八", "九"};
  std::vector<std::string> signs;
  if (room >= 20) signs.push_back(kNumerals.at(room / 10));
  if (room >= 10) signs.push_back("十");
  if (room % 10 > 0) signs.push_back(kNumerals.at(room % 10));
  return signs;
}

std::string RoomBtnView::Title(int room) {
  std::string numeral;
  for (const auto& sign : Numeral(room)) numeral += sign;
  return Localized(70002445, numeral);
}

void RoomBtnView::ShowNumber(int room) {
  constexpr int kFirstDigit = 2;
  const auto signs = Numeral(room);
  // Both looks are written, so a later change of selection only has to switch parts on and off.
  for (const Look& look : {gray_, brown_}) {
    for (int i = 0; i < std::ssize(signs); ++i) look.at(i + kFirstDigit)->Get<Text>()->SetText(signs.at(i));
  }
}

void RoomBtnView::UpdateOpen(bool open, bool show) {
  open_->SetActive(open);
  unOpen_->SetActive(!open);
  Node().SetActive(show);
}

void RoomBtnView::UpdateSelect(int nowIndex, int i) {
  const bool selected = i == nowIndex;
  // Two words plus one, two or three digits: an i of 12 shows four parts.
  const int parts = i < 10 ? 3 : i < 20 ? 4 : 5;
  select_->SetActive(selected);
  for (int part = 0; part < std::ssize(gray_); ++part) {
    gray_.at(part)->SetActive(!selected && part < parts);
    brown_.at(part)->SetActive(selected && part < parts);
  }
}

void JackPot::Fields(Binder& b) {
  b.Part(close_, "Bg/CloseBtn");
  b.Parts(digits_, "Bg/num{0}", 1, 5);
  for (int i = 0; const std::string row : {"Bg/Winning", "Bg/Winning1", "Bg/Winning2"}) {
    b.Part(names_.at(i), row + "/Name");
    b.Part(amounts_.at(i++), row + "/Num");
  }
}

void JackPot::Created() {
  Click(close_, [this] { Node().SetActive(false); });
}

void JackPot::UpdateJackPot(const JackpotInfoVO& vo) {
  for (int i = 0; i < std::ssize(names_); ++i) {
    // Winners past the third row are left out, and rows without a winner are hidden.
    const bool won = i < std::ssize(vo.receiveVoList);
    ShowPart(names_.at(i), won);
    ShowPart(amounts_.at(i), won);
    if (!won) continue;
    names_.at(i)->SetText(vo.receiveVoList.at(i).roleName);
    amounts_.at(i)->SetText(std::to_string(vo.receiveVoList.at(i).num));
  }
  // There are five digit cells, so 250000 is shown as 99999, while 1234 fills four cells.
  constexpr int kMostShown = 99'999;
  const std::string left = std::to_string(std::min(vo.SurplusNum, kMostShown));
  FillCells(digits_, static_cast<int>(left.size()), [&](Text& digit, int i) { digit.SetText(left.substr(i, 1)); });
}

void ZJInfoItem::Fields(Binder& b) {
  b.Part(m_GoContainer, "Container");
  b.Part(m_TxtLv, "Container/Lv");
  b.Part(m_TxtPercent, "Container/Percent");
  b.Part(m_ImgBar, "Container/Bar");
}

// The top grade is told by an exp of 1 in its record, not by its number.
bool ZJInfoItem::IsTop(const NewLVTXJPo& grade) {
  constexpr int kExpOfTopGrade = 1;
  return grade.exp == kExpOfTopGrade;
}

// Sets the player's own exp against the grade's, so it only makes sense for the grade the player
// has now.
std::string ZJInfoItem::ProgressOf(const NewLVTXJPo& grade) {
  return IsTop(grade) ? Localized(22500468) : Format("{0}/{1}", QTRecruitProxy::Instance()->m_TxjExp, grade.exp);
}

void ZJInfoItem::Frame() {
  // The container is hidden, not this node, which keeps checking for the unlock.
  m_GoContainer->SetActive(TorvinDaoProxy::Instance()->m_UnLockID >= 1);
  if (!m_GoContainer->Active()) return;
  const auto model = QTRecruitProxy::Instance();
  m_TxtLv->SetText(std::to_string(model->m_TxjGradeLv));
  const auto grade = Find<NewLVTXJPo>(model->m_TxjGradeLv);
  // Without a record the level is already updated, but text and bar keep their last state.
  if (!grade) return;
  m_TxtPercent->SetText(ProgressOf(*grade));
  m_ImgBar->SetFillAmount(IsTop(*grade) ? 1 : NADUtils::GetProgressBarValue(model->m_TxjExp, grade->exp));
}

void TxTitleInfo::Fields(Binder& b) { b.Part(m_ImgTitle, "Title"); }

void TxTitleInfo::Started() {
  Click(m_ImgTitle, [] { NoteSender::SendNotification(NotificationConstant::OPENTORVIN_ZJPANEL); });
}

}  // namespace G
