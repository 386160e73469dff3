/*
 * Introduces the main screen's activity and growth entries to the framework, the mediators first
 * and then the views, and declares two buttons of the activities strip on the spot.
 */
#include "framework/Provide.h"
#include "hud/OwnNotes.h"
#include "hud/entries/MainActivityEntryViewMediator.h"
#include "hud/entries/MainActivityTipsMediator.h"
#include "hud/entries/MainGrowthEntryMediator.h"
#include "ui/dialogs/PopTips.h"

namespace G {

void RegisterEntries() {
  Provide<MainActivityEntryViewMediator>();
  Provide<MainActivityTipsMediator>();
  Provide<MainGrowthEntryMediator>();
  Register<MainActivityEntryView>();
  Register<MainActivityTipItem>();
  Register<MainActivityTipsView>();
  Register<MainGrowthEntryView>();

  // No feature stands behind these.
  AddEntry(
      {.strip = EntryStrip::Activities, .button = "Group/BtnGift", .press = [] { Tip(21801020); }, .sound = "ui_fuli"});
  // Pressing this one sends a notification, where the gift button only shows a tip.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnDraw",
            .press = Sends(NotificationConstant::SHOW_DIVINATIONVIEW),
            .sound = "ui_jineng"});
}

}  // namespace G
