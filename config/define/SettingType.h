/*
 * Gives each automatic setting its fixed place, 0 to 10, in one list; inserting a setting in the
 * middle would shift the meaning of stored values.
 */
#pragma once

namespace G {

// Places of the player's automatic settings.
struct SettingType {
  static constexpr int SETTING_TYPE_AUTOBLOOD = 0;
  static constexpr int SETTING_TYPE_AUTODRINK = 1;
  static constexpr int SETTING_TYPE_AUTOBUYDRINK = 2;
  // The four places from here follow `QualityType` plus 2: white 1 is place 3, purple 4 is place
  // 6.
  static constexpr int SETTING_TYPE_AUTOBECOMPOSEWHITE = 3;
  static constexpr int SETTING_TYPE_AUTOBECOMPOSEGREEN = 4;
  static constexpr int SETTING_TYPE_AUTOBECOMPOSEBLUE = 5;
  static constexpr int SETTING_TYPE_AUTOBECOMPOSEPURPOL = 6;
  static constexpr int SETTING_TYPE_AUTORECEVIETEAM = 7;
  static constexpr int SETTING_TYPE_AUTORECEVIEFRIEND = 8;
  static constexpr int SETTING_TYPE_AUTOATTACK = 9;
  static constexpr int SETTING_TYPE_OFFLINEEXP = 10;
};

}  // namespace G
