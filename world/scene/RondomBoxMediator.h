#pragma once

#include "ui/Window.h"

namespace G {

class ItemCell;

// The question of a random event with its two answers, and then the outcome.
struct RandomBoxUI : BaseUIView {
  static constexpr char kTemplate[] = "UI/RandomBoxEvent/RandomBoxUI";
  static constexpr int kSlots = 5;

  Ref<SceneNode> gb_panel, gb_reward, gb_have, gb_noHave;
  Ref<Text> txt_panel_prompt, txt_reward_prompt, txt_notHaveReward_prompt, txt_ontBtn, txt_twoBtn;
  Ref<Button> btn_oneBtn, btn_twoBtn, btn_okBtn, btn_closeBtn;
  std::vector<Ref<ItemCell>> itemCellViewList;

  void Fields(Binder& b) override;
  void ShowOutcome(const Str& notice, Cell rewards);  // "item|count,item|count"

 private:
  void FillSlots(Cell rewards);
};

// Asks the question that a monster of the field has raised, and shows what the answer brought.
class RondomBoxMediator : public WindowMediator<RandomBoxUI> {
 public:
  RondomBoxMediator();

 private:
  void Show(int eventId);
  void Open(int eventId);
  void Bind();
  void Close() { view.Close(); }
  void RefreshReward(const std::string& reward);  // "event|answer"

  int id = 0;  // of the event that is asked about
};

}  // namespace G
