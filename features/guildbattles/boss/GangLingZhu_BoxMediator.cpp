/*
 * Shows the treasure box waves in the guild boss scene: the wave, the boxes left and two times. An
 * update of the box count fills the panel again from NewGangProxy, and two named timers then keep
 * the times current. The model does the counting itself, so the timers only read and print it. The
 * panel's frame hides and returns with the menu at the lower right.
 */
#include "features/guildbattles/boss/GangLingZhu_BoxMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/GuildBossPo.h"
#include "features/guild/NewGangProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "hud/HudNotes.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "util/TimerMgr.h"

namespace G {

void GangLingzhu_BoxView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Image_BG1, "Image_BG1");
  b.Part(Image_BG, "Image_BG");
  b.Part(Text_left, "Text_left");
  b.Part(Text_Right, "Text_Right");
  b.Part(Text_lzmz, "Image_BG1/Text_lzmz");
  b.Part(Text_bhlz, "Text_Right/Text_bhlz");
  b.Part(Text_bxbc, "Text_Right/Text_bxbc");
  b.Part(Text_bxsysl, "Text_Right/Text_bxsysl");
  b.Part(Text_bxffwb, "Text_Right/Text_bxffwb");
  b.Part(Text_jlxybbx, "Text_Right/Text_jlxybbx");
}

void GangLingzhu_BoxView::Created() {
  BaseUIView::Created();
  Localize(Text_lzmz, 21800901);
}

GangLingZhu_BoxMediator::GangLingZhu_BoxMediator() : WindowMediator("GangLingZhu_BoxMediator") {
  namespace N = NotificationConstant;
  On(N::GANG_BOXNUM_UPFATE, &GangLingZhu_BoxMediator::ShowView);
  On(N::GANG_BOXVIEWHIDE, &GangLingZhu_BoxMediator::Close);
  On(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, &GangLingZhu_BoxMediator::ShowFrame, When::Live);
}

// The model does the counting.
void GangLingZhu_BoxMediator::Follow(const char* timer, const Ref<Text>& label, int NewGangProxy::*seconds) {
  // The tick's own argument is ignored in favour of the model's value, so a correction there shows
  // on the next tick. The label is captured by value; the result turns false once it is gone or
  // the time has run out.
  const auto show = [label, seconds](int = 0) {
    const int left = NewGangProxy::Instance().*seconds;
    if (label) label->SetText(MinSec(std::max(left, 0)));
    return label && left > 0;
  };
  // With no time left no timer is started and the label keeps its text. Otherwise the first value
  // is written at once, without waiting for a tick.
  if (const int left = NewGangProxy::Instance().*seconds; left > 0) {
    show();
    CountDown(timer, left, show);
  }
}

void GangLingZhu_BoxMediator::ShowView() {
  // Box updates that arrive outside the boss scene must not bring up the panel.
  if (!NewGangProxy::InGuildBossScene()) return;
  view.Keep({.path = GangLingzhu_BoxView::kTemplate}, [this](GangLingzhu_BoxView&, bool fresh) {
    Fill();
    // A new panel has missed earlier menu toggles, so it reads the menu's state once; later ones
    // reach ShowFrame by notification.
    if (fresh) ShowFrame(!SystemOpenProxy::Instance()->rightBottomSystemOpening);
  });
}

void GangLingZhu_BoxMediator::Fill() const {
  const auto& model = NewGangProxy::Instance();
  // The number of waves is taken from the record of boss 1, whichever boss is fought.
  const int waves = Find<GuildBossPo>(1)->treasureFreshNum;
  view->Text_bxbc->SetText(Format("{0}{1}/{2}{3}", Localized(21800226), model.boxTimes, waves, Localized(21800902)));
  view->Text_bxsysl->SetText(std::to_string(model.boxNum));
  // At wave 3 of 3 no further wave comes, so a note replaces the time to the next one.
  if (model.boxTimes >= waves) {
    Localize(view->Text_bxffwb, 21800904);
    HideParts(view->Text_jlxybbx);
  }
  Follow(kEndTimer, view->Text_bhlz, &NewGangProxy::guildEndTimer);
  Follow(kBoxTimer, view->Text_jlxybbx, &NewGangProxy::boxEndTimer);
}

// The title lies below Image_BG1 and the figures below Text_Right, so switching these four parts
// covers them too.
void GangLingZhu_BoxMediator::ShowFrame(bool show) {
  for (const auto& part : {view->Image_BG1, view->Image_BG, view->Text_left, view->Text_Right}) part->SetActive(show);
}

// Both timers go before the view whose labels they write.
void GangLingZhu_BoxMediator::Close() {
  TimerMgr::Instance()->RemoveTimer(kEndTimer);
  TimerMgr::Instance()->RemoveTimer(kBoxTimer);
  view.Close();
}

}  // namespace G
