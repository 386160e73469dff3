#pragma once

#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ItemCell;
struct NewTaskPo;

// An item of the bag that can be handed in.
struct SubmitItem : DynamicInfinityItem {
  Ref<Button> m_BtnSubmit;
  Ref<Text> m_TxtName;
  Ref<ItemCell> m_ItemCell;

  void Fields(Binder& b) override;
  void Started() override;
  void OnRenderer() override;
};

struct SubmitItemPanel : BaseUIView {
  static constexpr char kTemplate[] = "UI/NewTask/SubmitItemPanel";

  Ref<Button> m_BtnClose;
  Ref<DynamicInfinityListRenderer> m_DList;
  Ref<Toggle> m_Toggle;
  Ref<Text> m_TxtTitle, m_TxtTitleAuto;

  void Fields(Binder& b) override;
};

// Hands the item of a quest to its NPC, on a click or after a countdown. Closing drops the quest's script.
class SubmitItemMediator : public WindowMediator<SubmitItemPanel> {
 public:
  SubmitItemMediator();

 private:
  static constexpr int kAutoSeconds = 10;

  void Show(Row<NewTaskPo> quest);
  void Bind();
  void Fill();
  void OnAutoChanged(bool on);
  Routine CountDownToSubmit();
  void ShowSecondsLeft(int seconds);
  void OnSelectItemHandler();
  void Close();

  Row<NewTaskPo> m_NewTaskPo;
  RoutineHandle m_Cor;
};

}  // namespace G
