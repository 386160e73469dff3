#pragma once

#include "features/guild/join/GangCreateView.h"
#include "ui/Window.h"

namespace G {

// Lets a player without a guild apply to one or found one. A member sees just the list.
class GangCreateViewMediator : public WindowMediator<GangCreateView> {
 public:
  GangCreateViewMediator();

 private:
  using Guilds = std::vector<Ptr<GangSimpleVO>>;
  static constexpr int kListPage = 0, kFoundingPage = 1;

  void OpenToJoin();
  void OpenToRead() { showView(false); }
  void showView(bool isApply);
  void Bind();
  void ShowTabs();
  void SelectPage(int index);
  void Close();
  void Founded();

  void ListAll();
  void ShowList(Guilds guilds);
  void SortBy(int column);
  void Search();
  static std::string SearchFault(std::string_view text);  // empty when there is none
  void Select(const GangSimpleVO& guild);
  void ShowDetails();
  void ShowJoinButtons();
  void ChatWithLeader();
  static void Apply();

  static int createNeedLevel();
  static int createNeedGold();
  void ShowCost();
  void Found();
  static bool HasAscii(std::string_view text);

  List<Ptr<GangSimpleVO>> gangList = Guilds();
  std::array<bool, 3> descending_ = {};  // by column
};

}  // namespace G
