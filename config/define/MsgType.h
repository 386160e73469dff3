/*
 * Lists message names through which senders and listeners meet without knowing each other. Each
 * value repeats its constant's name, so a log entry leads straight back to the code.
 */
#pragma once

namespace G {

// What `MessagerMgr` carries between story, team, main screen, chat and skills.
struct MsgType {
  static constexpr char STORY_TALK_FINISHED[] = "STORY_TALK_FINISHED";
  static constexpr char STORY_SKIP[] = "STORY_SKIP";
  static constexpr char STORY_NEXT[] = "STORY_NEXT";
  static constexpr char STORY_QTE[] = "STORY_QTE";
  static constexpr char STORY_RESUME[] = "STORY_RESUME";
  // `STORY_QTE` is a prefix of this name, so messages must be compared whole; a prefix test would
  // take a failure for the event itself.
  static constexpr char STORY_QTE_FAILURE[] = "STORY_QTE_FAILURE";
  static constexpr char TEAM_FOLLOW_CAPTAIN[] = "TEAM_FOLLOW_CAPTAIN";
  static constexpr char MAIN_UI_COMPLETE[] = "MAIN_UI_COMPLETE";
  static constexpr char MAIN_UI_STATE_CHANGE[] = "MAIN_UI_STATE_CHANGE";
  static constexpr char RECEIVE_CHAT[] = "RECEIVE_CHAT";
  static constexpr char SKILL_TOUCH_RESET[] = "SKILL_TOUCH_RESET";
  static constexpr char NPC_FOLLOW_PLAYER[] = "NPC_FOLLOW_PLAYER";
  static constexpr char FOLLOW_TO_PLAYER[] = "FOLLOW_TO_PLAYER";
  static constexpr char CLEAR_FOLLOW_NPC[] = "CLEAR_FOLLOW_NPC";
  static constexpr char CHANGE_AVATAR[] = "CHANGE_AVATAR";
  static constexpr char SHOW_ICON_BY_NAME[] = "SHOW_ICON_BY_NAME";
};

}  // namespace G
