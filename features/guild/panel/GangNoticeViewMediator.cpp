/*
 * Edits one of two guild texts, the declaration or the notice, in the same window. The kind sent
 * with the opening notification is kept in curType, and CurrentKind turns it into a table row that
 * names the labels, the GangVO field to read and the function that sends the result. Fill paints
 * from that row, and Submit checks the right and the text before sending through it.
 */
#include "features/guild/panel/GangNoticeViewMediator.h"

#include "engine/widgets/TextInput.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "ui/Widgets.h"
#include "util/MaskWord.h"
#include "util/Utf16.h"

namespace G {

void GangNoticeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txt_title, "txt_title");
  b.Part(txt_prompt, "txt_prompt");
  b.Part(input_field, "input_field");
  b.Part(txt_inputPrompt, "input_field/Placeholder");
  b.Part(txt_wordsNum, "txt_wordsNum");
  b.Part(btn_ok, "btn_ok");
  b.Part(txt_btn_ok, "btn_ok/Text");
  b.Part(btn_close, "btn_close");
}

void GangNoticeView::ShowWordsLeft() const {
  constexpr int kWords = 30;
  // The figure is what remains of 30 UTF-16 units, so a text of 12 common Chinese characters shows
  // 18.
  Localize(txt_wordsNum, 22500331, kWords - u16::Length(input_field->GetText()));
}

GangNoticeViewMediator::GangNoticeViewMediator() : WindowMediator("GangNoticeViewMediator") {
  On(NotificationConstant::GANG_VIEW_OPEN_NOTICE_UI, &GangNoticeViewMediator::Show);
  On(NotificationConstant::GANG_VIEW_CLOSE_GANG_UI, &GangNoticeViewMediator::Close);
}

void GangNoticeViewMediator::Show(GangTextKind kind) {
  view.Open({.path = GangNoticeView::kTemplate, .animation = true}, [this, kind](GangNoticeView&, bool fresh) {
    // The kind must be stored before Fill, which reads it through CurrentKind. It is stored on
    // every opening, so a reused window changes its labels too.
    curType = kind;
    if (fresh) Bind();
    Fill();
  });
}

void GangNoticeViewMediator::Bind() {
  // The handler belongs to the window's own input field, so it holds the window and does not need
  // the mediator.
  view->input_field->changed.Add([&window = *view](const std::string&) { window.ShowWordsLeft(); });
  Click(view->btn_close, [this] { Close(); });
  Click(view->btn_ok, [this] { Submit(); });
  Localize(view->txt_btn_ok, 22500069);
}

void GangNoticeViewMediator::Fill() {
  const Kind* kind = CurrentKind();
  view->txt_title->SetText(kind ? Localized(kind->title) : "");
  view->txt_prompt->SetText(kind ? Localized(kind->explanation) : "");
  view->txt_inputPrompt->SetText(kind ? Localized(kind->placeholder) : "");
  const auto guild = GangProxy::Instance()->gangVO;
  // Without a guild record there is no text to edit, so the labels are set but the field and its
  // count stay untouched.
  if (!guild) return;
  // The arrow binds tighter than the member pointer operator, so kind->text is read first and then
  // picks the field of the guild.
  view->input_field->SetText(kind ? (*guild).*kind->text : "");
  view->ShowWordsLeft();
}

void GangNoticeViewMediator::Submit() {
  // The right is checked when the text is submitted, not when the window opens. Without it the
  // window closes and the typed text is dropped.
  if (!GangPowerProxy::Instance().HavePowerHero(GangPowerProxy::POWER_SET_NOTICE)) {
    PopTips::ShowPopTips("没有编辑公告和宣言的权限");
    return Close();
  }
  const std::string& text = view->input_field->GetText();
  // An empty or masked text leaves the window open, so the player can correct it.
  if (text.empty()) return Tip(22500516);
  if (MaskWord::Instance().BlMaskWords(text)) return Tip(22500500);
  if (!GangProxy::Instance()->gangVO) return;
  // The local record is not written here. An unknown kind sends nothing, but the window still
  // closes.
  if (const Kind* kind = CurrentKind()) kind->send(text);
  Close();
}

const GangNoticeViewMediator::Kind* GangNoticeViewMediator::CurrentKind() const {
  using enum GangTextKind;
  static constexpr Kind kKinds[] = {
      {Declaration, 22500491, 22500513, 22500493, &GangVO::declaration, &GangMessageProxy::SendC2SEditGuildDeclaration},
      {Notice, 22500515, 22500514, 22500514, &GangVO::notice, &GangMessageProxy::SendC2SEditGuildNotice},
  };
  // The table is static, so the returned row stays valid after the call. A new kind needs a row
  // here, with its three text ids in the order title, explanation, placeholder.
  const Kind* kind = std::ranges::find(kKinds, curType, &Kind::kind);
  return kind == std::end(kKinds) ? nullptr : kind;
}

}  // namespace G
