/*
 * Shows one message box at a time, picking the template by style, and keeps a reference to it for
 * hiding.
 */
#include "ui/dialogs/MessageBox.h"

#include "ui/UIManager.h"
#include "ui/dialogs/MessageBoxView.h"

namespace G {

void MessageBox::Show(const BoxSpec& box) {
  // Each style is a window of its own, so a box of another style wouldn't replace the open one by
  // itself.
  Hide();
  messageBoxView = UIManager::ShowUI<MessageBoxView>(
      {.path = "Template/MessageBoxView-" + std::string(EnumName(box.stypeType)), .layer = box.layerOption});
  if (messageBoxView) messageBoxView->UpdateMessageBoxView(box);
}

void MessageBox::Hide() {
  if (messageBoxView) UIManager::HideUI(messageBoxView->uiAssetName());
}

void Confirm(const Str& title, const Str& text, std::function<void()> ok) {
  MessageBox::Show(
      {.title = title, .msg = text, .okAction = std::move(ok), .stypeType = MessageBoxStyleType::OK_CANCLE});
}

}  // namespace G
