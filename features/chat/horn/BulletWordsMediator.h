#pragma once

#include "ui/Window.h"

namespace G {
struct ChatInsertion;

class BulletWordsView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/BulletWords/BulletWordsView";

  Ref<Button> m_btnSend, m_btnFace, m_btnClose;
  Ref<TextInput> m_input;

  void ShowKey() const { ShowTyping(true); }
  void ShowSpeek() const { ShowTyping(false); }

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowTyping(bool shown) const;
};

// The bar in which the player writes a line that flies over the screens nearby. Closed, it keeps its text.
class BulletWordsMediator : public WindowMediator<BulletWordsView> {
 public:
  BulletWordsMediator();

 private:
  void ShowBulletWordsView();
  void Bind();
  void Close();
  void HandleInput(const ChatInsertion& insertion);
  void Send();
};

}  // namespace G
