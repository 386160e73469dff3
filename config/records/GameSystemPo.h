/*
 * Describes an activity from one wide row: a single ReadRow call fills the members, and name and
 * descripe resolve two of the text ids. The record applies no rule itself; opening times, level
 * and count limits are only stored.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per activity.
struct GameSystemPo {
  static constexpr char ASSET_NAME[] = "GameSystem";

  int id = 0, nameId = 0;
  // weekDay and openTime stay cells, as does tipTime, so their readers do the parsing, while
  // lastTime is already a number.
  Cell icon, weekDay, openTime;
  int lastTime = 0;
  Cell tipTime;
  int pageType = 0, position = 0;
  Cell recommendedValues, tipForbidSubtype;
  int friendlyPointAdd = 0, friendlyPointMax = 0, openLv = 0, openWarn = 0, tag = 0, recommendTimes = 0, livePoint = 0,
      resetMode = 0, maxTimes = 0, needPlayerNum = 0;
  Cell showAwardItem;
  int npcId = 0, teamTarget = 0, elfWordsId = 0, isLead = 0, isGuild = 0;
  Cell treasureDrop;
  int descripeId = 0, isCumulateAward = 0, tab = 0;
  Cell extraReward, pic;
  int LivePointDescripeId = 0;
  Cell classification;
  int isCalendar = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, icon, weekDay, openTime, lastTime, tipTime, pageType, position, recommendedValues,
            tipForbidSubtype, friendlyPointAdd, friendlyPointMax, openLv, openWarn, tag, recommendTimes, livePoint,
            resetMode, maxTimes, needPlayerNum, showAwardItem, npcId, teamTarget, elfWordsId, isLead, isGuild,
            treasureDrop, descripeId, isCumulateAward, tab, extraReward, pic, LivePointDescripeId, classification,
            isCalendar);
  }

  // LivePointDescripeId has no accessor here, so its users must resolve it themselves.
  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(descripe, descripeId)
};

}  // namespace G
