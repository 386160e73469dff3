/*
 * Makes the main screen's mediators, windows and components known to the framework, then adds two
 * buttons to the Screen strip: one sends a notification when pressed, the other lights up while
 * something in the Growth strip calls for attention.
 */
#include "framework/Provide.h"
#include "hud/OwnNotes.h"
#include "hud/entries/MainEntry.h"
#include "hud/main/CommonTipsViewMediator.h"
#include "hud/main/DragEvent.h"
#include "hud/main/MainCenterMediator.h"
#include "hud/main/MainMediator.h"
#include "hud/main/MainRoleInforMediator.h"
#include "hud/main/MainRoleInforView.h"
#include "hud/main/TouchAreaController.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/WindowKind.h"

namespace G {

void RegisterMainScreen() {
  Provide<CommonTipsViewMediator>();
  Provide<MainCenterMediator>();
  Provide<MainMediator>();
  Provide<MainRoleInforMediator>();
  RegisterWindow<CommonTipsView>(CommonTipsView::kTemplate, {.atOnce = true});
  Register<DragEvent>();
  Register<MainRoleInforView>();
  RegisterWindow<MainView>(MainView::kTemplate, {.fixture = true});
  Register<TouchAreaController>();

  namespace N = NotificationConstant;
  AddEntry({.strip = EntryStrip::Screen,
            .button = "RightBottom/SkillControl/BtnSystemOpen",
            .press = Sends(N::SYSTEM_OPEN_UI_OPEN)});
  // What takes turns with the skills can't be seen meanwhile.
  AddEntry({.strip = EntryStrip::Screen, .button = "RightCenter/BtnSwitchFunction", .lit = [] {
              // Worked out from the entries at every call, so no flag has to be reset here. An
              // entry counts if it is both due and lit, and an empty Growth strip gives false,
              // which leaves the button dark.
              return !SystemOpenProxy::Instance()->rightBottomSystemOpening &&
                     std::ranges::any_of(EntriesOf(EntryStrip::Growth),
                                         [](const MainEntry& entry) { return entry.IsDue() && entry.IsLit(); });
            }});
}

}  // namespace G
