/*
 * Gives names to ids of localized texts, so that features can share a text without repeating its
 * number. Each constant is the id to look up, not the text and not an amount: `BILLION` is
 * 19910028, which must not enter a calculation. The ids come from several number ranges, and
 * digits at the end of a name only tell similar entries apart, so an id can't be computed from its
 * neighbour.
 */
#pragma once

namespace G {

// Localized texts that many features share.
struct LanguageConstant {
  static constexpr int BILLION = 19910028;
  static constexpr int TEN_THOUSAND = 19910031;
  static constexpr int YUANBAO_NOT_ENOUGH = 19910106;
  // The item and yuanbao variants have ids of their own beside the general `NOT_ENOUGH`, so the
  // three aren't interchangeable in a lookup.
  static constexpr int ITEM_NOT_ENOUGH = 19910075;
  static constexpr int NOT_ENOUGH = 19911162;
  static constexpr int AWARD = 19910030;
  static constexpr int RECEIVE = 19910033;
  static constexpr int RECEIVED = 19910034;
  static constexpr int UNRECEIVED = 19910035;
  static constexpr int ALL_RECEIVED = 19910036;
  static constexpr int MINUTE1 = 19910002;
  // `XIUWEI1` further down is a different id, 21200017, so the two may not be merged on the
  // strength of their names.
  static constexpr int XIUWEI = 19910113;
  static constexpr int SELECT = 19910136;
  static constexpr int UNSELECT = 19910137;
  static constexpr int YUANBAO = 10700004;
  static constexpr int BAG_FULL = 19911111;
  static constexpr int BUY_FULL = 19911112;
  static constexpr int ACHIEVED = 19911160;
  static constexpr int UNOPEN = 20800009;
  static constexpr int UNACTIVATE = 19911024;
  static constexpr int FEATURE_NOT_TURNED_ON = 21800788;
  static constexpr int FULL_LEVEL = 19911166;
  static constexpr int LEVEL = 19911025;
  static constexpr int INDIVIDUAL = 21800204;
  static constexpr int COMMON = 22000034;
  static constexpr int XIUWEI1 = 21200017;
  // The suffix doesn't follow the ids: 1, 2 and 3 are 22000011, 22000009 and 22000010. Adding 1 to
  // `JINGMAI1` gives 22000012, which is not `JINGMAI2`.
  static constexpr int JINGMAI1 = 22000011;
  static constexpr int JINGMAI2 = 22000009;
  static constexpr int JINGMAI3 = 22000010;
  static constexpr int EXPERIENCE = 19910032;
  static constexpr int EXPERIENCE1 = 19910029;
  static constexpr int EXPERIENCE2 = 19910084;
  static constexpr int EXPERIENCE3 = 19910085;
  static constexpr int WULIANG1 = 19910013;
  static constexpr int WULIANG2 = 19910014;
  static constexpr int WULIANG3 = 19910108;
  static constexpr int WULIANG4 = 19910109;
  static constexpr int WULIANG5 = 19910110;
  static constexpr int WULIANG6 = 19911101;
  static constexpr int WULIANG7 = 19911102;
  static constexpr int WULIANG8 = 19911103;
  static constexpr int WULIANG9 = 19911104;
  // Lies just below `WULIANG6` (19911101), though its suffix is higher; a loop over ids would meet
  // these entries in another order than their names.
  static constexpr int WULIANG10 = 19911100;
  static constexpr int WULIANG11 = 19911159;
  static constexpr int WULIANG12 = 20800015;
  static constexpr int YUNGONG1 = 19910037;
  static constexpr int YUNGONG2 = 19910038;
  static constexpr int YUNGONG3 = 19910039;
  static constexpr int YUNGONG4 = 19910040;
  static constexpr int YUNGONG5 = 19910041;
  static constexpr int YUNGONG6 = 19910042;
  // The run 19910037 to 19910042 ends with `YUNGONG6`, and the ids jump to 19910100 here.
  static constexpr int YUNGONG7 = 19910100;
  static constexpr int YUNGONG8 = 19910101;
  static constexpr int YUNGONG9 = 19910102;
  static constexpr int YUNGONG10 = 19910104;
  static constexpr int YUNGONG11 = 19910105;
  static constexpr int YUNGONG12 = 19910107;
  static constexpr int WUXUESTUDY1 = 19910118;
  static constexpr int WUXUESTUDY2 = 19910119;
  static constexpr int WUXUESTUDY3 = 19910120;
  static constexpr int WUXUESTUDY4 = 19911079;
  static constexpr int UNDERSTAND1 = 19910132;
  static constexpr int UNDERSTAND2 = 19911128;
  static constexpr int UNDERSTAND3 = 19911129;
  static constexpr int UNDERSTAND4 = 22000021;
  static constexpr int UNDERSTAND5 = 21200016;
  static constexpr int UNDERSTAND6 = 19910131;
  static constexpr int STONEROOM1 = 19911163;
  static constexpr int STONEROOM2 = 19911164;
  // Adding 1 to this id gives 20800009, which is `UNOPEN`, not `STONEROOM4`.
  static constexpr int STONEROOM3 = 20800008;
  static constexpr int STONEROOM4 = 20800010;
  static constexpr int NO_TEACHER_TASK = 19911190;
  static constexpr int SEVEN_DAY_TARGET1 = 23210025;
  static constexpr int SEVEN_DAY_TARGET2 = 23210026;
  static constexpr int SEVEN_DAY_TARGET3 = 23210027;
  static constexpr int SEVEN_DAY_TARGET4 = 23210028;
  static constexpr int SEVEN_DAY_TARGET5 = 23210029;
  // The first five targets are consecutive, 23210025 to 23210029, but the sixth is 22200049. Code
  // that adds the day to a base id would fail on it.
  static constexpr int SEVEN_DAY_TARGET6 = 22200049;
  // Name and value carry the same number, so a changed id needs a changed name too.
  static constexpr int LID11801038 = 11801038;
  static constexpr int LID11801039 = 11801039;
};

}  // namespace G
