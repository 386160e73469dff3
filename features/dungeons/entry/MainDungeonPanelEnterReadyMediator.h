#pragma once

#include "features/dungeons/DungeonData.h"
#include "features/dungeons/entry/MainDungeonPanelEnterReadyView.h"
#include "ui/Window.h"

namespace G {

// The ready check before a team enters a dungeon, and its rehearsal with robots.
class MainDungeonPanelEnterReadyMediator : public WindowMediator<MainDungeonPanelEnterReadyView> {
 public:
  static constexpr char NAME[] = "MainDungeonPanelEnterReadyMediator";

  MainDungeonPanelEnterReadyMediator();

  void MarkReady(std::int64_t roleId);

 private:
  using State = MainDungeonPanelEnterReadyView::State;

  static constexpr int USESHENBINGPOINT = 22000015, NOSHENBINGPOINT = 22000016, BASICREADY = 22000017;

  static std::vector<TeamMemberInfo> PracticeTeam(std::string_view robotIds);
  static void DownCountTimeCallBack();

  void OpenForTeam(const Ptr<DungeonEnterReadyCaptainData>& call);
  void OpenForPractice();
  void Open(std::function<void()> fill);
  void Close() { view.Close(); }
  void SetViewTip(int dreamlandPoints);
  void AddEvent();
  void AddItem(const TeamMemberInfo& member, bool ready);
  void OnReady();
  void AnswerAgain();
  void Cancel();
  void Answer(const NoteName<>& request);

  std::unordered_map<std::int64_t, Ref<MainDungeonItemReadyView>> dict_item;  // they die with the window
  std::set<std::int64_t> ready_;                                              // who may be so before it comes
  int dungeonId_ = 0;                                                         // to which the team is called
  bool saysReady_ = false;                                                    // the player has pressed it
  bool isShenBing = false;                                                    // it is a dreamland
};

}  // namespace G
