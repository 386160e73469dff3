#pragma once

#include "features/welfare/targets/SevenDayTargetView.h"
#include "ui/Window.h"

namespace G {

struct CommonWidgetUIData;
struct SevenDayTargetPo;

// The window of the seven-day targets: the prize and its track on the left, the days and their pages on the right.
class SevenDayTargetMediator : public WindowMediator<SevenDayTargetView> {
 public:
  static constexpr char NAME[] = "SEVEN_DAY_TARGET_MEDIATOR";

  SevenDayTargetMediator();

 private:
  void InitView();
  void CloseView() { view.Close(); }
  void AddEvent();
  void RefreshView();
  void RefreshCdTime();
  void ShowRedPoints();

  void RefreshPrize() const;
  void RefreshPoints();
  void RefreshSteps();

  void SelectDay(int day);
  void CreatTab();
  void SelectPage(int page);
  bool PageIs(int type) const;
  void RefreshTaskView();
  void RefreshPackage();

  int day_ = 0, page_ = 0, today_ = 0;          // from 1; 0 for none. The day that was today when it was last told
  std::vector<Row<SevenDayTargetPo>> _listPos;  // the day's pages
  Ptr<CommonWidgetUIData> tabs_;
};

}  // namespace G
