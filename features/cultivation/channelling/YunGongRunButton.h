#pragma once

#include "util/Names.h"

namespace G {

// The button that asks for a run of channelling, with its price and the runs that are left.
struct YunGongRunButton {
  Ref<Button> btnYunGong;
  Ref<Text> txtYunGong, txtDayNum;

  void Fields(Binder& b, const std::string& parent = "");  // with its "/"
  void Bind() const;
  void Show() const;
};

}  // namespace G
