/*
 * Binds the counter's texts and box, and ties opening, toggling and closing it to notifications.
 */
#pragma once

#include "ui/Window.h"

namespace G {

struct EnemyCountView : BaseUIView {
  static constexpr char kTemplate[] = "UI/YULActivity/GodHideLand/EnemyCount";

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
  // Needs a live window, and hides just the box, not the window itself.
  void ShowBox(bool shown) { view->m_positionTran->SetActive(shown); }
  void Close() { view.Close(); }
};

}  // namespace G
