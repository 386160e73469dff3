/*
 * Asks the player for a name during a story or quest and sends it to the server. Show offers a
 * name, Confirm checks the entry and remembers it in `asked_`, and CheckAnswer compares that with
 * the role's name whenever a level note arrives. A match, or the explicit hide note, goes through
 * Hide, which moves the story on and closes the window.
 */
#include "features/role/rename/ChangeNameMediator.h"

#include "config/define/MsgType.h"
#include "engine/widgets/TextInput.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "framework/MessagerMgr.h"
#include "login/UserProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/input/HotKey.h"
#include "util/MaskWord.h"
#include "util/Text.h"

namespace G {

void ChangeNameView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(mask, "Mask");
  b.Part(roleImage, "RoleImage");
  b.Part(talkText, "TalkText");
  b.Part(Input_Name, "Input_Name");
  b.Part(Btn_RandomName, "Btn_RandomName");
  b.Part(Btn_CreateRole, "Btn_CreateRole");
}

ChangeNameMediator::ChangeNameMediator() : WindowMediator("ChangeNameViewMediator") {
  On(NotificationConstant::CHANGENAME_SHOW, &ChangeNameMediator::Show);
  On(NotificationConstant::CHANGENAME_HIDE, &ChangeNameMediator::Hide);
  // Also sent with all that is told of the role when a lost line is back.
  On(NotificationConstant::NOVICE_ROLE_LEVEL_UP, &ChangeNameMediator::CheckAnswer, When::Live);
}

void ChangeNameMediator::Show(bool isMask) {
  // Forgets a request from an earlier opening, which could otherwise match the role's name and
  // close this window at once.
  asked_.clear();
  view.Open({.path = ChangeNameView::kTemplate, .history = true, .animation = true},
            [this, isMask](ChangeNameView& window, bool) {
              Click(window.Btn_RandomName, [this] { OfferName(); });
              Click(window.Btn_CreateRole, [this] { Confirm(); });
              EnterPresses(window.Input_Name, window.Btn_CreateRole);
              // With the mask the screen behind is darkened at an alpha of about 0.75; without it
              // the mask is fully transparent.
              window.mask->SetColor({0, 0, 0, isMask ? 190 / 255.f : 0});
              Localize(window.talkText, isMask ? 22500193 : 22500194);
              const std::string bust = Format("role_bust_{0}", MyRole().clan);
              ShowSprite(window.roleImage, bust, bust);
              OfferName();
              // Comes after the random offer so that it replaces it: a name the player chose
              // before is kept as the suggestion.
              if (IsChosen(MyRole().name())) window.Input_Name->SetText(MyRole().name());
            });
}

void ChangeNameMediator::Hide() {
  MessagerMgr::getInstance().sendMessage(MsgType::STORY_NEXT);
  view.Close(true, true);
}

// He may have paid for it. Who hasn't chosen is called by the server, with a number.
bool ChangeNameMediator::IsChosen(std::string_view name) {
  constexpr std::string_view kGiven = "侠客";
  // A given name is the prefix followed by digits alone, or by nothing. "侠客123" and "侠客" are not
  // chosen; "侠客1a" is, because of the letter. The search starts after the prefix, counted in
  // bytes.
  return !name.starts_with(kGiven) || name.find_first_not_of("0123456789", kGiven.size()) != name.npos;
}

void ChangeNameMediator::OfferName() { view->Input_Name->SetText(CUtils::GetRamdomName(MyRole().gender)); }

void ChangeNameMediator::Confirm() {
  const std::string name = view->Input_Name->GetText();
  if (text::IsBlank(name)) return Tip(21800802);
  const bool hidden = name.find('_') != name.npos;  // it would never be shown
  if (hidden || MaskWord::Instance().BlMaskWords(name)) return Tip(21800469);
  asked_ = name == MyRole().name() ? "" : name;  // his present one would tell nothing of an answer
  // Sent after `asked_` is set, so an answer finds the name to compare. The window stays open
  // until then.
  UserProxy::ChangeName(name);
}

void ChangeNameMediator::CheckAnswer() {
  if (asked_ == MyRole().name()) Hide();
}

}  // namespace G
