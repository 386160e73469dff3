#pragma once

#include "features/dungeons/entry/MainDungeonPanelEnterReadyView.h"
#include "ui/Window.h"

namespace G {

// The ready check before a team enters a dungeon, and its rehearsal with robots.
class MainDungeonPanelEnterReadyMediator : public WindowMediator<MainDungeonPanelEnterReadyView> {
 public:
  static constexpr char NAME[] = "MainDungeonPanelEnterReadyMediator";

  MainDungeonPanelEnterReadyMediator() : WindowMediator(NAME) {}

  void OpenForTeam(int dungeonId);
  void OpenForPractice();
  void Close() { view.Close(); }
  void MarkReady(std::int64_t roleId);
  void SetViewTip(int dreamlandPoints);

 private:
  using State = MainDungeonPanelEnterReadyView::State;

  static constexpr int USESHENBINGPOINT = 22000015, NOSHENBINGPOINT = 22000016, BASICREADY = 22000017;

  static std::vector<TeamMemberInfo> PracticeTeam(std::string_view robotIds);
  static void Cancel();
  static void DownCountTimeCallBack();

  void Open(std::function<void()> fill);
  void AddEvent();
  void AddItem(const TeamMemberInfo& member, bool ready);
  void OnReady();

  std::unordered_map<std::int64_t, Ref<MainDungeonItemReadyView>> dict_item;  // they die with the window
  bool isShenBing = false;                                                    // the dungeon is a dreamland
};

}  // namespace G
