#pragma once

#include "framework/Facade.h"

namespace G {

// Takes what the dungeon windows ask for to the server, and its answers back to them.
class MainDungeonCommand : public Command {
 public:
  void Execute(const Note& note) override;

 private:
  static void DungeonOut();
  static void SendMainDungeontEnter();
  static void SendMainDungeontExit(const Any& body);
  static void SendEnterReadyCaptain();
  static void SendCloseReadyCaptain();
  static void SendEnterReadyMember();
  static void SendTianGangDiShaEnterUI_Exp(const Any& npc);
  static void RecvCloseReadyCaptain();
  static void RecvUpdateReadyItem(const Any& member);
  static void RecvTianGangDiShaEnterUI_Exp(const Any& body);
};

}  // namespace G
