/*
 * Puts a client into a scene, starts talks with an NPC and reads what the dialog then shows. A
 * test opens the dialog with TalkTo, reads Line or Menu, and goes on with Choose, Next or Leave;
 * these three let kFade pass, so a closing dialog has gone when they return. Panel looks the view
 * up anew each time and is empty after a close, so Line and Menu need an open dialog.
 */
#pragma once

#include "engine/canvas/Canvas.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveQuest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"
#include "world/WorldNotes.h"
#include "world/dialogs/NpcDialogPanel.h"

namespace G {

// In the city, and past the first second, in which no quest moves on.
class DialogTest : public GameTest {
 protected:
  using Texts = std::vector<std::string>;

  static constexpr int kUid = 77;
  static constexpr float kFade = 0.4f;

  DialogTest() {
    EnterScene();
    Run(1);
  }

  // The content's NPC with that function.
  static int NpcOf(OpenNpcDialogMenu function) { return 201001300 + static_cast<int>(function); }
  static void TalkTo(int npc) {
    Notify(NotificationConstant::OPEN_NPCDIALOGPANEL_BY_NPC, New<OpenNpcDialogVO>(npc, int{kUid}));
  }
  static void TalkTo(OpenNpcDialogMenu function) { TalkTo(NpcOf(function)); }

  static Ref<NpcDialogPanel> Panel() { return View<NpcDialogPanel>(); }
  static std::string Line() { return Panel()->GetShowImpl().m_TxtInfo->GetText(); }
  static Texts Menu() {
    Texts captions;
    for (const auto& button : Panel()->m_ActivityMenu->m_BtnMenu) {
      // The list also holds buttons that the current menu does not use; those are inactive and
      // must not count.
      if (button->Node().ActiveInScene()) captions.push_back(button->Node().Below<Text>()->GetText());
    }
    return captions;
  }
  // Each waits until a dialog that closes has gone.
  static void Choose(int entry) {
    Press(Panel()->m_ActivityMenu->m_BtnMenu.at(entry));
    Run(kFade);
  }
  static void Next() {
    Press(Panel()->m_GoNextClick);
    Run(kFade);
  }
  static void Leave() {
    Notify(NotificationConstant::CLOSE_NPCDIALOGPANEL);
    Run(kFade);
  }
};

}  // namespace G
