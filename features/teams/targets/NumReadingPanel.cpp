/*
 * Lets the player pick a range of levels on four wheels, a rank and a level within that rank for
 * either end. SetInitData stores the limits of the target and starts a routine that fills the
 * wheels over several frames. A pick goes through ResetNumber or PickLevel into low_ or high_, and
 * SetChooseLv turns both ends back into plain levels for OnUpdateLevelRangeHandler.
 */
#include "features/teams/targets/NumReadingPanel.h"

#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamTargetVO.h"
#include "ui/Widgets.h"
#include "ui/widgets/ChooseDateView.h"

namespace G {

void TeamTargetLevelPickerItem::Fields(Binder& b) {
  b.Part(m_Txt, "Text");
  b.Part(m_ImageHighLight, "HighLight");
  b.Part(m_ImageNormal, "Normal");
}

// A blank keeps its place among the elements but its node is switched off. Rank 0 has a fixed
// text, so the proxy is asked only for the names of other ranks.
void TeamTargetLevelPickerItem::SetData(const Ptr<PickElementData>& data) {
  PickerElement::SetData(data);
  const auto& number = dynamic_cast<const LevelNumberData&>(*data);
  const bool blank = number.Value == NumReadingPanel::kBlank;
  Node().SetActive(!blank);
  if (blank) return m_Txt->SetText("");
  if (!number.isState) return m_Txt->SetText(std::to_string(number.Value));
  m_Txt->SetText(number.Value == 0 ? "未转" : RoleInfoProxy::GetRankNameByRank(number.Value));
}

void TeamTargetLevelPickerItem::OnPinInHandler(bool isIn) {
  ShowPart(m_ImageHighLight, isIn);
  ShowPart(m_ImageNormal, !isIn);
}

void NumReadingPanel::Fields(Binder& b) {
  b.Part(m_GoBg, "Mask");
  b.Part(m_StateMinReader, "MinRank/View/Column");
  b.Part(m_NumMinReader, "MinLevel/View/Column");
  b.Part(m_stateMaxReader, "MaxRank/View/Column");
  b.Part(m_NumMaxReader, "MaxLevel/View/Column");
}

void NumReadingPanel::Started() {
  Click(m_GoBg, [this] {
    Node().SetActive(false);
    engine::Destroy(RefTo(&Node()));
  });
  m_StateMinReader->OnPicking = [this](int i) { ResetNumber(true, ValueAt(*m_StateMinReader, i)); };
  m_stateMaxReader->OnPicking = [this](int i) { ResetNumber(false, ValueAt(*m_stateMaxReader, i)); };
  m_NumMinReader->OnPicking = [this](int i) { PickLevel(true, ValueAt(*m_NumMinReader, i)); };
  m_NumMaxReader->OnPicking = [this](int i) { PickLevel(false, ValueAt(*m_NumMaxReader, i)); };
}

void NumReadingPanel::SetInitData(const TeamTargetVO& target) {
  taskMinLv = target.GetShowMinLevel();
  taskMaxLv = std::min(target.GetShowMaxLevel(), RoleInfoProxy::MaxLevel());
  StartRoutine(SetUp());
}

// One wheel a frame.
Routine NumReadingPanel::SetUp() {
  // Each rank is stored before its wheel is filled, so a pick of the rank shown counts as no
  // change. The levels of an end must be set before FillLevels, which reads them.
  co_await engine::EndOfFrame();
  const Span ranks{RoleInfoProxy::GetRankByLv(taskMinLv), RoleInfoProxy::GetRankByLv(taskMaxLv)};
  low_.rank = ranks.min;
  Fill(*m_StateMinReader, ranks, true, ranks.min);
  co_await engine::EndOfFrame();
  high_.rank = ranks.max;
  Fill(*m_stateMaxReader, ranks, true, ranks.max);
  for (const bool isMin : {true, false}) {
    EndOf(isMin).levels = GetStateMinMaxLv(EndOf(isMin).rank);
    co_await FillLevels(isMin);
  }
}

Routine NumReadingPanel::FillLevels(bool isMin) {
  co_await engine::EndOfFrame();
  // Read after the wait, so that a rank picked in the meantime counts. The low end starts on its
  // lowest level, the high end on its highest.
  const Span levels = EndOf(isMin).levels;
  Fill(isMin ? *m_NumMinReader : *m_NumMaxReader, levels, false, isMin ? levels.min : levels.max);
}

void NumReadingPanel::Fill(Picker& wheel, Span values, bool isState, int shown) {
  constexpr int kBlanks = 3;  // at either end, so that each value can reach the pin
  Picker::DataProvider elements;
  const auto add = [&](int value, PickElementData::DataState state) {
    elements.push_back(New<LevelNumberData>(value, isState));
    elements.back()->State = state;
  };
  for (int i = 0; i < kBlanks; ++i) add(kBlank, PickElementData::DataState::Up);
  for (int value = values.min; value <= values.max; ++value) add(value, PickElementData::DataState::Normal);
  for (int i = 0; i < kBlanks; ++i) add(kBlank, PickElementData::DataState::Down);
  wheel.SetDataProvider(std::move(elements));
  // For values 5 to 8 with 7 shown, the index is 3 + 7 - 5 = 5: three blanks, then 5, 6 and 7. An
  // empty span leaves only blanks and nothing to turn to.
  if (values.min <= values.max) wheel.LocateToIndex(kBlanks + shown - values.min);
}

int NumReadingPanel::ValueAt(const Picker& wheel, int index) {
  return dynamic_cast<const LevelNumberData&>(*wheel.GetDataProvider().at(index)).Value;
}

// Gives the levels within a rank that the limits allow. If levels 101 to 103 count as 1 to 3 of
// rank 1, limits of 95 to 102 give 1 to 2. The starting span is reversed, so a rank without a
// match stays empty for Fill.
NumReadingPanel::Span NumReadingPanel::GetStateMinMaxLv(int state) const {
  Span span{taskMaxLv, 0};
  for (int lv = taskMinLv; lv <= taskMaxLv; ++lv) {
    if (RoleInfoProxy::GetRankByLv(lv) != state) continue;
    const int level = RoleInfoProxy::GetRankLevelByLv(lv);
    span = {std::min(span.min, level), std::max(span.max, level)};
  }
  return span;
}

void NumReadingPanel::ResetNumber(bool isMin, int value) {
  if (!OnUpdateLevelRangeHandler || value == kBlank) return;
  End& end = EndOf(isMin);
  if (std::exchange(end.rank, value) != value) {
    const Span levels = GetStateMinMaxLv(value);
    // Two ranks with the same span share the wheel's content, so it is refilled only when the span
    // differs.
    if (std::exchange(end.levels, levels) != levels) StartRoutine(FillLevels(isMin));
  }
  SetChooseLv();
}

void NumReadingPanel::PickLevel(bool isMin, int value) {
  if (value == kBlank) return;  // the wheel turns back from it
  // The level is stored even without a handler; only the report depends on one.
  if (std::exchange(EndOf(isMin).level, value) != value && OnUpdateLevelRangeHandler) SetChooseLv();
}

// Answers the given limit when no level within the limits has this rank and level, as can happen
// between a new rank and the next level pick.
int NumReadingPanel::LevelOf(const End& end, int otherwise) const {
  for (int lv = taskMaxLv; lv >= taskMinLv; --lv) {
    if (RoleInfoProxy::GetRankByLv(lv) == end.rank && RoleInfoProxy::GetRankLevelByLv(lv) == end.level) return lv;
  }
  return otherwise;
}

// Callers make sure that the handler is set. The ends may cross: a low end of 80 and a high end of
// 60 are reported as 60 to 80.
void NumReadingPanel::SetChooseLv() const {
  const int low = LevelOf(low_, taskMinLv), high = LevelOf(high_, taskMaxLv);
  OnUpdateLevelRangeHandler(std::min(low, high), std::max(low, high));
}

}  // namespace G
