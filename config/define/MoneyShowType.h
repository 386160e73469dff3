#pragma once

namespace G {

// Currencies that shops show.
struct MoneyShowType {
  static constexpr char SHOP_GAMGCONTRIBUTION[] = "Shop_Gamgcontribution";
  static constexpr char SHOP_MILITARYEXPLOITS[] = "Shop_Militaryexploits";
  static constexpr char SHOP_CLANCONTRIBUTION[] = "Shop_Clancontribution";
};

}  // namespace G
