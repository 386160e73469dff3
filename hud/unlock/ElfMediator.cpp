/*
 * Opens the help assistant's window and hands each page to the mediator that fills it. A request
 * with a question starts on the answers tab, one without on the questions tab. Select shows the
 * chosen page and announces it by notification, sending along the question that Open stored.
 */
#include "hud/unlock/ElfMediator.h"

#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"

namespace G {

void ElfView::Fields(Binder& b) {
  TabFrameView::Fields(b);
  b.Parts(pages, "Page{0}", 0, kGameMaster);
}

ElfMediator::ElfMediator() : WindowMediator("ElfMediator") {
  On(NotificationConstant::ELFVIEW_OPEN, &ElfMediator::Open);
  On(NotificationConstant::ELFVIEW_CLOSE, &ElfMediator::Close, When::Live);
}

void ElfMediator::Open(const Str& question) {
  const int tab = question.None() ? ElfView::kQuestions : ElfView::kAnswers;
  question_ = question;
  view.Open({.path = ElfView::kTemplate, .history = true, .animation = true}, [this, tab](ElfView& v, bool fresh) {
    // The tabs and the close button are set up once per window, but the tab is chosen at each
    // opening.
    if (fresh) {
      v.BuildTabs({Localized(70002281), Localized(70002282), Localized(70002283)},
                  [this](int chosen) { Select(chosen); });
      Localize(v.txtTitle, 21800380);
      Click(v.btnClose, [this] { Close(); });
    }
    TabStrip::SetSelectedByIndex(v.cwd, tab);
  });
}

void ElfMediator::Select(int tab) {
  for (int i = 0; i < std::ssize(view->pages); ++i) view->pages.at(i)->SetActive(i == tab);
  const auto page = view->pages.at(tab);
  if (tab == ElfView::kQuestions) SendNotification(NotificationConstant::ELFVIEW_QUESTION_OPEN, page);
  if (tab == ElfView::kAnswers) {
    // Taking the question out leaves an empty one behind, so coming back to this tab does not ask
    // it twice.
    SendNotification(NotificationConstant::ELFVIEW_ANSWER_OPEN, ElfAnswers{page, std::exchange(question_, {})});
  }
}

}  // namespace G
