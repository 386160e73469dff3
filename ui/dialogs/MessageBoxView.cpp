/*
 * Fills the message box from its spec, wires its buttons and runs its countdown. Buttons and
 * timeout all end in Answer, which runs the chosen action and then hides the window. The styles
 * differ in their node paths and in which parts they have, so the title and the cancel button may
 * be unset.
 */
#include "ui/dialogs/MessageBoxView.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "ui/UIManager.h"
#include "ui/WindowKind.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/input/HotKey.h"
#include "ui/input/PointerClickListener.h"
#include "util/Format.h"

namespace G {

void MessageBoxView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(closeGroup, "BG/CommonTitle/BtnClose");
  b.Part(btnClose, "BG/CommonTitle/BtnClose/Close");
  b.Op("CountDown", &MessageBoxView::CountDown);
}

template <MessageBoxStyleType style>
void MessageBoxViewOf<style>::Fields(Binder& b) {
  MessageBoxView::Fields(b);
  constexpr bool special = style == MessageBoxStyleType::OK_CANCLE_SPECIAL_0;
  // The special style binds no title, which is why the title is tested before it is set.
  if (!special) b.Part(txtTitle, "BG/CommonTitle/txtTitle");
  b.Part(txtDetailMsg, special ? "BG/Msg" : "BG/Scroll View/Viewport/Content/Msg");
  const std::string buttons = special ? "BG/" : style == MessageBoxStyleType::OK ? "BG/Style01/" : "BG/Style02/";
  b.Part(btnOk, buttons + "BtnOK");
  b.Part(btnOkTitle, buttons + "BtnOK/Text");
  if (style == MessageBoxStyleType::OK) return;
  b.Part(btnCancle, buttons + "BtnCancle");
  b.Part(btnCancleTitle, buttons + "BtnCancle/Text");
}

void MessageBoxView::Register() {
  using enum MessageBoxStyleType;
  constexpr WindowKind kind{.asks = true};
  // The enum name ends each path, because MessageBox::Show builds the path from it.
  RegisterWindow<MessageBoxViewOf<OK>>("Template/MessageBoxView-OK", kind);
  RegisterWindow<MessageBoxViewOf<OK_CANCLE>>("Template/MessageBoxView-OK_CANCLE", kind);
  RegisterWindow<MessageBoxViewOf<OK_CANCLE_SPECIAL_0>>("Template/MessageBoxView-OK_CANCLE_SPECIAL_0", kind);
}

void MessageBoxView::Started() { SoundUtil::playUISound(SoundUtil::ui_sound_tankuang); }

void MessageBoxView::UpdateMessageBoxView(const BoxSpec& box) {
  // Kept as a copy: the buttons answer long after the caller's spec is gone, and the countdown
  // lowers remainTime in it.
  box_ = box;
  if (txtTitle) txtTitle->SetText(box.title);
  txtDetailMsg->SetText(box.msg);
  if (!box.okTitle.Empty()) btnOkTitle->SetText(box.okTitle);
  if (btnCancleTitle && !box.cancleTitle.Empty()) btnCancleTitle->SetText(box.cancleTitle);
  closeGroup->SetActive(!box.hideCloseBtn);

  if (box.invites) InvitationProxy::Shield(*this, Node());
  Click(btnOk, [this] { Answer(box_.okAction); });
  // Nobody agrees to a stranger's wish with a key that was meant for the chat.
  box.invites ? HotKey::Add(btnOk, {}) : HotKey::AddEnter(btnOk);
  Click(btnCancle, [this] { Answer(box_.cancleAction); });
  // With useHideUI the window closes without running any action.
  Click(btnClose, [this] { Answer(box_.useHideUI ? nullptr : box_.cancleAction); });

  // Without a timeout action or a whole second to count, the box waits for a press.
  if (!box.timeoutAction || box.remainTime < 1) return;
  const auto& label = box.timeoutShowOk ? btnOkTitle : btnCancleTitle;
  // The bare label is stored so that each second's number is put after it, not after the previous
  // number.
  if (label) counted_ = label->GetText();
  CallEvery("CountDown", 0, 1);
}

void MessageBoxView::CountDown() {
  // Starting from 10, the first call writes 9, and the tenth writes 0 and answers.
  --box_.remainTime;
  const auto& label = box_.timeoutShowOk ? btnOkTitle : btnCancleTitle;
  if (label) label->SetText(Format("{0}（{1}）", counted_, box_.remainTime));
  if (box_.remainTime > 0) return;
  // Stopped before answering, so that the timeout action can't run a second time.
  StopCalls("CountDown");
  Answer(box_.timeoutAction);
}

// The action may open another box, which must stay: only this one closes.
void MessageBoxView::Answer(std::function<void()> action) {
  // The action may take this window away, so the reference is tested afterwards. The action itself
  // came by value and doesn't depend on box_ while it runs.
  const Ref<MessageBoxView> self(this);
  if (action) action();
  if (self) UIManager::HideUI(self->uiAssetName());
}

}  // namespace G
