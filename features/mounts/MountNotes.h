#pragma once

namespace G::NotificationConstant {

inline constexpr char OPENXIEKE_ZJPANEL[] = "OPENXIEKE_ZJPANEL";
inline constexpr char OPEN_TORVINGAINPANEL[] = "OPEN_TORVINGAINPANEL";
inline constexpr char CLOSE_RECPANEL[] = "CLOSE_RECPANEL";
inline constexpr char UPDATE_LIMIT_RECINFO[] = "UPDATE_LIMIT_RECINFO";
inline constexpr char UPDATE_RECINFO[] = "UPDATE_RECINFO";
inline constexpr char UPDATE_TORVIN_REDPOINT[] = "UPDATE_TORVIN_REDPOINT";
inline constexpr char UPDATE_ROEL_SOULSTONE_ITEM[] = "UPDATE_ROEL_SOULSTONE_ITEM";
inline constexpr char UPDATESOULSTONE_REDPOINT[] = "UPDATESOULSTONE_REDPOINT";
inline constexpr char OPEN_SOULSTONE_SOMEONE_TAB[] = "OPEN_SOULSTONE_SOMEONE_TAB";
inline constexpr char QTD_MASK_CANCEL[] = "QTD_MASK_CANCEL";
inline constexpr char OPEN_TORVIN_SOMEONE_TAB[] = "OPEN_TORVIN_SOMEONE_TAB";
inline constexpr char SHOW_HORSE_VIEW[] = "SHOW_HORSE_VIEW";
inline constexpr char HORSE_SELECT_UPDATE[] = "HORSE_SELECT_UPDATE";
inline constexpr char SHOW_HUNSHI_VIEW[] = "SHOW_HUNSHI_VIEW";

}  // namespace G::NotificationConstant
