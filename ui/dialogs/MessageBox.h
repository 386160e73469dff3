#pragma once

#include "ui/BaseUIView.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace G {

enum class MessageBoxStyleType { OK, OK_CANCLE, OK_CANCLE_SPECIAL_0 };

constexpr auto EnumTable(MessageBoxStyleType) {
  using enum MessageBoxStyleType;
  return std::to_array<engine::EnumEntry<MessageBoxStyleType>>(
      {{OK, "OK"}, {OK_CANCLE, "OK_CANCLE"}, {OK_CANCLE_SPECIAL_0, "OK_CANCLE_SPECIAL_0"}});
}

struct BoxSpec {
  Str title, msg;
  std::function<void()> okAction = {};
  MessageBoxStyleType stypeType = MessageBoxStyleType::OK;
  std::function<void()> cancleAction = {};
  std::function<void()> timeoutAction = {};  // after remainTime seconds, counted down on a button
  int remainTime = 0;
  Str okTitle = {}, cancleTitle = {};  // empty: as the window has them
  CanvasLayerOption layerOption = CanvasLayerOption::Overlay;
  bool hideCloseBtn = false;
  bool useHideUI = false;      // the close button doesn't count as cancel
  bool timeoutShowOk = false;  // counts on the OK button
  bool invites = false;        // another player asks; see `InvitationProxy`
};

class MessageBoxView;

// The one dialog box. A new one takes the place of the old, whose actions are forgotten.
class MessageBox {
 public:
  static void Show(const BoxSpec& box);
  static void Hide();

 private:
  static inline Ref<MessageBoxView> messageBoxView;
};

// Asks before `ok` runs.
void Confirm(const Str& title, const Str& text, std::function<void()> ok);

}  // namespace G
