#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Asks whether robots shall join, and hides itself on either answer.
class AddRobotView : public Component {
 public:
  Ref<Button> m_buttonCancel, m_buttonConfirm;
  std::function<void()> m_actCancel, m_actConfirm;

  void SetShow(bool shown);
  void OnClickBtnConfirm() { Answer(m_actConfirm); }
  void OnClickBtnCancel() { Answer(m_actCancel); }

 protected:
  void Fields(Binder& b) override;
  void Started() override;

 private:
  void Answer(const std::function<void()>& act);
};

}  // namespace G
