/*
 * Binds the quiz window and its lines by node path; the first of the five children taken from
 * AnswerList is the question, the other four its choices.
 */
#include "features/guildbattles/bonfire/FactionAnswerView.h"

#include "ui/Widgets.h"

namespace G {

void AnswerData::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(m_textAnswer, "Text");
  b.Part(check, "Check");
}

void FactionAnswerView::Fields(Binder& b) {
  constexpr int kChoices = 4;
  BaseUIView::Fields(b);
  b.Part(m_buttonClose, "ButtonClose");
  b.Part(m_textNum, "Other/AnswerNum/Text");
  b.Part(m_textTime, "Other/Time/Time");
  b.Part(m_objNode, "AnswerList");
  b.EachChild(lines_, "AnswerList", 1 + kChoices);
}

}  // namespace G
