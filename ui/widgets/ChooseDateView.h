#pragma once

#include "engine/scene/SceneNode.h"
#include "ui/widgets/Picker.h"

namespace G {

// A level on the wheels of a team's goal.
struct LevelNumberData : PickElementData {
  LevelNumberData(int value, bool state) : Value(value), isState(state) {}
  int Value;
  bool isState;
};

// Three wheels for year, month and day, opened by a button that shows the date.
class ChooseDateView : public Component {
 public:
  std::function<void(int year, int month, int day)> m_actSendDate;

  // The texts are only for the button: the wheels begin at their first entries.
  void SetShow(bool isShow, std::string_view year, std::string_view mon, std::string_view day);

 protected:
  void Fields(Binder& b) override;

 private:
  struct Wheel {
    Ref<SceneNode> scroll, content;
    std::vector<Ref<SceneNode>> items;
    int selected = 1;
  };

  void BindWheel(Binder& b, Wheel& wheel, const std::string& path);
  void CreateItemCell(Wheel& wheel, int dataCount, int startNum);
  void Dragged(Wheel& wheel);
  void OnClickBtnSure();
  void SetLabel(std::string_view year, std::string_view mon, std::string_view day);
  int DayNum() const;

  Ref<Button> m_btnSure, m_btnShow;
  Ref<SceneNode> viewNode, m_itemTemplate;
  Ref<Text> date_, itemText_;
  Wheel year_, month_, day_;
};

}  // namespace G
