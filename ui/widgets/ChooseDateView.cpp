/*
 * Lets the player choose a date on three wheels that snap to an entry when a drag ends. SetShow
 * fills the wheels and connects the buttons, Dragged stores the entry nearest to the middle in the
 * wheel's `selected`, and OnClickBtnSure writes the three values on the button and sends them on.
 * The number of days depends on the chosen year and month, so the day wheel is rebuilt after
 * either of them moves.
 */
#include "ui/widgets/ChooseDateView.h"

#include "config/KLocalization.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "ui/input/PointerClickListener.h"
#include "ui/input/UIEventListeners.h"
#include "util/Text.h"

namespace G {

void ChooseDateView::BindWheel(Binder& b, Wheel& wheel, const std::string& path) {
  b.Part(wheel.scroll, path);
  b.Part(wheel.content, path + "/Viewport/Content");
}

void ChooseDateView::Fields(Binder& b) {
  b.Part(m_btnSure, "View/ButtonSure");
  b.Part(m_btnShow, "ButtonShowDate");
  b.Part(viewNode, "View");
  b.Part(date_, "ButtonShowDate/Text");
  b.Part(m_itemTemplate, "Item");
  b.Part(itemText_, "Item/Text");
  BindWheel(b, year_, "View/Year");
  BindWheel(b, month_, "View/Month");
  BindWheel(b, day_, "View/Day");
}

void ChooseDateView::SetShow(bool isShow, std::string_view year, std::string_view mon, std::string_view day) {
  Node().SetActive(isShow);
  viewNode->SetActive(false);
  if (!isShow) return;
  SetLabel(year, mon, day);
  // Set before the wheels are filled, because DayNum reads the year and month: January 1950 gives
  // the day wheel 31 entries.
  year_.selected = 1950;
  month_.selected = day_.selected = 1;
  CreateItemCell(year_, 67, 1950);
  CreateItemCell(month_, 12, 1);
  CreateItemCell(day_, DayNum(), 1);
  Click(m_btnShow, [this] { viewNode->SetActive(true); });
  Click(m_btnSure, [this] { OnClickBtnSure(); });
  for (Wheel* wheel : {&year_, &month_, &day_}) {
    OnEndDragListener::Get(wheel->scroll)->onEndDrag = [this, wheel](const Ref<SceneNode>&) { Dragged(*wheel); };
  }
}

void ChooseDateView::OnClickBtnSure() {
  SetLabel(std::to_string(year_.selected), std::to_string(month_.selected), std::to_string(day_.selected));
  viewNode->SetActive(false);
  if (m_actSendDate) m_actSendDate(year_.selected, month_.selected, day_.selected);
}

void ChooseDateView::SetLabel(std::string_view year, std::string_view mon, std::string_view day) {
  std::string date;
  for (const auto& [part, unit] : {std::pair(year, 21800382), std::pair(mon, 21800383), std::pair(day, 21800050)}) {
    date.append(part).append(KLocalization::GetLocalString(unit).Text());
  }
  date_->SetText(date);
}

// Brings a wheel to dataCount entries and keeps those it has: from January to February 1951 the
// last three of 31 are destroyed, and back again three are added. The labels are written anew each
// time and count up from startNum.
void ChooseDateView::CreateItemCell(Wheel& wheel, int dataCount, int startNum) {
  constexpr int kBlanks = 3;  // before and behind, so that the first and the last entry reach the middle
  const auto add = [&](std::string_view name) {
    const auto item = SceneNode::Copy(m_itemTemplate, wheel.content);
    item->SetName(name);
    item->SetActive(true);
    // A blank keeps its node, which takes up room on the wheel, and only its text is off.
    item->Below<Text>(true)->SetEnabled(name != "Empty");
    return item;
  };
  if (wheel.items.empty()) {
    for (int i = 0; i < 2 * kBlanks; ++i) add("Empty");
  }
  while (static_cast<int>(wheel.items.size()) > dataCount) {
    engine::Destroy(wheel.items.back());
    wheel.items.pop_back();
  }
  while (static_cast<int>(wheel.items.size()) < dataCount) {
    const auto item = add("Item");
    // A copy would land behind the closing blanks. With 28 entries there, the next one gets index
    // 31, after the three leading blanks and the 28, and so before the closing ones.
    item->SetIndex(static_cast<int>(wheel.items.size()) + kBlanks);
    wheel.items.push_back(item);
  }
  for (int i = 0; i < dataCount; ++i) wheel.items[i]->Below<Text>(true)->SetText(std::to_string(startNum + i));
}

// The blanks aren't among the items, so a drag past the end goes back to the first or last entry.
// An entry 30 above the middle moves the whole content down by 30.
void ChooseDateView::Dragged(Wheel& wheel) {
  const float middle = wheel.scroll->Transform().Position().y;
  const auto away = [middle](const Ref<SceneNode>& item) { return item->Transform().Position().y - middle; };
  const auto nearest =
      *std::ranges::min_element(wheel.items, {}, [&](const auto& item) { return std::abs(away(item)); });
  auto& content = wheel.content->Transform();
  content.SetPosition(content.Position() - Vector3{0, away(nearest), 0});
  // The value is read back from the label, so an entry's text must stay a plain number.
  wheel.selected = text::Int(nearest->Below<Text>(true)->GetText());
  if (&wheel == &day_) return;
  CreateItemCell(day_, DayNum(), 1);
  // A day that the new month lacks becomes its last one: 31 turns into 30 when April is chosen.
  day_.selected = std::min(day_.selected, DayNum());
}

int ChooseDateView::DayNum() const {
  const int year = year_.selected, month = month_.selected;
  // The year wheel has 67 entries, 1950 to 2016, so 2000 is the only full century to be let
  // through as a leap year.
  const bool leap = year % 4 == 0 && (year % 100 != 0 || year == 2000);
  if (month == 2) return leap ? 29 : 28;
  return month == 4 || month == 6 || month == 9 || month == 11 ? 30 : 31;
}

}  // namespace G
