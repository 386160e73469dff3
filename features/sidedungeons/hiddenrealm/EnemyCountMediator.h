#pragma once

#include "config/define/UIType.h"
#include "ui/Window.h"

namespace G {

struct EnemyCountView : BaseUIView {
  static constexpr auto& kTemplate = UIType::PATH_SHOW_ENEMY_COUNT_OPEN;

  Ref<SceneNode> m_positionTran;
  Ref<Text> m_NameText, m_CountText;

  void Fields(Binder& b) override;
};

// Counts the waves of the hidden realm.
class EnemyCountMediator : public WindowMediator<EnemyCountView> {
 public:
  EnemyCountMediator();

 private:
  void Show();
  void ShowBox(bool shown) { view->m_positionTran->SetActive(shown); }
  void Close() { view.Close(); }
};

}  // namespace G
