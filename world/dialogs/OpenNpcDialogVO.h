#pragma once

#include "util/Names.h"
#include "world/dialogs/OpenNpcDialogMenu.h"

namespace G {

struct NewMonsterPo;
struct TeamSVO;

// An entry of an NPC's menu.
struct OpenNpcClickAction {
  std::string m_BtnName;
  std::function<void()> m_Action;
};

// The request to open the dialog of an NPC.
struct OpenNpcDialogVO {
  static constexpr int kAsClicked = 0, kOpensDialog = -1, kOpensRetrial = -2;

  int NpcId = 0;           // of its row
  int NpcUid = 0;          // in the scene; 0 when the sender doesn't know it
  bool isSentFor = false;  // the hero comes for what is offered there

  Row<NewMonsterPo> NpcPO() const;  // raises for an unknown NPC, and for one without a function
  OpenNpcDialogMenu Function() const;
  int StateTaskID() const;  // stands for the quest on a path to the NPC, and tells what follows the arrival
  int AID() const;          // the activity that it serves
  bool GetEnable() const { return true; }
  // Some menus send requests and notifications whenever they are built.
  std::vector<OpenNpcClickAction> GetClickActions() const;

  bool IsFitTeamEnterCondition() const;  // tells a team why not, but not a player who is alone
  void QuickTeamAction() const;
  static void CloseNpcDialog();
  static bool IsWuXianHuiLang();  // the scene is a floor of the endless corridor
  static void ShowCorridorControls(bool show);

  // Each tells the player why not.
  static bool HasTeamFor(int activity);  // also one that needs none
  static bool RequireCaptain(const TeamSVO& team);
  static bool RequireAllOnLine(const TeamSVO& team);
};

}  // namespace G
