#pragma once

namespace G {

// Keys of funds, login rewards and cards.
struct RechargeKeyType {
  static constexpr int LV_FUND = 4001;
  static constexpr int LOGIN_REWARD = 5001;
  static constexpr int LISTED_MONTH_CARD = 1001;  // these two are bought on the recharge page
  static constexpr int LISTED_FOREVER_CARD = 1003;
  static constexpr int MONTH_CARD = 1004;
  static constexpr int QUARTER_CARD = 1005;
  static constexpr int FOREVER_CARD = 1006;
  static constexpr int MONTH_QUARTER_CARD = 1007;
  static constexpr int ALL_CARD = 1008;
};

}  // namespace G
