/*
 * Holds a quest and derives from its raw columns the description text, two number lists and the
 * rewards. Load or Simulation must come first, since the derived values are built from the fields
 * these set. The lists are built through Lazy members and handed out by reference, whereas the
 * description is put together anew on each call.
 */
#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "config/define/TaskType.h"
#include "util/Format.h"
#include "util/Lazy.h"

namespace G {

// One row per quest.
struct NewTaskPo {
  static constexpr char ASSET_NAME[] = "NewTask";

  int id = 0, nameId = 0, taskDescId = 0, taskMode = 0, quality = 0, minLv = 0, maxLv = 0, career = 0, noticeId = 0;
  Cell taskStartDialog, taskEndDialog, taskAwardId, taskDropId, taskDropId2, taskAwardicon, iconAwardID, iconAwardID2;
  int taskType = 0, taskCondition = 0, taskCondtionNum = 0, para1 = 0;
  Cell para2, para3;
  int popLineEvt = 0, showtextId = 0, activeLv = 0, activeExp = 0;
  Cell activeTasks;
  int isAuto = 0, isAutoSubmit = 0, isAutoExec = 0, startNpcId = 0, endNpcId = 0, HuoDongID = 0, storyID = 0,
      remember = 0;
  Cell showNpcList;
  int canGiveUp = 0;
  Cell changeResource, followNpcId;
  int flyWay = 0;
  Cell knightIslandRate;
  int showFinish = 0;
  Cell workIcon;
  int buffId = 0, workAnimationId = 0, isWorkHide = 0, workEff = 0, workActionEff = 0, workResId = 0;
  Cell npcHideList;
  int orderNum = 0, Camp = 0, CampScene = 0, isNoticeAuto = 0, isShowTask = 0, flyShoes = 0, refreshType = 0,
      labelType = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, taskDescId, taskMode, quality, minLv, maxLv, career, noticeId, taskStartDialog,
            taskEndDialog, taskAwardId, taskDropId, taskDropId2, taskAwardicon, iconAwardID, iconAwardID2, taskType,
            taskCondition, taskCondtionNum, para1, para2, para3, popLineEvt, showtextId, activeLv, activeExp,
            activeTasks, isAuto, isAutoSubmit, isAutoExec, startNpcId, endNpcId, HuoDongID, storyID, remember,
            showNpcList, canGiveUp, changeResource, followNpcId, flyWay, knightIslandRate, showFinish, workIcon, buffId,
            workAnimationId, isWorkHide, workEff, workActionEff, workResId, npcHideList, orderNum, Camp, CampScene,
            isNoticeAuto, isShowTask, flyShoes, refreshType, labelType);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(showtext, showtextId)

  Str taskDesc() const {
    // A missing text is returned as it is and never reaches Format. Otherwise the arguments go in
    // a fixed order, with taskCondtionNum first and para3 last. para2 and para3 go in as raw
    // cells, not as the lists that ListPara2 and ListPara3 split.
    const Str text = KLocalization::GetLocalString(taskDescId);
    return text.None() ? text : Format(text, taskCondtionNum, para1, para2, para3);
  }

  const std::vector<int>& ListPara2() const {
    // The cell separates its numbers with a bar, so "3|7" gives 3 and 7. The list belongs to this
    // row, and the reference must not outlive it.
    return listPara2_.Get([this] { return text::Ints(para2, '|', text::Bad::Zero); });
  }
  const std::vector<int>& ListPara3() const {
    return listPara3_.Get([this] { return text::Ints(para3, '|', text::Bad::Zero); });
  }
  const std::vector<Reward>& ListRewards() const {
    // Reads taskAwardId as a whole list of Reward entries, although the field's name sounds like a
    // single id.
    return listRewards_.Get([this] { return ReadEntries<Reward>(taskAwardId); });
  }

  // Makes this a quest that stands in no table, with texts of the default language.
  void Simulation(int sId, const Str& sName, const Str& sDesc) {
    // Only these three fields are set; the others keep what they had. On a fresh row
    // taskCondtionNum and para1 are therefore 0, and taskDesc fills them in as 0. The texts are
    // turned into ids because the row stores no strings for them.
    id = sId;
    nameId = KLocalization::GetStringId(sName);
    taskDescId = KLocalization::GetStringId(sDesc);
  }

 private:
  Lazy<std::vector<int>> listPara2_, listPara3_;
  Lazy<std::vector<Reward>> listRewards_;
};

}  // namespace G
