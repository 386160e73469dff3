#pragma once

#include "framework/GameFacade.h"

namespace G {

struct MoneyShowPo;

struct MoneyShowItem {
  Row<MoneyShowPo> Po;
  std::vector<int> MoneyTypes;
};

// Which currencies the bar shows over which window.
class NaviProxy : public GameProxy {
 public:
  // Null for a window without the bar.
  const MoneyShowItem* Find(std::string_view window);

 private:
  std::map<std::string, MoneyShowItem, std::less<>> _dicMoneyShow;  // made on first use
};

}  // namespace G
