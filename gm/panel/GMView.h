/*
 * Declares the operator's panel as a set of bound parts with little behaviour of its own:
 * GMMediator attaches the commands and tells the panel when to show or hide its search list.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"

namespace G {

class MsgCheckerPanel;

// The tables that the panel searches.
enum class LIST_TYPE { ITEM, TASK, MONSTER, SCENE, DUNGEON };

// A row that the search has found.
struct GMRenderer : LoopItem {
  Ref<Button> btn;
  Ref<Text> nameText;

  void Fields(Binder& b) override;
  void ScrollCellIndex(int idx) override;
};

// The operator's panel.
class GMView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/GMView/GMView";
  // Also the size of GMMediator's table of labels and actions, so the two change together with the
  // template.
  static constexpr int kFunctions = 12;

  Ref<Button> closeBtn, btnSend;
  Ref<TextInput> commandInputField;
  Ref<Text> helpText, timeText, txtDay, txtWeek;
  std::vector<Ref<Button>> funcBtns;
  std::vector<Ref<Text>> funcLabels;

  Ref<LoopList> list;
  // Shown and hidden together with the list; a click on it hides both.
  Ref<Button> mask;
  Ref<TextInput> itemInputField, taskInputField, monsterInputField, sceneInputField, dungeonInputField;
  Ref<Button> itemBtn, item100Btn, taskBtn, monsterBtn, sceneBtn, dungeonBtn;
  Ref<TextInput> itemNumInputField;
  Ref<Toggle> bindToggle;

  Ref<TextInput> hourInputField, minuteInputField, secondInputField, yearInputField, monthInputField, dayInputField;
  Ref<Button> timeBtn, dateBtn;

  Ref<Button> btnJumpView, btnJumpNewGuide, btnGoToGangSignUp, btnGoToGangBattleScene, btnUIWait;
  Ref<TextInput> inputFieldJumpView, inputFieldJumpNewGuide;
  // The text inside the input, from which GMMediator reads the seconds.
  Ref<Text> txtUiWait;
  Ref<Toggle> togHundredMessage;

  Ref<SceneNode> goGMPlayerPref;
  Ref<Button> btnOpenGMPlayerPref, btnCloseGMPlayerPref, btnGPPSearch, btnGPPSet;
  Ref<TextInput> inputGPPSearchId, inputGPPSetId, inputGPPSetValue;
  Ref<Text> txtGPPSearchValue;

  Ref<MsgCheckerPanel> panelMsgChecker;
  Ref<Button> btnMsgChecker, btnCloseMsgChecker, btnSendRequest;

  // In the order of `LIST_TYPE`.
  std::array<Ref<TextInput>, 5> SearchFields() const {
    // Selecting a field sends its position here, and StartSearch takes that as a LIST_TYPE, so a
    // different order would search the wrong table.
    return {itemInputField, taskInputField, monsterInputField, sceneInputField, dungeonInputField};
  }
  // GMProxy's poList has to hold the rows first.
  void ShowList(int rows);
  void HideList();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  void SearchParts(Binder& b);
  void ClockParts(Binder& b);
  void ToolParts(Binder& b);
  static void SetUpClockField(TextInput& field, int now, int most);
};

}  // namespace G
