/*
 * Ties the assistant and the opening of features into the framework. Mediators and proxies are
 * provided, the view components are registered, and four server commands are bound to static
 * handlers that pass the data on to the proxies.
 */
#include "framework/Provide.h"
#include "hud/unlock/ElfAnswerPanel.h"
#include "hud/unlock/ElfMediator.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/ElfQuestionPanel.h"
#include "hud/unlock/SystemOpen1Mediator.h"
#include "hud/unlock/SystemOpenMessage.h"
#include "hud/unlock/SystemOpenPopMediator.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

// A new window here needs both its mediator provided and its view registered with the template
// path.
void RegisterUnlock() {
  Provide<ElfMediator>();
  Provide<ElfProxy>();
  Provide<Panel_Answer_EflMediator>();
  Provide<Panel_Question_Elf_Mediator>();
  Provide<SystemOpen1Mediator>();
  Provide<SystemOpen1Proxy>();
  Provide<SystemOpenPopMediator>();
  Provide<SystemOpenProxy>();
  Register<ElfView>({ElfView::kTemplate});
  Register<Panel_Answer_Elf>({Panel_Answer_Elf::kTemplate});
  Register<Panel_Question_Elf>({Panel_Question_Elf::kTemplate});
  // The two item views are registered without a template path; SystemOpenItemView, for one, serves
  // as the row of the list inside SystemOpenView1.
  Register<OpenItemView>();
  Register<SystemOpenItemView>();
  Register<SystemOpenPopView>({SystemOpenPopView::kTemplate});
  Register<SystemOpenView1>({SystemOpenView1::kTemplate});

  using Message::SystemOpenMessage;
  CommandManager::Bind(ProtocolOut::CMD_OPENEDSYATEM_INFO, &SystemOpenMessage::updateSystemOpenList);
  CommandManager::Bind(ProtocolOut::CMD_OPENEDSYATEM_SET, &SystemOpenMessage::updateSystemOpen);
  CommandManager::Bind(ProtocolOut::CMD_CLOSEDSYATEM_INFO, &SystemOpenMessage::closeSystemOpenList);
  // The other three commands carry feature ids; this one only confirms the form sent to the game
  // masters.
  CommandManager::Bind(ProtocolOut::CMD_FRIENDLY_GM, &Message::ElfMessage::CMD_FRIENDLY_GM);
}

}  // namespace G
