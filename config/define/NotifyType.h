/*
 * Numbers the pop-up notices from 1 to 14 without gaps, leaving 0 free to mean no notice.
 */
#pragma once

namespace G {

// Kinds of pop-up notices.
struct NotifyType {
  static constexpr int NOTIFY_INHERITING_EXP = 1;
  static constexpr int NOTIFY_APPLY_TO_JOIN_TEAM = 2;
  static constexpr int NOTIFY_INVITE_TO_TEAM = 3;
  static constexpr int NOTIFY_APPLY_FRIEND = 4;
  static constexpr int NOTIFY_WULINGMENGZHU_OVER = 5;
  // From here on the naming style changes, but the numbering goes on in the same series, so a new
  // notice must continue after 14.
  static constexpr int MARTIALBOSSSTART = 6;
  static constexpr int FieldBoss = 7;
  static constexpr int FreeWar = 8;
  static constexpr int GuildRoastFire = 9;
  static constexpr int WhiteTigerHall = 10;
  static constexpr int GuildDeliverGoods = 11;
  static constexpr int MartialArtsCirclesGuildBoss = 12;
  static constexpr int ExperienceTower = 13;
  static constexpr int GuildCopyWar = 14;
};

}  // namespace G
