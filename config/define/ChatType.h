/*
 * Numbers chat in three separate ways: the tabs a player picks (1 to 9), the way a line is drawn
 * (1 to 5) and the server's channels (1010 and up). The groups are all plain ints, so nothing
 * stops a tab from being passed where a show type is wanted: 3 is both the guild tab and the
 * red-envelope style. One helper leads from a tab to the preference key of its voice player.
 */
#pragma once

namespace G {

// Tabs, ways to show a line, channels of the server, and preference keys of the voice player.
struct ChatType {
  static constexpr int maxChat = 100;
  static constexpr int CHAT_TAB_WORLD = 1;
  static constexpr int CHAT_TAB_TEAM = 2;
  static constexpr int CHAT_TAB_GUILD = 3;
  static constexpr int CHAT_TAB_CAMP = 4;
  static constexpr int CHAT_TAB_CURRENT = 5;
  static constexpr int CHAT_TAB_SYSTEM = 6;
  static constexpr int CHAT_TAB_HORN = 7;
  static constexpr int CHAT_TAB_RAID = 8;
  static constexpr int CHAT_TAB_KUAFU = 9;
  static constexpr int CHAT_SHOW_TYPE_NORMAL = 1;
  static constexpr int CHAT_SHOW_TYPE_PRUE_TEXT = 2;
  static constexpr int CHAT_SHOW_TYPE_REDENVELOPE = 3;
  static constexpr int CHAT_SHOW_TYPE_REDENVELOPE_KEY = 4;
  static constexpr int CHAT_SHOW_TYPE_GM = 5;
  // Channel numbers can't be worked out from tab numbers: tabs 3, 4 and 5 (guild, camp, current)
  // go with 1019, 1020 and 1015, so a conversion needs a table or a switch.
  static constexpr int CHAT_TYPE_CHANNEL_PRIVATE = 1010;
  static constexpr int CHAT_TYPE_CHANNEL_WORLD = 1011;
  static constexpr int CHAT_TYPE_CHANNEL_TEAM = 1012;
  static constexpr int CHAT_TYPE_CHANNEL_GUILD = 1019;
  static constexpr int CHAT_TYPE_CHANNEL_CAMP = 1020;
  static constexpr int CHAT_TYPE_CHANNEL_CURRENT = 1015;
  static constexpr int CHAT_TYPE_CHANNEL_HORN = 1016;
  static constexpr int CHAT_TYPE_CHANNEL_RECRUIT = 1017;
  static constexpr int CHAT_TYPE_CHANNEL_SYSTEM = 1018;
  static constexpr int CHAT_TYPE_CHANNEL_RAID = 1021;
  static constexpr int CHAT_TYPE_CHANNEL_GM = 1022;
  static constexpr int CHAT_TYPE_CHANNEL_RAID_RECRUIT = 1023;
  static constexpr int CHAT_TYPE_CHANNEL_KUAFU = 1024;
  static constexpr int CHAT_TYPE_CHANNEL_GET_ITEM = 10000;
  static constexpr char AUTO_PLAY_AUDIO_WORLD[] = "AUTO_PLAY_AUDIO_WORLD";
  static constexpr char AUTO_PLAY_AUDIO_TEAM[] = "AUTO_PLAY_AUDIO_TEAM";
  static constexpr char AUTO_PLAY_AUDIO_GUILD[] = "AUTO_PLAY_AUDIO_GUILD";
  static constexpr char AUTO_PLAY_AUDIO_CURRENT[] = "AUTO_PLAY_AUDIO_CURRENT";
  // Neither value is 0, so a preference that reads as 0 because it was never stored can be told
  // apart from a choice of off.
  static constexpr int AUTO_PLAY_OFF = 1, AUTO_PLAY_ON = 2;  // the values of these four

  // The preference key of a tab's voice player; empty for tabs without one.
  static constexpr const char* getAudioSettingByTab(int tab) {
    // Tab 3 gives "AUTO_PLAY_AUDIO_GUILD", while tab 4 or an unknown number falls to the default.
    // The result is a static string, not null, and must not be freed.
    switch (tab) {
      case CHAT_TAB_WORLD:
        return AUTO_PLAY_AUDIO_WORLD;
      case CHAT_TAB_TEAM:
        return AUTO_PLAY_AUDIO_TEAM;
      case CHAT_TAB_GUILD:
        return AUTO_PLAY_AUDIO_GUILD;
      case CHAT_TAB_CURRENT:
        return AUTO_PLAY_AUDIO_CURRENT;
      default:
        return "";
    }
  }
};

}  // namespace G
