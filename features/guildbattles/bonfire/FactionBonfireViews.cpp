/*
 * Binds the bonfire's panel and the two dice windows to their nodes and writes the model's values
 * into them. Both dice windows draw through one helper, which leaves a die's picture alone while
 * its value is not positive. The result window starts with its rows hidden and fills them when the
 * rolls are handed over.
 */
#include "features/guildbattles/bonfire/FactionBonfireViews.h"

#include "ui/Widgets.h"

namespace G {

// Values of 4, 0 and 6 change the first and third picture and keep the second. There must be an
// image for each positive value, since at() throws otherwise.
static void ShowBonfireDice(const std::vector<Ref<Image>>& dice, const ThreeDice& values) {
  for (std::size_t i = 0; i < values.size(); ++i) {
    if (values.at(i) > 0) ShowSprite(dice.at(i), kBonfireAtlas, Format("touzi_{0}", values.at(i)));
  }
}

void FactionBonFireView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtTime, "Content/TimeValue");
  b.Part(txtPeople, "Content/NumsValue");
  b.Part(txtExp, "Content/ExpValue");
  b.Part(txtQuestions, "Content/AnswerCountValue");
  b.Part(txtDicePoints, "Content/TouziValue");
  b.Part(btnDrink, "ButtonSet/ButtonDrink");
  b.Part(txtDrink, "ButtonSet/ButtonDrink/Text");
  b.Part(btnAnswer, "ButtonSet/ButtonAnswer");
  b.Part(btnDice, "ButtonSet/ButtonDice");
}

// A count that has run below zero is shown as 0.
std::string FactionBonFireView::SecondsText(int seconds) {
  return std::to_string(std::max(seconds, 0)) + Localized(21800014);
}

void FactionBonFireView::ResetValue(int peopleNum, int expNum, int questionCount, int answerMaxNum) const {
  txtPeople->SetText(std::to_string(peopleNum));
  txtExp->SetText(Format("{0}%", expNum));
  txtQuestions->SetText(Format("{0}/{1}", questionCount, answerMaxNum));
}

void FactionDiceView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(timeNode, "Dice/Time");
  b.Part(txtTime, "Dice/Time/Time");
  b.Parts(dice, "Dice/Dice/Dices/Dice{0}", 1, 3);
  b.Part(bowl, "Dice/Dice/Wan");
  b.Part(btnDice, "ButtonSet/ButtonDice");
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
}

// The bowl is only made transparent; its node stays active.
void FactionDiceView::Uncover(const ThreeDice& values) const {
  bowl->SetAlpha(0);
  ShowBonfireDice(dice, values);
}

void FactionDiceRow::Fields(Binder& b) {
  b.Part(txtName, "Text");
  b.Parts(dice, "Dice/Dice{0}/Image", 1, 3);
}

void FactionDiceResultView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Parts(rows, "DiceResults/DiceResult{0}", 1, 3);
  b.Parts(myDice, "MyDice/Dices/Dice{0}", 1, 3);
  b.Part(none, "None");
  b.Part(txtTime, "Time/Time");
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
}

// The rows come from the template, so they are hidden here to keep its sample content from showing
// before ShowRolls.
void FactionDiceResultView::Created() {
  BaseUIView::Created();
  for (const auto& row : rows) ShowPart(row, false);
}

// The player's own roll is drawn apart from the others, so an empty list still shows it, together
// with the none node.
void FactionDiceResultView::ShowRolls(const ThreeDice& mine, const std::vector<DiceResult>& others) const {
  ShowBonfireDice(myDice, mine);
  none->SetActive(others.empty());
  FillCells(rows, static_cast<int>(others.size()), [&](FactionDiceRow& row, int i) {
    row.txtName->SetText(others.at(i).name);
    ShowBonfireDice(row.dice, others.at(i).dice);
  });
}

}  // namespace G
