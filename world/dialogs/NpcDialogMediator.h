#pragma once

#include "ui/Window.h"
#include "util/ListIterator.h"
#include "util/RateGate.h"
#include "world/dialogs/NpcDialogPanel.h"

namespace G {

// Leads through the lines of a quest, of a story or of an NPC, and hands back to whoever asked for them.
class NpcDialogMediator : public WindowMediator<NpcDialogPanel> {
 public:
  NpcDialogMediator();

 private:
  using OnExecDialogEnd = std::function<void()>;

  static constexpr char kNavigationKey[] = "SetDialogs";

  void OnQuest(Row<NewTaskPo> quest);
  void OnScenario(const List<int>& dialogAndBackdrop);
  void OnNpc(const Ptr<OpenNpcDialogVO>& request);
  void OnParkourText(const Str& given);
  void OnClose();
  void OnCloseAndDropScript();

  // Other windows hide during a request, and come back if it leaves no dialog open.
  void Announced(const std::function<void()>& request);
  bool ShowWindow();  // false when the guide forbids it
  void OpenQuestDialog(Row<NewTaskPo> quest);
  void OpenScenarioDialog(int dialog, bool backdrop);
  void OpenNpcDialog(const OpenNpcDialogVO& request, int dialog);
  void OpenHearsayDialog(const OpenNpcDialogVO& request);
  void OfferChoices(Row<NewTaskPo> quest);

  // Some NPCs do their one service without a dialog. False for all others.
  static bool ServesAtOnce(const NewMonsterPo& npc);

  void SetDialogs(int dialog, OnExecDialogEnd end, bool isAuto);
  void SetDialogContent(const NewLinesPo& line);
  static void PlayNpcVoice(const NewLinesPo& line);
  void ClickNextHandler();
  void Move2NextDialogContent();
  void HandOverKeys() const;

  void ClosePanel(OnExecDialogEnd end);
  void OnWindowGone(const OnExecDialogEnd& end);
  void ReleaseStory();
  void OnClosePanelCall();
  static void EndCloseUp();

  bool IsTaskDialog = false;
  bool storyWaits_ = false;
  Row<NewTaskPo> mNewTaskPo;  // of the last quest dialog
  ListIterator<Row<NewLinesPo>> m_DialogIt;
  OnExecDialogEnd OnEndHandler;
  bool _isAuto = false;  // the lines go on by themselves
  RateGate nextClicks_;
};

}  // namespace G
