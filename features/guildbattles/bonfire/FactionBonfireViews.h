/*
 * Declares the views of the bonfire: the lasting panel, the window for rolling and the window with
 * the results. They hold references and drawing code only; the values are passed in by their
 * callers, and the references are usable once Fields has bound them.
 */
#pragma once

#include "features/guildbattles/FactionBonfireProxy.h"
#include "ui/BaseUIView.h"

namespace G {

// The panel that stays while the fire burns.
struct FactionBonFireView : BaseUIView {
  static constexpr char kTemplate[] = "UI/FactionBonfire/FactionBonfire";

  Ref<Text> txtTime, txtPeople, txtExp, txtQuestions, txtDicePoints, txtDrink;
  Ref<Button> btnDrink, btnAnswer, btnDice;

  void Fields(Binder& b) override;
  // Static, so it needs no open panel.
  static std::string SecondsText(int seconds);
  void ResetValue(int peopleNum, int expNum, int questionCount, int answerMaxNum) const;
};

// The dice lie under the bowl until Uncover is called with their values.
struct FactionDiceView : BaseUIView {
  static constexpr char kTemplate[] = "UI/FactionBonfire/FactionDice";

  Ref<SceneNode> timeNode;
  Ref<Text> txtTime;
  Ref<Button> btnDice, btnClose;
  Ref<Image> bowl;  // covers the dice
  std::vector<Ref<Image>> dice;

  void Fields(Binder& b) override;
  void Uncover(const ThreeDice& values) const;
};

// The roll of another player.
struct FactionDiceRow : Component {
  Ref<Text> txtName;
  std::vector<Ref<Image>> dice;

  void Fields(Binder& b) override;
};

// Shows the player's own roll beside those of up to three others, one per bound row.
struct FactionDiceResultView : BaseUIView {
  static constexpr char kTemplate[] = "UI/FactionBonfire/FactionDiceResult";

  Ref<Button> btnClose;
  Ref<Text> txtTime;
  std::vector<Ref<FactionDiceRow>> rows;
  std::vector<Ref<Image>> myDice;
  Ref<SceneNode> none;  // says that nobody else has rolled

  void Fields(Binder& b) override;
  void Created() override;
  void ShowRolls(const ThreeDice& mine, const std::vector<DiceResult>& others) const;
};

inline constexpr char kBonfireAtlas[] = "gangother_ui";

}  // namespace G
