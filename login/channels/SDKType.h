/*
 * Lists the texts and numbers by which channels are told apart. ChooseSdk compares the fourth
 * field of version.txt with the keys, letter by letter and case included.
 */
#pragma once

namespace G {

// Channel keys of the version file, and codes of the aggregator's channels.
struct SDKType {
  // Belongs to the numbers that QuickSDK::channelType returns, not to the keys of the version
  // file.
  static constexpr int QUICK_CHANNLE_CODE_UC = 9;
  static constexpr int QUICK_CHANNLE_CODE_VIVO = 17;
  static constexpr int QUICK_CHANNLE_CODE_OPPO = 23;

  static constexpr char SDK_Huawei[] = "Huawei";
  static constexpr char SDK_YUL[] = "YUL";
  static constexpr char SDK_QUICK[] = "Quick";
  static constexpr char SDK_JY[] = "JY";
  static constexpr char SDK_Fenwick[] = "Fenwick";
  static constexpr char SDK_Vietnam[] = "Vietnam";
  static constexpr char SDK_ALIGAMES[] = "Aligames";
  static constexpr char SDK_YSDK[] = "YSDK";
  // Makes the same bridge as "PM", with the same channel name "pelmo".
  static constexpr char SDK_PATCH_V3[] = "PATCH_V3";
  static constexpr char SDK_PM[] = "PM";
  // The numbered keys lead to numbered channel names, "PM1" to "pelmo1", and so to a loading
  // picture of their own.
  static constexpr char SDK_PM1[] = "PM1";
  static constexpr char SDK_PM2[] = "PM2";
  static constexpr char SDK_PM3[] = "PM3";
  static constexpr char SDK_PM4[] = "PM4";
  static constexpr char SDK_PM5[] = "PM5";
  static constexpr char SDK_PM6[] = "PM6";
  static constexpr char SDK_PM_IOS[] = "PMIOS";
};

}  // namespace G
