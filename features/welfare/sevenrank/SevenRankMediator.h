#pragma once

#include "features/events/NewAreaProxy.h"
#include "features/welfare/sevenrank/SevenRankPanel.h"
#include "ui/Window.h"
#include "util/ExactTimeRecord.h"

namespace G {

// The rankings of a server's first seven days, each with a reward for the best once it is over.
class SevenRankMediator : public WindowMediator<SevenRankPanel> {
 public:
  SevenRankMediator();

 private:
  void Open();
  void ClosePanel() { view.Close(true, true); }
  void InitInfo();
  void SelectMenu(int day);
  void RefreshMenu();
  void AskAnew();
  void UpdateRankInfo(const NewAreaProxy::Ranking& ranking);
  void ShowFirst() const;
  void ShowOwnPlace(const Ptr<Rank7SVO>& own) const;
  void ShowStatus(int day) const;
  void SetRewardState(int day) const;

  std::vector<Ptr<SevenRankMenuData>> days_;
  int CurrentDay = 0;
  bool isChosenAnew_ = false;  // its ranking is shown from the top
  ExactTimeRecord m_Record;    // until midnight
};

}  // namespace G
