#pragma once

#include "gm/GMProxy.h"
#include "gm/panel/GMView.h"
#include "ui/Window.h"

namespace G {

// Turns the panel's controls and the function keys into an operator's commands.
class GMMediator : public WindowMediator<GMView> {
 public:
  GMMediator();

 private:
  static constexpr int kNoPick = -1;

  void BindKeys();
  void OpenOrClose();
  static void SendToggle();
  void Bind(GMView& v);
  void RunCommandField();

  static void BindFunctions(GMView& v);
  static void ToggleSpeed();
  static void OrderTestProduct();

  void BindSearch(GMView& v);
  void StartSearch(int type);
  void Filter(const std::string& typed);
  void Pick(int id);
  void EachSearchedRow(const std::function<void(const GMProxy::Record&)>& act) const;
  // The button acts on the picked row, of whatever table; without one it shows the tip.
  void ClickWithPick(const Ref<Button>& button, int tip, std::function<void(int id)> act);
  static void AddItems(GMView& v, int itemId);

  static void BindClock(GMView& v);
  static void SetClock(const std::array<Ref<TextInput>, 3>& fields, int tipWhenEmpty, void (*change)(int, int, int));

  static void BindTools(GMView& v);
  static void ClickWithNumber(const Ref<Button>& button, const Ref<TextInput>& field, void (*act)(int number));
  static void BindPreferences(GMView& v);

  int m_id = kNoPick;
  LIST_TYPE m_currType = LIST_TYPE::ITEM;
};

}  // namespace G
